/*
 * Serves a device's full record and the settings kept beside its live values: SIM card, whether
 * its electricity is counted, hidden channels, default channel and hidden climate. Reads and
 * writes come in pairs that work on the same field of the device. Two of the flags are stored as
 * the opposite of what is sent and told, so both sides of a pair must turn them round.
 */
import { Hono } from 'hono'
import type { DeviceDetail } from '../../../src/api/devices'
import { onDevice } from '../../devices/find'
import { toRecord } from '../../devices/live'
import { needs, SET_PARAM, SET_PRODUCT } from '../../rights'
import type { StandIn } from '../../standIn'

/** A device's record, its SIM card, and settings that it doesn't know itself. */
export const deviceDetail = new Hono<StandIn>()

// The record is built in the same way as for the lists; the names given to property values are
// added here.
deviceDetail.get(
  '/app/device/getDeviceById',
  onDevice(
    (device, _, c): DeviceDetail => ({
      ...toRecord(c.get('world').name, device),
      devicePropertyValues: device.remarks,
    }),
  ),
)

// A device that tells no WIFI value gets an empty list, while one that has the value, even an
// empty one, gets a single entry.
deviceDetail.get(
  '/app/device/getWifi',
  onDevice(({ values }) => ({
    propertyStatusInfo: 'WIFI' in values ? [{ identifier: 'WIFI', value: values.WIFI }] : [],
  })),
)

deviceDetail.put(
  '/app/device/updateNbFlow',
  needs(SET_PRODUCT),
  onDevice<Record<'simCard' | 'bTime' | 'eTime' | 'flow', string>>(
    ({ record }, { simCard, bTime, eTime, flow }) => {
      // The request's names are translated to those of the record. A field missing from the
      // request still overwrites the old value, with undefined.
      Object.assign(record, {
        nbPhone: simCard,
        simActivationTime: bTime,
        simExpirationTime: eTime,
        nbFlow: flow,
      })
    },
  ),
)

// Stored as uncounted but told as counted, so a device without the flag counts.
deviceDetail.get(
  '/app/device/checkAddEleTag',
  onDevice(({ uncounted }) => !uncounted),
)
deviceDetail.put(
  '/app/device/updateAddDeviceEle',
  needs(SET_PARAM),
  onDevice<{ tag: string }>((device, { tag }) => {
    // The tag is text: just the word true turns counting on, and anything else turns it off.
    device.uncounted = tag !== 'true'
  }),
)

deviceDetail.get(
  '/app/device/get-temperature-device-hide-channel/:iotId',
  onDevice(({ hiddenChannels }) => hiddenChannels),
)
deviceDetail.post(
  '/app/device/set-temperature-device-hide-channel',
  needs(SET_PARAM),
  onDevice<{ channel: string; hidden: boolean }>((device, { channel, hidden }) => {
    // Dropping the channel first keeps the list free of duplicates when a hidden channel is hidden
    // again. Numbers are stored, so the text from the request is converted before comparing.
    const others = device.hiddenChannels.filter(other => other !== Number(channel))
    device.hiddenChannels = hidden ? [...others, Number(channel)] : others
  }),
)

deviceDetail.get(
  '/app/device-default-channel/:companyId/:iotId',
  onDevice(({ defaultChannel }) => defaultChannel),
)
deviceDetail.post(
  '/app/device-default-channel',
  needs(SET_PARAM),
  onDevice<{ channel: number }>((device, { channel }) => {
    device.defaultChannel = channel
  }),
)

// As with counting, the flag is turned round: a tag of true means that the climate is shown.
deviceDetail.get(
  '/app/device/checkHideHxdWeather',
  onDevice(({ climateHidden }) => ({ tag: !climateHidden })),
)
deviceDetail.post(
  '/app/device/hideHxdWeather',
  needs(SET_PARAM),
  onDevice<{ tag: string }>((device, { tag }) => {
    // The counterpart of the read above: anything but the text true hides the climate.
    device.climateHidden = tag !== 'true'
  }),
)
