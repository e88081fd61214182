import { type DevicePropertyEntity, type DeviceRecord, postUpdateDeviceDesc } from '@/api/device'
import { refused } from '@/api/request'

type Named = Pick<DeviceRecord, 'iotId' | 'devicePropertyEntities'>

/** Gives channels their names, and leaves those of all other channels. Answers what has changed in the record. */
export async function nameChannels(
  { iotId, devicePropertyEntities }: Named,
  channels: DevicePropertyEntity[],
): Promise<Pick<DeviceRecord, 'devicePropertyEntities'> | undefined> {
  const names = new Map(
    [...(devicePropertyEntities ?? []), ...channels].map(({ realProperty, verProperty }) => [
      realProperty,
      verProperty,
    ]),
  )
  const entities = [...names].map(([realProperty, verProperty]) => ({ iotId, realProperty, verProperty }))
  return refused(await postUpdateDeviceDesc(entities)) ? undefined : { devicePropertyEntities: entities }
}
