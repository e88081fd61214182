/*
 * Builds the scenes and batch timings a store begins with. Each store gets the fixed class with id
 * 0, and only store 101 goes on to classes, scenes and timings made from the items of the world.
 * One counter numbers all three, and every scene or timing also leaves a history under its id in
 * changes. Classes come first, because the scenes and timings need their ids.
 */
import type { EffectiveTime, SceneChange, SceneRecord } from '../../../src/api/scenes'
import type { BatchTimingRecord, BatchTimingResult } from '../../../src/api/scenes/batchTimings'
import type { SceneCondition, SceneResult } from '../../../src/api/scenes/items'
import type { World } from '../../world'
import { sceneItems } from './items'

export interface SmartClass {
  id: number
  name: string
}

export interface StoreScenes {
  /** The last id given. */
  ids: number
  sceneClasses: SmartClass[]
  timingClasses: SmartClass[]
  scenes: SceneRecord[]
  timings: BatchTimingRecord[]
  /** By scene or timing, the newest first. */
  changes: Record<string, SceneChange[]>
}

/**
 * Scenes without a time of their own share this very object, so a change made in place would reach
 * them all.
 */
const always: EffectiveTime = {
  beginTime: '00:00:00',
  endTime: '23:59:59',
  repeatTimeDesc: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'],
  repeatMonthDesc: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12],
}
/**
 * Begins later than it ends, so the span runs over midnight.
 */
const nights: EffectiveTime = { ...always, beginTime: '22:30:00', endTime: '06:00:59' }
/**
 * Monday to Friday, which holds only while the list above starts with monday.
 */
const summerWorkdays: EffectiveTime = {
  beginTime: '08:30:00',
  endTime: '21:00:59',
  repeatTimeDesc: always.repeatTimeDesc.slice(0, 5),
  repeatMonthDesc: [5, 6, 7, 8, 9, 10],
}

/**
 * Each call returns new entries, so scenes don't share a history. Only the oldest entry's text
 * varies, between a scene and a timing.
 */
const history = (begun = '创建场景'): SceneChange[] => [
  { createTime: '2025-05-12 16:40:21', desc: '修改执行时间', nickname: '王芳', phone: '13800000001' },
  {
    createTime: '2025-05-12 09:02:10',
    desc: '修改执行动作',
    nickname: '阿依古丽·买买提',
    phone: '13800000006',
  },
  { createTime: '2025-03-05 10:15:00', desc: begun, nickname: '王芳', phone: '13800000001' },
]

/** Every store has the fixed class; the one with all devices has scenes and timings of every form. */
export function seedScenes(world: World, storeId: number): StoreScenes {
  // Leaves 10,000 ids to a store before the next one's begin: store 101 counts from 1010001.
  const store: StoreScenes = {
    ids: storeId * 10_000,
    sceneClasses: [{ id: 0, name: '未分类' }],
    timingClasses: [],
    scenes: [],
    timings: [],
    changes: {},
  }
  // Returns before sceneItems is called, so the other stores don't depend on its devices.
  if (storeId !== 101) return store
  const { conditions: when, actions: act, timingActions: timed } = sceneItems(world)

  // push returns the new length, so one less is the index of the class just added.
  const addClass = (classes: SmartClass[], name: string) =>
    classes[classes.push({ id: ++store.ids, name }) - 1].id
  // Destructured in the order of the names, so the two lists have to be kept in step.
  const [lights, climate, cold] = ['照明', '空调与喷雾', '冷链与用电安全告警'].map(name =>
    addClass(store.sceneClasses, name),
  )
  const [daily, seasonal] = ['开店与闭店', '冬季供暖（十一月至次年三月）'].map(name =>
    addClass(store.timingClasses, name),
  )

  function scene(
    typeId: number,
    smartModeName: string,
    conditionsVoList: SceneCondition[],
    resultVoList: SceneResult[],
    rest: Partial<SceneRecord> = {},
  ) {
    const id = ++store.ids
    const own = {
      id,
      uuid: `scene-${id}`,
      resetTag: 0,
      typeId,
      storeId,
      smartModeName,
      conditionsVoList,
      resultVoList,
    }
    // What the caller passes comes last and so replaces the defaults, which are all conditions
    // together, switched on, at any time.
    store.scenes.push({ ...own, condition: 'and', effective: true, effectiveTimeVo: always, ...rest })
    store.changes[id] = history()
  }
  // The const assertion keeps the literal type that the condition field needs; a plain string
  // would be too wide.
  const any = { condition: 'or' } as const

  scene(
    0,
    '一键关店',
    [when.keyPressed, when.doorDown],
    [act.closingCall, act.delay, act.socketOff, act.airOff],
    any,
  )
  scene(0, '迎宾', [when.motion], [act.greet, act.doorUp], { effective: false })
  scene(lights, '天黑开招牌灯', [when.dusk, when.rain], [act.signOn, act.relayOn], any)
  scene(lights, '无人时调暗', [when.nobody, when.levelSpan], [act.delay, act.dim], {
    effectiveTimeVo: nights,
  })
  // Here effective is a string, and 'false' is truthy, so a reader has to compare it and not
  // merely test it. Other scenes use booleans.
  scene(lights, '外摆区灯带亮起时，同时打开门头的招牌灯 100% & #1', [when.level], [act.signOn], {
    effective: 'false',
  })
  scene(climate, '高温开空调', [when.heat, when.warm], [act.cool], {
    effectiveTimeVo: summerWorkdays,
    effective: false,
  })
  scene(climate, '潮湿时关空调', [when.humid, when.airOn], [act.airOff], { effective: false })
  scene(climate, '蔬果保湿', [when.mistWarm, when.spraying], [act.spray], { ...any, effective: false })
  scene(
    cold,
    '冷库温度异常',
    [when.channelWarm, when.freezerWarm, when.evaporatorCold],
    [act.message, act.warning],
    any,
  )
  scene(cold, '电箱过热', [when.probeWarm], [act.warning], { effective: 'true' })
  scene(
    cold,
    '用电异常',
    [when.energy, when.power, when.breakerOff, when.meterOffline],
    [act.officialAccount],
    any,
  )

  // One timing may hold several cron expressions, all acting on the same devices.
  function timing(classId: number, name: string, time: string[], devices: BatchTimingResult[], tag = true) {
    const id = ++store.ids
    store.timings.push({ id, classId, storeId, name, tag, time, devices })
    store.changes[id] = history('创建定时')
  }

  // Half past seven on workdays and nine at the weekend, kept as one timing.
  const opening = ['0 30 07 ? * MON,TUES,WED,THURS,FRI *', '0 00 09 ? * SUN,SAT *']
  timing(daily, '开店', opening, [timed.signOn, timed.socketOn, timed.dim, timed.airOn, timed.spray])
  timing(
    daily,
    '闭店',
    ['0 30 22 ? * SUN,MON,TUES,WED,THURS,FRI,SAT *'],
    [timed.outletOff, timed.channelOff, timed.coolerOff],
  )
  // The only timing whose tag is false.
  timing(seasonal, '提前供暖', ['0 45 06 ? 1,2,3,11,12 MON,WED,FRI *'], [timed.heat], false)
  return store
}
