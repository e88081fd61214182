import { forget, type Reading } from '@/api/reading'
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

const failed = ({ byCode }: NamingCalls, reply: Verdict) => (byCode ? refused : unsuccessful)(reply)

/** Asks for a name, sends it, and has `list` read again. */
export function nameDialogs(classes: NamingCalls, list: Reading<unknown>) {
  function askName(title: string, send: Classes['add'], value?: string) {
    async function save(name: string) {
      if (failed(classes, await send(name))) return false
      list.refresh()
      return true
    }
    return askText(title, { value, placeholder: '请输入信息', check, save })
  }

  /** The new name shows at once, like a deletion. */
  async function renameClass(known: NamedClass) {
    const name = await askName('修改分类', fresh => classes.rename(known.id, fresh), known.name)
    if (name) known.name = name
    return name
  }

  return { addClass: () => askName('新建分类', classes.add), renameClass }
}

/** The same for classes that can be deleted too. */
export function classDialogs(classes: Classes, list: Reading<NamedClass[]>) {
  const deleteClass = once(async ({ id }: NamedClass) => {
    if (!(await confirm('', { title: '是否删除此分类' })) || failed(classes, await classes.delete(id))) return
    forget(list, other => other.id === id)
  })
  return { ...nameDialogs(classes, list), deleteClass }
}
