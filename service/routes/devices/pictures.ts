import { Hono } from 'hono'
import { myDevice, onDevice, onStore } from '../../devices/find'
import { awkward, ok, refuse } from '../../reply'
import { needs } from '../../rights'
import type { StandIn } from '../../standIn'
import { onUpload } from '../upload'

/** Photos of how and where devices are installed. */
export const devicePictures = new Hono<StandIn>()

const mayDescribe = needs('app:device:setting:manageDeviceInfo')

let ids = 0

onUpload('image/device_note/', (c, { iotId }, imgUrl) => {
  myDevice(c, iotId)?.pictures.push({ id: ++ids, imgUrl })
})

devicePictures.delete('/app/oss/deleteDeviceImg', mayDescribe, c => {
  const isIt = ({ id }: { id: unknown }) => `${id}` === c.req.query('id')
  const all = [...c.get('world').devices.values()].flatMap(({ devices }) => devices)
  const device = myDevice(c, all.find(({ pictures }) => pictures.some(isIt))?.iotId)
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
  mayDescribe,
  onDevice<{ desc: string }>(({ record }, { desc }) => {
    record.imgDesc = desc
  }),
)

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
