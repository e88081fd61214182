/*
 * Seeds the alarm side of devices: who is told, which limits apply, and the limit templates of a
 * company. seedAlarm and seedLimits look only at the kind and at `untold`; a device begun without
 * values has its alarm off and no limits, even if its kind has them.
 */
import type { TempWarnThresholds, ThresholdTemplate } from '../../../src/api/devices/limits'
import { newId } from '../../ids'
import type { Device } from '.'

export type AlarmFamily = 'powerOff' | 'limits' | 'leak'

interface Recipient {
  id: number
  orderNumber: number
  contactName: string
  phoneNumber: string
  userId: number
}

interface Alarm {
  switchValue: string
  /**
   * Numbers joined by commas; null while nothing is set up.
   */
  notifyTypes: string | null
  recipients: Recipient[]
}

type Thresholds = Omit<TempWarnThresholds, 'iotId'>

/**
 * The userId stays 0 for a contact given by phone number alone, like the second one below.
 */
export const newRecipient = (orderNumber: number, contactName: string, phoneNumber: string, userId = 0) => ({
  id: newId(),
  orderNumber,
  contactName,
  phoneNumber,
  userId,
})

/** Most devices have none. The third recipient here has left the staff. */
export const seedAlarm = ({ kind, untold }: Device): Alarm =>
  !untold && (kind === 'fiveTempSensor' || kind === 'nbWeather')
    ? {
        switchValue: '1',
        notifyTypes: '1,3',
        recipients: [
          newRecipient(1, '王芳', '13800000001', 1),
          newRecipient(2, '', '13912345678'),
          newRecipient(3, '司马春晓', '13700000099', 99),
        ],
      }
    : { switchValue: '0', notifyTypes: null, recipients: [] }

/** By channel; the empty one is the whole device. Sensors of one channel keep hundredths. */
const limits: Partial<Record<Device['kind'], Record<string, Thresholds>>> = {
  nbWeather: {
    '': {
      ...{ tempLow: 500, tempHigh: 2550, humLow: 0, humHigh: 8000 },
      ...{ tag: true, intervals: 2 * 3_600_000, smsReveivesL1: ['13800000001'] },
    },
  },
  fiveTempSensor: {
    1: { tempLow: '2', tempHigh: '8' },
    2: { tempLow: '-25', tempHigh: '-15', humHigh: '90' },
  },
  WenKongQi485: { '': { tempLow: '0', tempHigh: '8' } },
}

/**
 * The copy is shallow: devices of a kind share the thresholds themselves, so replace a channel's
 * entry rather than change its fields.
 */
export const seedLimits = ({ kind, untold }: Device) => (untold ? {} : { ...limits[kind] })

type Normal = [low: number | string, high: number | string]

/**
 * Each pair is the normal range: [2, 8] puts 2 in greaterThenTemp and 8 in lowerThenTemp. An empty
 * end is open.
 */
const template = (strategyName: string, temp: Normal, humidity: Normal): ThresholdTemplate => ({
  strategyName,
  thermometerStrategyVo: {
    greaterThenTemp: temp[0],
    lowerThenTemp: temp[1],
    greaterThenHumidity: humidity[0],
    lowerThenHumidity: humidity[1],
  },
})

/** Of the first company; the others have none. */
export const templates = [
  template('冷藏柜', [2, 8], ['', 90]),
  template('冷冻库', ['-25.5', '-15'], ['', '']),
  template('卖场及常温仓库（夏季营业时间，含生鲜加工区）', [18, 28], [30, 70]),
  { strategyName: '不报警', thermometerStrategyVo: null },
]
