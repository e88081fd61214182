import type { Reading } from '@/api/reading'
import { type Id, refused, unsuccessful, type Verdict } from '@/api/request'
import { once } from '@/platform/async'
import { askText, confirm } from '@/platform/dialogs'

export interface NamedClass {
  id: Id
  name: string
}

/** The calls and rights of one kind of classes in the current store. */
export interface Classes {
  read(): Promise<NamedClass[]>
  add(name: string): Promise<Verdict>
  rename(id: Id, name: string): Promise<Verdict>
  delete(id: Id): Promise<Verdict>
  sort(order: Id[]): Promise<Verdict>
  may(deed: 'add' | 'rename' | 'delete' | 'sort'): boolean
  /** Its calls have worked whatever their message is. */
  byCode?: true
}

const check = (name: string) => (name.trim() ? undefined : '请输入分类名称')

type NamingCalls = Pick<Classes, 'add' | 'rename' | 'byCode'>

/** Asks for a name, sends it, and has `list` read again. */
export function nameDialogs(classes: NamingCalls, list: Reading<unknown>) {
  async function changed(request: Promise<Verdict>) {
    if ((classes.byCode ? refused : unsuccessful)(await request)) return false
    list.refresh()
    return true
  }

  const askName = (title: string, send: Classes['add'], value?: string) =>
    askText(title, { value, placeholder: '请输入信息', check, save: name => changed(send(name)) })

  return {
    changed,
    addClass: () => askName('新建分类', classes.add),
    renameClass: ({ id, name }: NamedClass) => askName('修改分类', fresh => classes.rename(id, fresh), name),
  }
}

/** The same for classes that can be deleted too. */
export function classDialogs(classes: Classes, list: Reading<NamedClass[]>) {
  const { changed, ...naming } = nameDialogs(classes, list)
  const deleteClass = once(async ({ id }: NamedClass) => {
    if (!(await confirm('', { title: '是否删除此分类' })) || !(await changed(classes.delete(id)))) return
    // The read that follows may be refused when no class is left.
    list.data = list.data?.filter(other => other.id !== id)
  })
  return { ...naming, deleteClass }
}
