/*
 * Decides what a device can contribute to a scene's conditions and actions and to batch timings.
 * The catalogue maps a product kind to its menus, and `menuOf` is the way in: it finds the kind,
 * takes the column and brings both ways of writing a menu to one form. Plain lists are built once
 * when the module loads and are shared between kinds, so they must not be changed in place. Menus
 * that depend on the device's names or ids are functions, called with the device.
 */
import type { DeviceRecord } from '@/api/devices'
import { type Channel, channelsOf, fiveProbes, way } from '@/devices/channels'
import { kindOf, type ProductKind } from '@/devices/kinds'
import { upTo } from '@/platform/numbers'
import { airController, measuringAirController } from './air'
import {
  climate,
  consumption,
  delayable,
  digits,
  event,
  goesToLevel,
  isAtLevel,
  levelRow,
  levelSpan,
  mapped,
  onOff,
  plainText,
  playsAudio,
  property,
  type Setting,
  stillness,
  switched,
  switchRow,
} from './blocks'
import { controlBox, dimmingControlBox, electricityBox, mainBoard } from './boards'
import type { Kind, Menu } from './menu'
import { pulseMist, twoChannelMist } from './mist'
import { fixed, inPart, type Option } from './option'
import { type Column, motionPage } from './pages'
import { busThermostat, nbThermostat, twoChannelThermostat } from './thermostats'

/**
 * On is at index 0 and off at 1; `door` below picks them by these positions.
 */
const powerSwitch = onOff(switched('PowerSwitch'))
const timedSwitch = onOff(mapped('PowerSwitch'))

const socketSwitch = onOff(switched('P'), digits)
/**
 * A socket is tested and switched by the same items, so one list serves both columns.
 */
const socket: Kind = { conditions: socketSwitch, actions: socketSwitch }
/**
 * `conditions` has to follow the spread, or the plain socket's list would replace the one with
 * consumption.
 */
const meteredSocket: Kind = { ...socket, conditions: [...socketSwitch, ...consumption], timings: timedSwitch }

const firstSwitch = switched('PowerSwitch1')
const firstTimed = mapped('PowerSwitch1')
const outlet = { label: '16A插孔', title: '16A插孔' }
/**
 * Setting a level in a timing also switches the device on: 60 for the second dimmer sends
 * `PowerSwitch1: 'ON'` together with `PWM2: 60`.
 */
const timedLevel = (number: number) => mapped(`PWM${number}`, { PowerSwitch1: 'ON' })
/**
 * The same rows serve conditions and actions; `settingOf` supplies how a level is written in each.
 * One switch, `PowerSwitch1`, stands beside all three dimmers.
 */
const threeLevels = (settingOf: (identifier: string) => Setting<number>) => [
  ...upTo(3).map(number => levelRow(`${number}路调光亮度`, settingOf(`PWM${number}`))),
  ...onOff(firstSwitch, { label: '开关' }),
]

/**
 * `settingOf` receives the device as well, because the timings of the relays write its `iotId` and
 * count their `index` from 0.
 */
const sixRelays = (settingOf: (relay: Channel, device: DeviceRecord) => Setting<string>): Menu => ({
  entries: device =>
    channelsOf(device, 'RelaySwitch', upTo(6), number => `${way(number)}开关`).map(relay =>
      switchRow(relay.name, settingOf(relay, device)),
    ),
})
const relays = sixRelays(({ identifier }) => switched(identifier))

/**
 * Each key is the text on the page and its value is what the item stores; the options keep the
 * order in which they are written.
 */
const states = (setting: Setting<string>, values: Record<string, string>) =>
  Object.entries(values).map(([text, value]) => fixed(text, setting.write(value)))
/**
 * The order on the page is on, held open, off. Held open is an 'ON' of a different identifier,
 * `NormalOpen`.
 */
const door = [powerSwitch[0], ...states(switched('NormalOpen'), { 常开: 'ON' }), powerSwitch[1]]

const weatherSensor: Kind = { conditions: delayable(climate()) }
const triggered = (text: string) => event(text, 'magnet_status', '1')
/**
 * Sets `motionPage` as the page of the menu; the options themselves don't depend on the device.
 */
const sensed = (...options: Option[]): Kind => ({ conditions: { page: motionPage, entries: () => options } })
const player: Kind = { actions: { entries: device => [playsAudio(device, { bare: true })] } }

/** What each kind offers to scenes and batch timings. The other kinds take no part. */
const catalogue: Partial<Record<ProductKind, Kind>> = {
  switch: { conditions: [...powerSwitch, ...consumption], actions: powerSwitch, timings: timedSwitch },
  energy: {
    conditions: [
      ...consumption,
      fixed('在线', { virtualIdentifier: 'onlineStatus', value: 'ONLINE' }),
      fixed('离线', { virtualIdentifier: 'onlineStatus', value: 'OFFLINE' }),
    ],
  },
  YongDianPelmora: { conditions: consumption },
  zigBeeSocket: socket,
  TongDuanQi: socket,
  loRa10AChaZuo: meteredSocket,
  loRa16AChaZuo: meteredSocket,
  ZhiNengChaPai: {
    conditions: [...onOff(firstSwitch, outlet), ...consumption],
    actions: onOff(firstSwitch, outlet),
    timings: onOff(firstTimed, outlet),
  },
  sixRelay: {
    conditions: relays,
    actions: relays,
    timings: sixRelays(({ identifier, number }, { iotId }) =>
      mapped(identifier, { type: 'switch', index: number - 1, iotId }),
    ),
  },

  ZhiNengTiaoGuangQiPro: {
    conditions: [levelRow('调光亮度', isAtLevel('PWM1')), levelSpan, ...onOff(firstSwitch), ...consumption],
    actions: [levelRow('调光亮度', goesToLevel('PWM1')), ...onOff(firstSwitch)],
    timings: [levelRow('调光亮度', timedLevel(1), '调光至'), ...onOff(firstTimed)],
  },
  ZhiNengKongZhiPelmora3: {
    conditions: [...threeLevels(isAtLevel), ...consumption],
    actions: threeLevels(goesToLevel),
    timings: [
      ...upTo(3).map(number =>
        levelRow(`${way(number)}调光亮度`, timedLevel(number), `${way(number)}调光至`),
      ),
      ...onOff(firstTimed, { label: '开关' }),
    ],
  },

  superElectricityBoxLora: electricityBox,
  SuperKongZhiPelmora: controlBox,
  SuperKongZhiPelmora2: dimmingControlBox,
  mainboardLora4G: mainBoard(8, 'temperature_value'),
  mainboardLora4GTwo: mainBoard(6),
  multifunctionalCtrlBoxThree: mainBoard(6),

  airCondition: airController,
  infraredContro: airController,
  hxdAirControl: measuringAirController,
  loraAirControl: measuringAirController,
  nbInfraredRemoteControl: measuringAirController,
  airControl4GOC: measuringAirController,

  WenKongQiGX024G: twoChannelThermostat('RoomTemp'),
  WenKongQiHK1834G: twoChannelThermostat('RoomTemp'),
  WenKongQiDB105C4G: twoChannelThermostat('RoomTemp'),
  WenKongQiECS164G: twoChannelThermostat('RoomTemp', { evaporators: false, unit: '°C' }),
  twoTempControlGx01: twoChannelThermostat('WareTemp'),
  nbControlWeather: nbThermostat('ThermostatPower'),
  nbControlWeather02: nbThermostat('PowerSwitch'),
  WenKongQi485: busThermostat,

  weather: weatherSensor,
  nbWeather: weatherSensor,
  loraWeather: weatherSensor,
  fiveTempSensor: {
    conditions: {
      parts: 'alike',
      // Each probe's items carry an id made of the device's `iotId` and the probe's number, and
      // their values are plain texts, not hundredths.
      entries: device =>
        fiveProbes(device).map(({ name, number }) => ({
          text: name,
          entries: delayable(inPart({ title: name, iotId: device.iotId + number }, climate(plainText))),
        })),
    },
  },
  personLoRa: sensed(triggered('有人移动'), stillness),
  sosLoRa: sensed(triggered('被按下')),
  ZhiNengAnJianTriple: {
    conditions: upTo(3).flatMap(key => [
      event(`按键${key}被按一下`, `BUTTON${key}`, 'Press'),
      event(`按键${key}被双击`, `BUTTON${key}`, 'PressAgain'),
    ]),
  },
  VirtualButton: { conditions: upTo(3).map(key => event(`按键${key}被按下`, `BUTTON${key}`, 'Press')) },

  nbTwoWater: twoChannelMist,
  fourpulseSpray: pulseMist,

  entranceGuard: { conditions: door, actions: door, timings: timedSwitch },
  rollingDoor: {
    conditions: states(property('rollingDoorStatus', 'DoorState'), {
      打开: 'Up',
      关闭: 'Down',
      悬空: 'Float',
      故障: 'Error',
    }),
    actions: onOff(property('rollingDoorStatus', 'Operation'), { values: ['Up', 'Down'] }),
  },

  smartAudio4GOC: { ...player, conditions: [triggered('有人经过')] },
  smartAudio: player,
  HuaShuJi3: player,
}

/**
 * Only the product key is needed. A device of unknown kind, a kind outside the catalogue and a
 * column that the kind lacks all give undefined.
 */
export function menuOf(device: Pick<DeviceRecord, 'productkey'>, column: Column): Menu | undefined {
  const kind = kindOf(device)
  const menu = kind && catalogue[kind]?.[column]
  // A plain list is wrapped in a menu that ignores the device, so callers have a single form to
  // deal with.
  return Array.isArray(menu) ? { entries: () => menu } : menu
}

/** Whether a new item can be made of the device. */
export function offers(device: DeviceRecord, column: Column) {
  const menu = menuOf(device, column)
  // `offered` is optional, and a menu without it counts as offered. The entries themselves aren't
  // looked at, so a menu can be offered and still turn out empty.
  return !!menu && (menu.offered?.(device) ?? true)
}
