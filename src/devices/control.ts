import { type ControlCommand, type DeviceRecord, postControlDevice } from '@/api/devices'
import { refused, type ServiceReply, unsuccessful } from '@/api/request'
import { chooseAction, confirm, toast } from '@/platform/dialogs'
import { can } from '@/session'

export interface ControlOptions {
  /** Asked first. */
  question?: string
  /** The right that the user needs; none when empty. */
  right?: string
  serviceName?: ControlCommand['serviceName']
  storeId?: DeviceRecord['storeId']
  /** Said when the command has passed, where the screen doesn't show it. */
  done?: string
  /** How a refusal is shown. */
  refusal?: Parameters<typeof refused>[1]
  /** `code` 0 is enough; otherwise `msg` must say "success" as well. */
  byCode?: boolean
  /** Carries the command, where a kind has a road of its own. */
  call?: () => Promise<ServiceReply>
}

/** The usual word for `done`. */
export const PASSED_ON = '操作成功,请稍后查看'

export const rightToControl = 'app:device:manage:control'
/** An empty right lets everyone. */
export const mayControl = (right = rightToControl) => !right || can(right)

const states = [
  { text: '打开', value: true },
  { text: '关闭', value: false },
]

/** What a tap on a switch asks for: the other state, or the user's choice where its state is untold. */
export const wantedState = async (label: string, on: boolean | null | undefined) =>
  typeof on === 'boolean' ? !on : chooseAction(states, `${label}状态未知`)

/** Sends new values to a device; true when they were passed on. Until then the screen keeps the known ones. */
export async function control(
  { iotId }: Pick<DeviceRecord, 'iotId'>,
  param: ControlCommand['param'],
  {
    question,
    right,
    serviceName = 'APPSet',
    storeId,
    done,
    refusal,
    byCode,
    call = () => postControlDevice({ iotId, param, serviceName, storeId: storeId ?? undefined }),
  }: ControlOptions = {},
): Promise<boolean> {
  if (!mayControl(right)) return false
  if (question && !(await confirm(question))) return false
  const reply = await call()
  if ((byCode ? refused : unsuccessful)(reply, refusal)) return false
  if (done) toast(done, { icon: 'success', duration: 1500 })
  return true
}
