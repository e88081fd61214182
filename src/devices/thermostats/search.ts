import type { DeviceRecord } from '@/api/devices'
import { chooseAction, pick, tell } from '@/platform/dialogs'
import { control } from '../control'
import { announced } from '../controllers/busSearch'
import { thermostatModels } from './models'

const EVERY_MODEL = '0'

const ways = [
  { text: '添加单个温控器', value: 'one' },
  { text: '添加多个温控器', value: 'all' },
]
const hint = `【添加单个温控器】，需手动匹配温控器型号；
【添加多个温控器】，可直接搜索（搜索前记得修改 温控器地址）`

const options = Object.entries(thermostatModels).map(([value, { name }]) => ({
  text: `温控器${name.replaceAll('-', '').replace('Pro', 'pro')}`,
  value,
}))

/** Makes a companion search its bus for thermostats; true when a search runs. It remembers the last model. */
export function useThermostatSearch() {
  let selected: string | undefined

  async function pickModel() {
    const model = await pick<string>({
      title: '请选择要搜索的温控器',
      options,
      selected,
      confirmText: '确认',
    })
    selected = model ?? selected
    return model
  }

  return async (box: DeviceRecord) => {
    const way = await chooseAction(ways, '选择搜索子设备方式', hint)
    const Search = way === 'one' ? await pickModel() : way && EVERY_MODEL
    if (!Search) return false
    const starting = control(box, { Search })
    return Search === EVERY_MODEL
      ? announced(starting)
      : announced(starting, () => tell('搜索中，请稍等...', { confirmText: '好的' }))
  }
}
