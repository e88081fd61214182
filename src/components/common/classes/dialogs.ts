import { type Id, unsuccessful, type Verdict } from '@/api/request'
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
}

// Each of these answers whether the classes have changed.

const check = (name: string) => (name.trim() ? undefined : '请输入分类名称')

/** The dialogue stays, with what was typed, until the name is saved. */
async function askName(title: string, send: (name: string) => Promise<Verdict>, value?: string) {
  const save = async (name: string) => !unsuccessful(await send(name))
  return (await askText(title, { value, placeholder: '请输入信息', check, save })) !== undefined
}

export const addClass = (classes: Classes) => askName('新建分类', classes.add)

export const renameClass = (classes: Classes, { id, name }: NamedClass) =>
  askName('修改分类', fresh => classes.rename(id, fresh), name)

export const deleteClass = async (classes: Classes, { id }: NamedClass) =>
  (await confirm('是否删除此分类')) && !unsuccessful(await classes.delete(id))
