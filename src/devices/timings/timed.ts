import type { AirConditionerSlot } from '@/api/device/air'
import type { Loose } from '@/api/loose'

/** What a list of timings is about, and so which parameter they carry. Channels count from 1. */
export type Timed =
  | { type: 'switch' | 'plug' | 'thermostat' | 'busThermostat' | 'dimmer' | 'reboot' }
  | { type: 'outlet' | 'mist' | 'thermostatChannel'; channel: number }
  | { type: 'relay' | 'dimmerChannel'; channel: number; identifier: string }
  | { type: 'air'; slot: Pick<Loose<AirConditionerSlot>, 'pid' | 'airIndex' | 'row'> }
