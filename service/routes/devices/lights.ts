/*
 * Reads, creates, edits and pushes the lighting strategy of a device's channel. Strategies live in
 * a per-device map, where a call without a channel falls back to one shared default key. Create,
 * edit and sun-timing calls pass through `changing`, which looks up the old strategy and stores or
 * refuses the result. Pushing a company model writes the same map directly, and the city lookup
 * feeds the sun-timing call.
 */
import { Hono } from 'hono'
import type { SignboardStrategy, StrategyTarget, SunStrategy } from '../../../src/api/devices/lights'
import { myDevice, NO_DEVICE, onDevice } from '../../devices/find'
import { newId, same } from '../../ids'
import { kept } from '../../kept'
import { awkward, ok, refuse } from '../../reply'
import { CONTROL, myStore, needs, ownCompany } from '../../rights'
import { cities, modelsOf, referenceOf, seedLightStrategies, today } from '../../seed/devices/lights'
import type { StandIn } from '../../standIn'

/** The strategies of signboard lights, the company's models for them, and their reference cities. */
export const lights = new Hono<StandIn>()

const strategiesOf = kept(seedLightStrategies)

/** Answers a call that changes a strategy, unless that is locked. `change` gives the new one, or why not. */
const changing = <Told extends { channel?: string }>(
  change: (told: Told, old?: SignboardStrategy) => SignboardStrategy | string,
) =>
  onDevice<Told>((device, told) => {
    const { channel = '' } = told
    const old = strategiesOf(device)[channel]
    // A locked strategy stops the call before `change` runs. A string from `change` is a refusal
    // text; an object is stored.
    const strategy = old?.lockStatus === 1 ? '策略已锁定' : change(told, old)
    if (typeof strategy === 'string') return refuse(strategy)
    // The entry is replaced whole, so `change` must return a complete strategy, not only the
    // edited fields.
    strategiesOf(device)[channel] = strategy
  })

lights.get('/app/common-strategy/get-all', ownCompany, c => {
  const { companyId, strategyTemplateTypeEnum } = c.req.query()
  return ok(awkward(strategyTemplateTypeEnum === 'SIGN_BOARD' ? modelsOf(companyId) : [], ['lockStatus']))
})

lights.get(
  '/app/common-strategy/get-device-rel-model',
  onDevice<{ channel?: string }>((device, { channel = '' }) => strategiesOf(device)[channel]),
)

// The new id comes after the spread, so it overrides one sent by the caller.
lights.post(
  '/app/common-strategy/device',
  needs(CONTROL),
  changing<SignboardStrategy>((told, old) => (old ? '设备已有策略' : { ...told, commonStrategyId: newId() })),
)

lights.put(
  '/app/common-strategy/device',
  needs(CONTROL),
  changing<SignboardStrategy>(({ activeValue, ...told }, old) => {
    // The id must match the one now on this channel, which refuses edits made from an outdated
    // copy.
    if (!old || !same(old.commonStrategyId, told.commonStrategyId)) return '策略不存在'
    // Without `activeValue` the call is a plain switch: only `active` is taken and other edits are
    // ignored.
    if (activeValue === undefined) return { ...old, active: told.active }
    // An edited model of the company becomes a strategy of its own.
    const commonStrategyId = old.strategyBelongLevel ? old.commonStrategyId : newId()
    return { ...told, commonStrategyId, active: activeValue }
  }),
)

lights.post(
  '/app/common-strategy/set-turn-on-turn-off-by-sun',
  needs(CONTROL),
  changing<SunStrategy>(({ active, cityId, sunsetAdvanceMinutes, sunriseDelayMinutes }, old) => {
    const city = cities.find(city => city.cityId === cityId)
    // An unknown city is accepted only for switching off an existing strategy, which then keeps
    // its settings.
    if (!city) return old && !active ? { ...old, active } : '城市不存在'
    return {
      commonStrategyId: old?.commonStrategyId ?? newId(),
      active,
      strategyVersion: 1,
      lockStatus: 0,
      strategyBelongLevel: 1,
      signboardControlWay: 'SIGNBOARD_SUNRISE_SUNSET',
      signboardSmartModeDto: {
        ...referenceOf(city),
        ...today,
        sunsetAdvanceMinutes: Number(sunsetAdvanceMinutes),
        sunriseDelayMinutes: Number(sunriseDelayMinutes),
        rainSunAutoLight: null,
      },
    }
  }),
)

lights.post('/app/common-strategy/push-config/:id', needs(CONTROL), async c => {
  const [{ iotId, channel = '' }] = await c.req.json<StrategyTarget[]>()
  const device = myDevice(c, iotId)
  if (!device) return refuse(NO_DEVICE)
  const models = modelsOf(myStore(c, device.record.storeId)?.companyId)
  const model = models.find(({ commonStrategyId }) => same(commonStrategyId, c.req.param('id')))
  // An unknown model leaves the channel as it was and answers false instead of refusing.
  if (model) strategiesOf(device)[channel] = model
  return ok(!!model)
})

/** The nearest of a few cities; none abroad. */
lights.get('/app/map/get-city-by-lat-lon', c => {
  const [lat, lon] = [c.req.query('lat'), c.req.query('lon')].map(Number)
  // A missing or non-numeric coordinate becomes NaN, fails these comparisons and gets the same
  // empty answer as a place outside the bounds.
  if (!(lat > 18 && lat < 54 && lon > 73 && lon < 135)) return ok()
  const away = (city: (typeof cities)[number]) => Math.hypot(city.lat - lat, city.lon - lon)
  // Sorts a copy, because sorting in place would reorder the shared `cities`.
  return ok(referenceOf([...cities].sort((a, b) => away(a) - away(b))[0]))
})
