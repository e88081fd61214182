/*
 * Answers what a store's electricity meters used, what they are expected to use and how much
 * bought energy is left. Each handler gets its store from onStore, narrows it with counted() to
 * the meters of the store's total, and measures those with used() or usedBy(). The chosen meters,
 * the daily target and the recharges live in one Books object. The saving routes change that
 * object in place, so they rely on booksOf returning the same object for the same store on later
 * calls.
 */
import dayjs, { type Dayjs } from 'dayjs'
import { Hono } from 'hono'
import type { RechargeRecord, TimeType } from '../../src/api/energy'
import { onStore } from '../devices/find'
import { toRecord } from '../devices/live'
import { toHundredths, used, usedBy } from '../devices/meters'
import { same } from '../ids'
import { kept } from '../kept'
import { awkward, refuse } from '../reply'
import { needs } from '../rights'
import type { Device, StoreDevices } from '../seed/devices'
import { kinds } from '../seed/devices/kinds'
import type { StandIn } from '../standIn'
import { timeText } from '../time'

interface Books {
  /** The devices of the store's total. */
  counted: string[]
  /** Wanted use of a day. */
  target: number
  /** Newest first. */
  recharges: (RechargeRecord & { createTime: string })[]
}

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)
/**
 * Expected use of 24 hours. A device without an hourly rate adds nothing, so rates of 2 and 0.5
 * give 60.
 */
const daily = (devices: Device[]) => 24 * sum(devices.map(({ hourly = 0 }) => hourly))

/**
 * A kind pictured as water stays out of the electricity total even when it has an hourly rate.
 */
const metersPower = ({ hourly, kind }: Device) => !!hourly && kinds[kind].picture !== 'water'

/** Energy bought for a month, twice. */
function openBooks({ devices, hasPast }: StoreDevices): Books {
  // A store without a past starts with no meters, which makes its month and target 0 and leaves
  // its recharges empty.
  const counted = hasPast ? devices.filter(metersPower) : []
  const month = Math.round(30 * daily(counted))
  // The balance after a purchase is the month bought plus the share still left from before: a
  // month of 1440 with 0.16 left gives 1670.
  const recharge = (age: number, left: number) => ({
    createTime: dayjs().subtract(age, 'day').format('YYYY-MM-DD 09:12:30'),
    virtualElectricity: month,
    eleSurplus: Math.round(month * (1 + left)),
    warningElectricity: 100,
  })
  // The target lies 2 percent above 24 hours of use, as 24.48 is 24 times 1.02. The younger
  // recharge stands first to keep the newest-first order.
  return {
    counted: counted.map(({ iotId }) => iotId),
    target: sum(counted.map(({ hourly = 0 }) => toHundredths(24.48 * hourly))),
    recharges: month ? [recharge(11, 0.16), recharge(39, 0.07)] : [],
  }
}

const booksOf = kept(openBooks)

/** What counts into the total, and so into its parts. */
function counted(store: StoreDevices) {
  // The saved ids are only a choice. A listed device must still be in the store, measure power and
  // not be marked uncounted, or it is passed over here.
  const { counted } = booksOf(store)
  return store.devices.filter(
    device => metersPower(device) && !device.uncounted && counted.includes(device.iotId),
  )
}

const ofClass = (devices: Device[], id: unknown) =>
  devices.filter(({ record }) => same(record.classificationId, id))

function dayOf(devices: Device[]) {
  const today = dayjs().startOf('day')
  const yesterday = today.subtract(1, 'day')
  const todayEle = used(devices, today)
  const yesterdayMeantime = used(devices, yesterday, dayjs().subtract(1, 'day'))
  const yesterdayEle = used(devices, yesterday, today)
  // Today's use plus what yesterday still used after this time of day. With 10 today, 8 yesterday
  // by now and 20 in all of yesterday, the forecast is 10 + 20 - 8 = 22.
  const todayForecast = todayEle + yesterdayEle - yesterdayMeantime
  return { todayEle, todayForecast, yesterdayMeantime, yesterdayEle }
}

/** The use of a day, and how it differs from the same hours a day and a month earlier. */
function typeShare(id: number, typeName: string, devices: Device[], from: Dayjs) {
  const end = from.add(1, 'day')
  // A day that is still running ends now. The earlier spans are shifted from the same two ends, so
  // part of a day is compared with the same part.
  const to = end.isAfter(dayjs()) ? dayjs() : end
  const nowEle = used(devices, from, to)
  const change = (unit: 'day' | 'month') =>
    nowEle - used(devices, from.subtract(1, unit), to.subtract(1, unit))
  // Both earlier fields hold differences, not amounts: 12 now against 9 a day before gives a
  // yesterDayEle of 3, and a drop comes out negative.
  return { id, typeName, nowEle, yesterDayEle: change('day'), lastMonthEle: change('month') }
}

/** What a store uses, buys and expects. */
export const storeEnergy = new Hono<StandIn>()

interface Span {
  time: string
  timeType: TimeType
}

storeEnergy.post(
  '/app/electricity/queryVirtualElectricityMeter',
  onStore<Span>((store, { time, timeType }) => {
    const devices = counted(store)
    // Null tells a store without counted meters apart from one whose meters used nothing.
    return devices.length ? usedBy(devices, time, timeType) : null
  }),
)

storeEnergy.get(
  '/app/electricity/countEleByModePersentV2/:storeId/:time',
  onStore<{ time: string }>((store, { time }) => {
    const [devices, day] = [counted(store), dayjs(time)]
    // The added class with id 0 gathers devices whose classificationId is 0. Classes without use
    // on that day are dropped.
    const types = [...store.classes, { id: 0, classificationName: '其他' }]
      .map(({ id, classificationName }) => typeShare(id, classificationName, ofClass(devices, id), day))
      .filter(({ nowEle }) => nowEle)
    // The total is measured over all counted meters, not summed from the classes, so a device of
    // an unlisted class shows in the total alone. It goes first, under id -1, and is left out when
    // no class has any use.
    return types.length
      ? awkward([typeShare(-1, '总用电', devices, day), ...types], ['lastMonthEle', 'yesterDayEle'])
      : []
  }),
)

storeEnergy.get(
  '/app/electricity/countEleByType',
  onStore<Span & { typeId: string }>((store, { time, timeType, typeId }) =>
    usedBy(ofClass(counted(store), typeId), time, timeType),
  ),
)

storeEnergy.get(
  '/app/electricity/getDevicesPersent',
  onStore<Span & { typeId: string }>((store, { time, timeType, typeId }) => {
    // The span is one timeType long from here, and the devices come back with the largest use
    // first.
    const from = dayjs(time)
    return ofClass(counted(store), typeId)
      .map(device => ({
        iotId: device.iotId,
        name: device.record.nickName || device.record.pkName,
        value: used([device], from, from.add(1, timeType)),
      }))
      .sort((a, b) => b.value - a.value)
  }),
)

storeEnergy.get(
  '/app/electricity/getForecastEle/:storeId/:classId',
  onStore<{ classId: string }>((store, { classId }) =>
    awkward(
      ofClass(counted(store), classId).map(device => ({
        deviceName: device.record.nickName || device.record.pkName,
        ...dayOf([device]),
      })),
      ['yesterdayMeantime', 'yesterdayEle'],
    ),
  ),
)

storeEnergy.get(
  '/web/ElePower/getStoreEleForecastApp/:storeId',
  onStore(store => {
    // In the reply, forecast carries the store's target and yesterDaycost carries the use expected
    // for today.
    const devices = counted(store)
    if (!devices.length) return null
    return {
      forecast: booksOf(store).target,
      yesterDaycost: dayOf(devices).todayForecast,
      monthCost: used(devices, dayjs().startOf('month')),
    }
  }),
)

storeEnergy.post(
  '/web/ElePower/ForecastEnergyConsumption',
  needs('app:totalEnergy:editTargetEnergy'),
  onStore<{ value: string }>((store, { value }) => {
    // The negated comparison also refuses text that is not a number, which a plain check for zero
    // or less would let through.
    if (!(Number(value) > 0)) return refuse('目标用电量不正确')
    booksOf(store).target = Number(value)
  }),
)

storeEnergy.post(
  '/app/electricity/findVirtualDevice/:storeId',
  onStore((store, _, c) => {
    // Reads the saved list directly, so its order is kept and devices that counted() skips still
    // appear. An id no longer in the store yields nothing.
    const { counted } = booksOf(store)
    return counted.flatMap(id =>
      store.devices.filter(({ iotId }) => iotId === id).map(device => toRecord(c.get('world').name, device)),
    )
  }),
)

storeEnergy.post(
  '/app/electricity/saveVirtualDevice',
  needs('app:totalEnergy:addMeter', 'app:totalEnergy:deleteMeter'),
  onStore<{ devices: string[] }>((store, { devices }) => {
    // Replaces the whole list, so a caller adding or removing one meter has to send all those that
    // remain.
    booksOf(store).counted = devices
  }),
)

storeEnergy.get(
  '/app/vr/geteleSurplus',
  onStore(store => {
    // The first entry is the newest because saving puts recharges at the front.
    const [newest] = booksOf(store).recharges
    if (!newest) return null
    const devices = counted(store)
    // The balance stops at zero when more was used since the recharge than it left.
    const re = toHundredths(Math.max(0, newest.eleSurplus - used(devices, dayjs(newest.createTime))))
    // The days left are the balance over a day's expected use: 480 at 48 a day lasts 10 days. The
    // 1 avoids dividing by zero when no meter counts.
    const rd = dayjs().add(re / (daily(devices) || 1), 'day')
    return { re, date: newest.createTime.slice(0, 10), rd: rd.format('YYYY-MM-DD') }
  }),
)

storeEnergy.get(
  '/app/vr/list',
  onStore(store => awkward(booksOf(store).recharges, ['warningElectricity'])),
)

storeEnergy.post(
  '/app/vr/save',
  needs('app:totalEnergy:addRechargeRecord'),
  onStore<{ eleSurplus: number; virtualElectricity: string }>((store, { eleSurplus, virtualElectricity }) => {
    // The balance must come as a number, while the amount bought may be text. The negated
    // comparison refuses text that is no number and lets zero pass.
    if (typeof eleSurplus !== 'number' || !(Number(virtualElectricity) >= 0)) return refuse('充值度数不正确')
    booksOf(store).recharges.unshift({
      createTime: timeText(),
      virtualElectricity: Number(virtualElectricity),
      eleSurplus: Number(eleSurplus),
      warningElectricity: 100,
    })
  }),
)
