import { type ControlCommand, type DeviceRecord, type PropertyValue, postControlDevice } from '@/api/device'
import { refused, type ServiceReply } from '@/api/request'
import { confirm, toast } from '@/platform/dialogs'
import { can } from '@/session'

export interface ControlOptions {
  /** Asked first. */
  question?: string
  /** The right that the user needs. */
  right?: string
  serviceName?: ControlCommand['serviceName']
  storeId?: ControlCommand['storeId']
  /** Said when the command has passed; nothing when empty. */
  done?: string
  /** Carries the command, where a kind has a road of its own. */
  call?: () => Promise<ServiceReply>
}

/** Sends new values to a device; true when they were passed on. Until then the screen keeps the known ones. */
export async function control(
  { iotId }: Pick<DeviceRecord, 'iotId'>,
  param: Record<string, PropertyValue>,
  {
    question,
    right = 'app:device:manage:control',
    serviceName = 'APPSet',
    storeId,
    done = '操作成功',
    call = () => postControlDevice({ iotId, param, serviceName, storeId }),
  }: ControlOptions = {},
): Promise<boolean> {
  if (!can(right)) return false
  if (question && !(await confirm(question))) return false
  const reply = await call()
  if (refused(reply, { icon: 'fail', duration: 1000 })) return false
  if (reply.msg !== 'success') {
    toast(reply.msg, { icon: 'fail', duration: 1000 })
    return false
  }
  if (done) toast(done, { icon: 'success', duration: 1000 })
  return true
}
