/*
 * Keeps the installation photos of devices. An upload to the folder below adds to the `pictures`
 * of its device, and the routes list or delete from that same array. The description is a single
 * text per device, kept in its record.
 */
import { Hono } from 'hono'
import { findDevice, myDevice, onDevice, onStore } from '../../devices/find'
import { newId, same } from '../../ids'
import { awkward, ok, refuse } from '../../reply'
import { holds, needs, SET_INFO } from '../../rights'
import type { StandIn } from '../../standIn'
import { onUpload } from '../upload'

/** Photos of how and where devices are installed. */
export const devicePictures = new Hono<StandIn>()

onUpload('image/device_note/', (c, { iotId }, imgUrl) => {
  // The pictures of a store share the folder.
  if (!iotId) return undefined
  const device = myDevice(c, iotId)
  // Uploads don't pass through `needs` here, so the hook checks the right itself.
  if (!device || !holds(c, SET_INFO)) return 'not allowed'
  device.pictures.push({ id: newId(), imgUrl })
})

devicePictures.delete('/app/oss/deleteDeviceImg', needs(SET_INFO), c => {
  const isIt = ({ id }: { id: unknown }) => same(id, c.req.query('id'))
  // The call gives only a picture id, so its owner is found by searching the pictures of devices.
  const device = findDevice(c, ({ pictures }) => pictures.some(isIt))
  if (!device) return refuse('图片不存在')
  device.pictures = device.pictures.filter(picture => !isIt(picture))
  return ok()
})

devicePictures.get(
  '/app/oss/getDeviceImg/:iotId',
  onDevice(({ pictures }) => awkward(pictures)),
)

devicePictures.post(
  '/app/oss/updateDeviceImgInfo',
  needs(SET_INFO),
  onDevice<{ desc: string }>(({ record }, { desc }) => {
    record.imgDesc = desc
  }),
)

// A `classId` of '-1' takes in every class, while '7' takes only devices of class 7. Devices
// without pictures are left out.
devicePictures.get(
  '/app/device/getDevicePic/:classId/:storeId',
  onStore<{ classId: string }>(({ devices }, { classId }) =>
    awkward(
      devices
        .filter(
          ({ record, pictures }) => pictures.length && ['-1', `${record.classificationId}`].includes(classId),
        )
        .map(({ record, pictures }) => ({
          nickName: record.nickName || record.pkName,
          imgUrl: pictures.map(({ imgUrl }) => imgUrl),
        })),
      ['nickName'],
    ),
  ),
)
