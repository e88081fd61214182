/*
 * Builds the air conditioner slots of one device from a fixed plan for its kind; a kind without a
 * plan gets an empty list.
 */
import type { AirConditionerSlot } from '../../src/api/device/air'
import type { Device } from './devices'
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
 * Whole-number keys are listed in rising order, so slot 1 precedes slot 3 whatever the plan's
 * order. Device 7 of store 101, slot 3, gets the id 10100073.
 */
export const seedSlots = ({ kind, iotId, number, record }: Device): AirConditionerSlot[] =>
  Object.entries(plans[kind] ?? {}).map(([airIndex, airDesc]) => {
    const row = `${100 + Number(airIndex)}`
    return {
      id: (Number(record.storeId) * 10_000 + number) * 10 + Number(airIndex),
      airIndex,
      airDesc,
      airBrandType: `清风-${row}`,
      row,
      pid: iotId,
      storeId: Number(record.storeId),
      mode: 'C',
      power: '1',
      temp: '26',
      windSpeed: 'A',
    }
  })
