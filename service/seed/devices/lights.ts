/*
 * Builds the seed data for lighting schedules: reference cities, the models a company offers, and
 * the strategies that devices start with. The helpers timed and bySun each make one module of a
 * schedule, by the clock or by the sun, and a strategy combines one or more of them. Strategies
 * come in two versions, the older of which keeps its control way and sun settings on the strategy
 * itself. Several entries share the same objects, so a caller that wants to change one must copy
 * it first.
 */
import type {
  ReferenceCity,
  SignboardStrategy,
  SignboardStrategyModule,
} from '../../../src/api/devices/lights'
import type { Device } from '.'

/**
 * The coordinates serve the seed alone; referenceOf removes them before a city goes into a
 * strategy.
 */
interface City extends ReferenceCity {
  lat: number
  lon: number
}

/**
 * The const assertion keeps each row a tuple, so the destructured names and coordinates get
 * separate types. The order matters, because the first two rows are later picked by position. The
 * id gains a prefix, 101020100 becoming CN101020100, and location repeats parentCity.
 */
export const cities: City[] = (
  [
    ['101020100', '上海市', '上海', 31.23, 121.47],
    ['101210101', '浙江省', '杭州', 30.27, 120.15],
    ['101010100', '北京市', '北京', 39.9, 116.41],
    ['101280101', '广东省', '广州', 23.13, 113.26],
    ['101270101', '四川省', '成都', 30.57, 104.07],
    ['101130101', '新疆维吾尔自治区', '乌鲁木齐', 43.83, 87.62],
  ] as const
).map(([id, adminArea, parentCity, lat, lon]) => ({
  cityId: `CN${id}`,
  adminArea,
  parentCity,
  location: parentCity,
  lat,
  lon,
}))

/**
 * Copies everything except lat and lon, leaving the given city unchanged.
 */
export const referenceOf = ({ lat, lon, ...city }: City): ReferenceCity => city

/** What the service adds of today's sun. */
export const today = { sunriseFormatDate: '06:12', sunsetFormatDate: '17:48' }

const week = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday']
const year = Array.from({ length: 12 }, (_, i) => `${i + 1}`)

/**
 * A null time leaves that side of the schedule open, as in timed(null, '22:30'), which only has an
 * off time. Without more the module covers all months and weekdays; more is spread last and can
 * replace any field, including modelType.
 */
const timed = (
  turnOnTime: string | null,
  turnOffTime: string | null,
  more?: Partial<SignboardStrategyModule>,
): SignboardStrategyModule => ({
  modelType: 1,
  executeMonth: year,
  executeWeek: week,
  turnOnTime,
  turnOffTime,
  ...more,
})

/**
 * A null sunriseDelayMinutes means no sunrise setting, whereas 0 is a real delay of no minutes, so
 * the two must be kept apart.
 */
const sun = (city: City, sunsetAdvanceMinutes: number, sunriseDelayMinutes: number | null) => ({
  ...referenceOf(city),
  ...today,
  sunsetAdvanceMinutes,
  sunriseDelayMinutes,
  rainSunAutoLight: null,
})

/**
 * Takes the same arguments as sun. Both clock times are null, since the sun settings take their
 * place, and modelType 2 replaces the 1 that timed sets.
 */
const bySun = (...told: Parameters<typeof sun>) =>
  timed(null, null, { modelType: 2, signboardSmartModeDto: sun(...told) })

/**
 * Depends on Shanghai and Hangzhou staying the first two rows of cities.
 */
const [shanghai, hangzhou] = cities
const model = {
  strategyVersion: 2,
  strategyType: 2,
  active: 1,
  lockStatus: 0,
  strategyBelongLevel: 0,
} as const

/**
 * These keep strategyBelongLevel 0. Model 12 sets lockStatus 1 and joins two modules, an off time
 * of 22:30 and a sunset advance of 15 minutes with no sunrise setting.
 */
const models: SignboardStrategy[] = [
  {
    ...model,
    commonStrategyId: 11,
    strategyName: '标准招牌灯',
    scheduledTaskReqVos: [timed('18:00', '23:00')],
  },
  {
    ...model,
    commonStrategyId: 12,
    strategyName: '总部统一：华东区临街门店日出日落（不可修改）',
    lockStatus: 1,
    scheduledTaskReqVos: [timed(null, '22:30'), bySun(shanghai, 15, null)],
  },
  { ...model, commonStrategyId: 13, strategyName: '通宵门店', scheduledTaskReqVos: [bySun(shanghai, 30, 0)] },
]

/**
 * The id may arrive as text or number, so '1' and 1 both match; anything else, undefined included,
 * gives an empty list.
 */
export const modelsOf = (companyId: unknown) => (Number(companyId) === 1 ? models : [])

/**
 * Differs from the shared models in strategyBelongLevel 1 and is used by two kinds. Its second
 * module narrows the default months and weekdays to June to August, Sunday and Monday.
 */
const own: SignboardStrategy = {
  ...model,
  commonStrategyId: 21,
  strategyBelongLevel: 1,
  scheduledTaskReqVos: [
    bySun(hangzhou, 20, 10),
    timed('07:05', '22:00', { executeMonth: [6, 7, 8], executeWeek: ['Sunday', 'Monday'] }),
  ],
}

const older = { ...model, strategyVersion: 1 }
/**
 * Here signboardSmartModeDto sits directly on the strategy, not in a module of scheduledTaskReqVos
 * as bySun places it.
 */
const olderSun = {
  ...older,
  signboardControlWay: 'SIGNBOARD_SUNRISE_SUNSET',
  signboardSmartModeDto: sun(hangzhou, 20, 10),
} as const

/** By kind, and by channel where the kind has relays. */
const strategies: Partial<Record<Device['kind'], Record<string, SignboardStrategy>>> = {
  ZhiNengTiaoGuangQiPro: { '': own },
  ZhiNengKongZhiPelmora3: { '': models[0] },
  SuperKongZhiPelmora2: { 1: own, 2: models[1] },
  sixRelay: {
    1: { ...olderSun, commonStrategyId: 31, strategyBelongLevel: 1 },
    2: { ...olderSun, commonStrategyId: 32, strategyBelongLevel: 1, lockStatus: 1 },
    3: { ...older, commonStrategyId: 33, strategyBelongLevel: 1, active: 0 },
    4: { ...olderSun, commonStrategyId: 34, strategyName: '老店日出日落' },
    5: {
      ...older,
      commonStrategyId: 35,
      strategyName: '四季定时',
      signboardControlWay: 'SIGNBOARD_SPECIFY',
      scheduledTaskReqVos: [
        timed('17:05', '22:00', {
          executeMonth: [1, 2, 11, 12],
          executeWeek: ['Sunday', 'Monday', 'Wednesday'],
        }),
        timed('18:00', '22:30', { executeMonth: [3, 4, 9, 10] }),
        timed('19:00', null, { executeMonth: [5, 6, 7, 8] }),
      ],
    },
  },
}

/**
 * The spread yields a new outer record, and an empty one for a kind without strategies, but the
 * strategies inside are still the shared objects.
 */
export const seedLightStrategies = ({ kind }: Device) => ({ ...strategies[kind] })
