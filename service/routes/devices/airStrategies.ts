import { Hono } from 'hono'
import type { AirConditionerStrategy } from '../../../src/api/devices/airStrategies'
import { onDevice } from '../../devices/find'
import { awkward, ok, refuse } from '../../reply'
import type { Device } from '../../seed/devices'
import { kept, modelsOf, noStrategy, seedStrategies } from '../../seed/devices/airStrategies'
import type { StandIn } from '../../standIn'
import { myStore } from '../store'
import { controlling } from './air'

/** The energy-saving strategies of air conditioners, and the company's models for them. */
export const airStrategies = new Hono<StandIn>().basePath('/app/acStrategy')

interface Slot {
  iotId: string
  channel: string
}

function strategiesOf(device: Device) {
  device.airStrategies ??= seedStrategies(device)
  return device.airStrategies
}

airStrategies.get('/get-all', c =>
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

airStrategies.put(
  '/update-device-strategy/:iotId/:channel',
  controlling,
  onDevice<Slot & AirConditionerStrategy>((device, { iotId, channel, ...strategy }) => {
    if (!strategiesOf(device)[channel]) return refuse('请先选择节能模型')
    strategiesOf(device)[channel] = kept(strategy)
  }),
)

airStrategies.put(
  '/change-device-strategy/:iotId/:channel/:id',
  controlling,
  onDevice<Slot & { id: string }>((device, { channel, id }, c) => {
    const models = modelsOf(myStore(c, device.record.storeId)?.companyId)
    const model = models.find(({ acStrategyId }) => acStrategyId === Number(id))
    if (!model) return refuse('节能模型不存在')
    strategiesOf(device)[channel] = kept({ ...model, active: 1 })
  }),
)
