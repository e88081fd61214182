/*
 * Answers charts of the past without a stored history: values are worked out for each requested
 * moment by valueAt, and counts come from meters whose readings are subtracted. For values,
 * moments sets the times and history pairs them with what the device told. For counts, counter
 * describes a meter, counted takes the difference between two times, and countedBy spreads that
 * over periods. Nothing is reported from before a device was created or after it was last heard
 * from, as far as values go.
 */
import dayjs, { type Dayjs } from 'dayjs'
import { Hono } from 'hono'
import type { PropertyValue } from '../../../src/api/devices'
import { myChannel, NO_DEVICE, onDevice } from '../../devices/find'
import { heardFrom, valueAt } from '../../devices/live'
import { type Metered, periods, reading, type Step, usedBy } from '../../devices/meters'
import { awkward, ok, refuse } from '../../reply'
import type { Device } from '../../seed/devices'
import type { KnownKind } from '../../seed/devices/kinds'
import type { StandIn } from '../../standIn'
import { timeText } from '../../time'

/** What devices measured and counted in the past. */
export const charts = new Hono<StandIn>()

const MINUTE = 60_000

const bornAt = ({ record }: Device) => dayjs(record.createdTime).valueOf()

/** The times at which a device told its values: closer together for a single day. */
function moments(device: Device, begin: string, end: string) {
  // Any time of day after a blank is cut off, so the range covers whole days from midnight.
  const [from, to] = [begin, end].map(text => dayjs(text.split(' ')[0]))
  // Every 5 minutes if begin and end are the same day, otherwise every 30.
  const step = (to.isAfter(from) ? 30 : 5) * MINUTE
  // A device that went silent has no values after it was last heard, so the curve stops there.
  const last = Math.min(to.endOf('day').valueOf(), heardFrom(device))
  // Counts the steps that start before the last moment. If a single day ends at 10:02, that is 602
  // / 5 rounded up, or 121 points from 0:00 to 10:00; a full day has 288. A range that begins
  // after the last moment gives 0 instead of a negative length.
  const count = Math.max(0, Math.ceil((last - from.valueOf()) / step))
  return Array.from({ length: count }, (_, i) => from.valueOf() + i * step).filter(
    time => time > bornAt(device),
  )
}

interface Span {
  begin: string
  end: string
}

const history = (device: Device, { begin, end }: Span, name: string) =>
  awkward(
    moments(device, begin, end).map(time => ({ time: timeText(time), value: valueAt(device, name, time) })),
    ['value'],
  )

// Unlike the other curves, this one is an object keyed by the time in milliseconds.
charts.get(
  '/app/power/getpower-v1/:iotId/:storeId/:begin/:end',
  onDevice<Span>((device, { begin, end }) =>
    Object.fromEntries(moments(device, begin, end).map(time => [time, valueAt(device, 'Power', time)])),
  ),
)

charts.get(
  '/app/power/getHgsData/:begin/:end',
  onDevice<Span & { type: string }>((device, { type, ...span }) => history(device, span, type)),
)

/** Each phase is told some seconds after the one before, and one of them not always. */
charts.get(
  '/app/power/get-multi-hgs-data/:begin/:end',
  onDevice<Span & { types: string }>((device, { types, ...span }) =>
    Object.fromEntries(
      types.split(',').map((type, phase) => [
        type,
        history(device, span, type)
          .filter((_, i) => phase !== 1 || i % 5)
          .map(({ time, value }) => ({ time: timeText(dayjs(`${time}`).add(25 * phase, 'second')), value })),
      ]),
    ),
  ),
)

/** Thermostats that tell hundredths, but whose history is kept in degrees. */
const keptInDegrees: KnownKind[] = ['nbControlWeather', 'nbControlWeather02']

/**
 * These two identifiers stand for values that a device holds by channel, under T or H followed by
 * the channel.
 */
const climate: Record<string, string> = { temperature_value: 'T', humidity_value: 'H' }

charts.get('/web/ElePower/weatherChart/:key/:begin/:end/:identifier', c => {
  const { key, begin, end, identifier } = c.req.param()
  const place = myChannel(c, key)
  if (!place) return refuse(NO_DEVICE)
  const { device, channel } = place
  const short = climate[identifier]

  // The temperature inside has one history, whatever the thermostat calls it.
  const names = [`${short}${channel}`, identifier, identifier.replace('Ware', 'Room')]
  // The first of the names that the device has among its values is charted.
  const name = names.find(name => name in device.values)
  // For the kinds listed above a told 2350 becomes 23.5; other kinds pass through unchanged.
  const inHistory = (value: PropertyValue) =>
    keptInDegrees.includes(device.kind) ? Number(value) / 100 : value
  // A device with none of the names gets an empty chart, not a refusal. It also means that valueAt
  // below isn't reached without a name.
  const points = name ? moments(device, begin, end) : []
  return ok(
    awkward(
      points.map(time => ({
        ...(short ? { time } : { date: timeText(time) }),
        value: inHistory(valueAt(device, name as string, time)),
      })),
      ['value'],
    ),
  )
})

// Whole things are counted: people, openings, losses of connection.

const counter = (device: Device, what: string, hourly: number): Metered => ({
  iotId: `${device.iotId}${what}`,
  hourly: device.untold ? 0 : hourly,
})
/**
 * The suffix gives each count a meter id of its own, so people and openings of one device run
 * independently. The last number is the hourly rate, which is 0 for an untold device.
 */
const people = (device: Device) => counter(device, 'people', 14)
const openings = (device: Device) => counter(device, 'openings', 3)
const losses = (device: Device) => counter(device, 'losses', 0.05)

/**
 * Time is capped at now, so the part of a period that lies ahead adds nothing.
 */
const total = (meter: Metered, time: number) => Math.floor(reading(meter, Math.min(time, Date.now())))

/**
 * Both readings are rounded down before subtracting, so the result is whole and neighbouring
 * periods add up to the count of the whole span. Readings of 10.6 and 12.3 give 12 - 10 = 2.
 */
export const counted = (meter: Metered, from: Dayjs, to = dayjs()) =>
  total(meter, to.valueOf()) - total(meter, from.valueOf())

/**
 * Periods that ended before the device was created are left out; the one in which it was created
 * stays.
 */
const countedBy = (count: (device: Device) => Metered) =>
  onDevice<{ time: string; timeType: Step }>((device, { time, timeType }) =>
    Object.fromEntries(
      periods(time, timeType)
        .filter(({ to }) => to.valueOf() > bornAt(device))
        .map(({ label, from, to }) => [label, counted(count(device), from, to)]),
    ),
  )

const today = () => dayjs().startOf('day')

charts.get(
  '/app/audio/getKCJRedTrigger',
  onDevice(device => counted(people(device), today())),
)
charts.post('/app/audio/getRedTrigger', countedBy(people))
// Openings recorded as events on the device come on top of those counted by the meter.
charts.get(
  '/app/eg/todayNum/:storeId/:iotId',
  onDevice(device => counted(openings(device), today()) + device.events.length),
)
charts.post('/app/eg/getRedTrigger', countedBy(openings))

// The index is part of the meter's id, so each index has its own consumption.
charts.get(
  '/app/count/countWater/:braces',
  onDevice<{ index: string; time: string; timeType: Step }>((device, { index, time, timeType }) =>
    usedBy([counter(device, index, 2.4)], time, timeType),
  ),
)

charts.get('/app/offline/getOffineHistogram', countedBy(losses))

/** After each loss a device is away for a while. */
charts.get(
  '/app/offline/getOfflineGraph',
  onDevice<{ bTime: string; eTime: string }>((device, { bTime, eTime }) => {
    // The whole last day is included, but nothing beyond now.
    const end = Math.min(dayjs(eTime).endOf('day').valueOf(), Date.now())
    const states = []
    for (let time = dayjs(bTime).valueOf(); time < end; time += 10 * MINUTE) {
      // A loss within the 40 minutes before a step marks it as away. With steps on the full ten
      // minutes, a loss at 10:05 shows at 10:10, 10:20, 10:30 and 10:40. Steps after the device
      // was last heard are away too.
      const away = counted(losses(device), dayjs(time - 40 * MINUTE), dayjs(time)) || time > heardFrom(device)
      states.push({ timeStamp: time, status: away ? 0 : 1 })
    }
    return states
  }),
)
