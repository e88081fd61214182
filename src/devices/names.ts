import { type DevicePropertyEntity, type DeviceRecord, getDevicePro } from '@/api/devices'
import { postUpdateDeviceDesc } from '@/api/devices/names'
import { listOf, type Nothing } from '@/api/loose'
import { inTurn, refused } from '@/api/request'
import { channelName, channelNamesIn } from './channels'

/** What is wrong with a text of more than `most` letters, or nothing. It may be as long as one that is `stored`. */
export function tooLong(text: string, stored: (string | Nothing)[], most = 50) {
  const limit = Math.max(most, ...listOf(stored).map(({ length }) => length))
  return text.length > limit ? `不能超过${limit}个字` : undefined
}

type Named = Pick<DeviceRecord, 'iotId' | 'devicePropertyEntities'>

/**
 * Gives channels their names, and leaves those of all other channels, and those that the user has left as the `device`
 * has them: more may be stored by now. Answers what has changed in the record.
 * The `fellows` are stored even without a name: scenes take the stored ones for all that a device has.
 */
export const nameChannels = (
  device: Named,
  channels: DevicePropertyEntity[],
  fellows: string[] = [],
): Promise<Pick<DeviceRecord, 'devicePropertyEntities'> | undefined> =>
  inTurn(`channels ${device.iotId}`, async () => {
    const { iotId } = device
    // The service keeps only what it is sent.
    const reply = await getDevicePro(iotId)
    if (refused(reply)) return undefined
    const names = new Map(fellows.map(identifier => [identifier, '']))
    for (const { realProperty, verProperty } of channelNamesIn(reply.data, device))
      names.set(realProperty, verProperty ?? '')
    for (const { realProperty, verProperty } of channels)
      if (!names.has(realProperty) || verProperty !== channelName(device, realProperty))
        names.set(realProperty, verProperty)
    const entities = [...names].map(([realProperty, verProperty]) => ({ iotId, realProperty, verProperty }))
    return refused(await postUpdateDeviceDesc(entities)) ? undefined : { devicePropertyEntities: entities }
  })

export const nameOf = ({ nickName, pkName }: DeviceRecord) => nickName || pkName || ''
