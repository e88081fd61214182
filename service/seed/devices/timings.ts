/*
 * Gives the timings that devices of a kind start with, each a cron expression with the parameters
 * to send.
 */
import type { KnownKind } from './kinds'

/**
 * The third place is either true or left out, so a running timing is written without it.
 */
type Seed = [cronExpression: string, param: Record<string, unknown>, paused?: true]

const daily = 'SUN,MON,TUES,WED,THURS,FRI,SAT'
/**
 * Fills two cron fields at once, the months and then the weekdays, so the expressions using it
 * leave out both.
 */
const summer = `5,6,7,8,9,10 ${daily}`
/**
 * Spread only into the timing that switches on.
 */
const cooling = { Mode: 'C', Speed: 'L', WindDirection: 'U', SetTemperature: '26' }

/** The timings of the devices whose cards show a clock. */
export const seedTimings: Partial<Record<KnownKind, Seed[]>> = {
  switch: [
    ['0 30 08 ? * MON,TUES,WED,THURS,FRI *', { PowerSwitch: 'ON' }],
    [`0 00 22 ? * ${daily} *`, { PowerSwitch: 'OFF' }],
    ['0 00 10 ? 1,2,12 SUN,SAT *', { PowerSwitch: 'ON' }, true],
  ],
  TongDuanQi: [[`0 00 09 ? * ${daily} *`, { PowerSwitch: '1' }]],
  ZhiNengTiaoGuangQiPro: [[`0 00 18 ? * ${daily} *`, { PowerSwitch1: 'ON', PWM1: 80 }]],
  SuperKongZhiPelmora2: [
    [`0 30 17 ? * ${daily} *`, { type: 'Switch', index: '1', PowerSwitch1: 'ON' }],
    [`0 00 21 ? * ${daily} *`, { type: 'PWM', index: '2', PWM2: 30 }],
    ['0 00 03 ? * MON', { Rest: '1' }],
  ],
  hxdAirControl: [
    [`0 00 09 ? ${summer} *`, { PowerSwitch: 'ON', airIndex: '1', code: '101', ...cooling }],
    [`0 30 21 ? ${summer} *`, { PowerSwitch: 'OFF', airIndex: '1', code: '101' }],
  ],
}
