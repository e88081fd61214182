/*
 * Reports the state of a thermostat and a log of past faults. The alarm is worked out from live
 * values on each call by `alarmOf`, which two routes share, while the log is generated and then
 * paged.
 */
import { Hono } from 'hono'
import { onDevice } from '../../devices/find'
import { liveValues } from '../../devices/live'
import { pageAfter } from '../../paging'
import { awkward } from '../../reply'
import type { Device } from '../../seed/devices'
import { momentsOf } from '../../seed/logs'
import type { StandIn } from '../../standIn'
import { daysAgo } from '../../time'

/** What is wrong with thermostats, and what was. */
export const thermostats = new Hono<StandIn>()

function alarmOf(device: Device) {
  const { WareTemp, HighTemp, LowTemp } = liveValues(device)
  // With a limit of 8, a reading of 9 raises the alarm and 8 does not. An undefined reading
  // becomes NaN, which fails both comparisons and gives no alarm.
  if (Number(WareTemp) > Number(HighTemp)) return '高温报警'
  return Number(WareTemp) < Number(LowTemp) ? '低温报警' : ''
}

thermostats.get(
  '/app/temp/temperaturecontroller/info',
  onDevice(device => {
    const alarm = alarmOf(device)
    return { ware: alarm && `库内${alarm}`, evaporator: null }
  }),
)

thermostats.get(
  '/app/temp/queryGx02Errlog/:iotId',
  onDevice(device => ({
    kw: alarmOf(device) || '正常',
    zt: Number(device.values.EvaporatorProbe) ? '正常' : '',
    kt: '正常',
  })),
)

const faults = ['柜温探头故障', '柜温探头恢复', '库门长时间未关闭，柜内温度超过报警上限', '高温报警解除']

thermostats.get(
  '/app/temp/getMalfunctionLog',
  onDevice<{ id: string }>((_, { id }) => {
    const days = Array.from({ length: 6 }, (_, age) => daysAgo(age + 1))
    // Ids count down to 1. With 48 entries the first gets id 48 and `faults[3]`, the last id 1 and
    // `faults[0]`, so each fault stands below its recovery.
    const all = days
      .flatMap(day => momentsOf(day, 8))
      .map(({ date }, i, { length }) => ({
        id: length - i,
        update: date,
        desc: faults[(length - i - 1) % 4],
      }))
    return awkward(pageAfter(all, id))
  }),
)
