/*
 * Serves what was logged for a store and what its devices report themselves. storeLog filters the
 * entries that logOf holds, while reported shapes entries from the moments that momentsOf gives
 * for a day. Both return a finished route handler, so a route only supplies its test or its entry
 * shape.
 */
import { Hono } from 'hono'
import { onDevice, onStore } from '../devices/find'
import { type LogEntry, logOf } from '../devices/log'
import { pageAfter } from '../paging'
import { awkward } from '../reply'
import { needs } from '../rights'
import type { Device } from '../seed/devices'
import { aboutDevice, momentsOf } from '../seed/logs'
import type { StandIn } from '../standIn'
import { timeText } from '../time'

/** What was done in a store, and what its devices have reported. */
export const logs = new Hono<StandIn>()

interface Asked {
  storeId: string
  time: string
  id?: string
  iotId?: string
  type: string
}

const storeLog = (isWanted: (entry: LogEntry, asked: Asked) => boolean) =>
  onStore<Asked>((_, asked, c) => {
    // The time is matched as the start of an entry's date text, so a day selects all of its hours.
    const ofDay = logOf(c.get('world'), asked.storeId).filter(({ date }) => date.startsWith(asked.time))
    // filter() has already made a new array, so reversing it leaves the stored log in its order.
    const found = ofDay.filter(entry => isWanted(entry, asked)).reverse()
    // Routes without an id in their path get the whole day, the others one page.
    return awkward(asked.id === undefined ? found : pageAfter(found, asked.id), ['deviceName'])
  })

/**
 * Without an iotId each entry passes, which lets one handler serve both the store's log and a
 * single device's.
 */
const ofDevice = storeLog((entry, { iotId }) => !iotId || entry.iotId === iotId)
logs.get('/app/log/getAllLog/:storeId/:time/:id', ofDevice)
logs.get('/app/log/v1/get-device-log-for-app/:iotId/:time', ofDevice)
logs.get(
  '/app/log/getSmartModeLog/:storeId/:time/:id',
  needs('app:smartMode:executeLog:view'),
  storeLog(({ type }) => type === 0),
)

type Moment = ReturnType<typeof momentsOf>[number]

/** A log that the device fills by itself, with so many entries a day. */
const reported = (count: number, entryOf: (moment: Moment, device: Device, type: string) => object) =>
  onDevice<Asked>((device, { time = timeText(), id, type }) =>
    awkward(pageAfter(momentsOf(time, count), id).map(moment => entryOf(moment, device, type))),
  )

/**
 * Needs at least one text. With two, the ids 1, 2 and 3 pick the second, the first and the second.
 */
const inTurn = <T>({ id }: Moment, ...texts: T[]) => texts[id % texts.length]

const fault = (moment: Moment, device: Device, ...texts: string[]) => ({
  id: moment.id,
  date: '',
  update: moment.date,
  desc: inTurn(moment, ...texts),
  ...aboutDevice(device),
})

const faults: Record<string, string[] | undefined> = {
  kw: ['高温报警', '高温报警解除'],
  kt: ['柜温探头故障', '柜温探头恢复'],
  zt: ['化霜探头故障', '化霜探头恢复'],
}

/**
 * An unlisted type gets one blank text, as inTurn needs something to pick from. Text and value
 * turn on the same id, so for kw an even id pairs 高温报警 with ON and an odd one its end with OFF.
 */
const thermostatLog = reported(26, (moment, device, type) => ({
  ...fault(moment, device, ...(faults[type] ?? [''])),
  value: inTurn(moment, 'ON', 'OFF'),
}))
logs.get('/app/log/gethardware/:iotId/:time/:type/:id', thermostatLog)
logs.get('/app/temp/getMalfunctionGX02Log', thermostatLog)

logs.get(
  '/app/power/getHgsDataLog/:iotId/:time/:id',
  reported(4, (moment, device) => fault(moment, device, 'A相过压恢复', 'A相过压报警')),
)

/**
 * Kinds not listed here report the type asked for as their attr.
 */
const attrs: Partial<Record<Device['kind'], string[]>> = {
  personLoRa: ['Trigger'],
  ZhiNengAnJianTriple: ['BUTTON1', 'BUTTON2', 'BUTTON3'],
}

logs.get(
  '/app/log/getLogDown/:iotId/:type/:storeId/:time/:id',
  onDevice<Asked>(({ kind, events }, { time, id, type }) => {
    // A VirtualButton has no regular entries, only those its events caused.
    const usual = momentsOf(time, kind === 'VirtualButton' ? 0 : 24).map(moment => ({
      ...moment,
      attr: inTurn(moment, ...(attrs[kind] ?? [type])),
      value: inTurn(moment, 'Press', 'PressAgain'),
    }))
    // Numbering goes on after the regular entries: behind 24 of them the day's events get 25, 26
    // and so on. They are numbered before being reversed, so the last event has the highest id and
    // comes first.
    const caused = events
      .filter(({ date }) => date.startsWith(time))
      .map((event, i) => ({ ...event, id: usual.length + i + 1 }))
    return awkward(pageAfter([...caused.reverse(), ...usual], id))
  }),
)
