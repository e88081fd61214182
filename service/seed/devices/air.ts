/*
 * Seeds what the air conditioners of a device start with: their slots, the code sets of brands,
 * and the thermometers and meter they are bound to. Slots come from a fixed plan by kind, while
 * bindings are looked up among the devices passed in, so those have to exist first.
 */
import type { AirConditionerSlot, NewBinding } from '../../../src/api/devices/air'
import type { Device } from '.'
import type { KnownKind } from './kinds'

/** The air conditioners of a kind's devices, by slot. */
const plans: Partial<Record<KnownKind, Record<number, string>>> = {
  hxdAirControl: { 3: '卖场西侧', 1: '卖场东侧' },
  airCondition: { 1: '收银区挂机', 5: '收银区柜机' },
  loraAirControl: { 2: '仓库挂机' },
  nbInfraredRemoteControl: { 1: '休息区挂机' },
  airControl4GOC: { 1: '用餐区吸顶机', 2: '包间挂机' },
  superElectricityBoxLora: { 1: '配电间空调' },
  SuperKongZhiPelmora: { 2: '前厅' },
  SuperKongZhiPelmora2: { 1: '一楼柜机', 2: '二楼柜机' },
  mainboardLora4G: { 1: '设备间空调' },
}

/**
 * Device 7 of store 101, slot 3, gives 10100073. A slot above 9 would run into the next device's
 * ids.
 */
export const slotId = ({ record, number }: Device, airIndex: unknown) =>
  (Number(record.storeId) * 10_000 + number) * 10 + Number(airIndex)

export const seedSlots = (device: Device): AirConditionerSlot[] =>
  Object.entries(plans[device.kind] ?? {}).map(([airIndex, airDesc]) => {
    const row = `${100 + Number(airIndex)}`
    return {
      id: slotId(device, airIndex),
      airIndex,
      airDesc,
      airBrandType: `清风-${row}`,
      row,
      pid: device.iotId,
      storeId: Number(device.record.storeId),
      mode: 'C',
      power: '1',
      temp: '26',
      windSpeed: 'A',
    }
  })

/**
 * codes(101, 24) is 101 to 124.
 */
const codes = (first: number, count: number) => Array.from({ length: count }, (_, i) => first + i)

/** The code sets of each brand. */
export const brands: Record<string, number[]> = {
  清风: codes(101, 24),
  清泉: codes(201, 3),
  北川: codes(301, 8),
  '北川商用中央空调（多联机及风管机系列）': codes(401, 112),
  雪岭: [601],
  海岚: [],
  云杉: codes(701, 5),
  南屏: codes(801, 2),
  Kelvara: codes(901, 6),
}

type AirBindings = Record<
  'thermometer' | 'electricity',
  Record<string, Pick<NewBinding, 'relIotId' | 'relChannel'> | undefined>
>

/** A four-way controller has a thermometer of each sort, and a meter. */
export function seedBindings({ kind }: Device, devices: Device[]): AirBindings {
  function bound(wanted: KnownKind, relChannel?: number) {
    // The first device of the wanted kind in the list is taken. Another kind of controller, or a
    // list without such a device, leaves the slot unbound.
    const found = kind === 'hxdAirControl' && devices.find(device => device.kind === wanted)
    return found ? { relIotId: found.iotId, relChannel } : undefined
  }
  return {
    thermometer: { 1: bound('weather'), 3: bound('fiveTempSensor', 5) },
    electricity: { 1: bound('switch') },
  }
}
