/*
 * Keeps one energy-saving strategy per channel of an air conditioner. A channel first gets its
 * strategy by choosing one of the company's models, which is copied into the channel; after that
 * the copy can be edited. The order matters, because an edit is refused while the channel has no
 * strategy.
 */
import { Hono } from 'hono'
import type { AirConditionerStrategy } from '../../../src/api/devices/airStrategies'
import { onDevice } from '../../devices/find'
import { same } from '../../ids'
import { kept } from '../../kept'
import { awkward, ok, refuse } from '../../reply'
import { CONTROL, myStore, needs, ownCompany } from '../../rights'
import { modelsOf, noStrategy, seedStrategies, withIds } from '../../seed/devices/airStrategies'
import type { StandIn } from '../../standIn'

/** The energy-saving strategies of air conditioners, and the company's models for them. */
export const airStrategies = new Hono<StandIn>().basePath('/app/acStrategy')

interface Slot {
  iotId: string
  channel: string
}

/**
 * Strategies by channel. The handlers below write into the returned object, so it must be the same
 * one on the next call for that device.
 */
const strategiesOf = kept(seedStrategies)

// The list carries ids and names alone; the rest of a model reaches a channel when it is chosen by
// id.
airStrategies.get('/get-all', ownCompany, c =>
  ok(
    awkward(
      modelsOf(c.req.query('companyId')).map(({ acStrategyId, strategyName }) => ({
        acStrategyId,
        strategyName,
      })),
    ),
  ),
)

airStrategies.get(
  '/get/:iotId/:channel',
  onDevice<Slot>((device, { channel }) => strategiesOf(device)[channel] ?? noStrategy),
)

// The slot's iotId and channel are split off, so that they aren't stored as part of the strategy.
// What remains replaces the old strategy as a whole and isn't merged with it.
airStrategies.put(
  '/update-device-strategy/:iotId/:channel',
  needs(CONTROL),
  onDevice<Slot & AirConditionerStrategy>((device, { iotId, channel, ...strategy }) => {
    if (!strategiesOf(device)[channel]) return refuse('请先选择节能模型')
    strategiesOf(device)[channel] = withIds(strategy)
  }),
)

airStrategies.put(
  '/change-device-strategy/:iotId/:channel/:id',
  needs(CONTROL),
  onDevice<Slot & { id: string }>((device, { channel, id }, c) => {
    // The models come from the company that owns the device's store, not from a company named in
    // the request.
    const models = modelsOf(myStore(c, device.record.storeId)?.companyId)
    const model = models.find(({ acStrategyId }) => same(acStrategyId, id))
    if (!model) return refuse('节能模型不存在')
    // The spread makes a new object, so setting active to 1 leaves the model in the company's list
    // as it was.
    strategiesOf(device)[channel] = withIds({ ...model, active: 1 })
  }),
)
