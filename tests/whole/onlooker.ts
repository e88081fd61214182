import { asking, dismissDialogs } from '@/platform/dialogs'
import { back, depth, topPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { enterStore, signIn } from '@/session'
import { users } from '../app'
import { controlsIn, isField, shownDialog, shownPage, type } from './controls'
import { type Find, open } from './targets'
import { type Call, visit } from './visit'

// The method doesn't tell what a call does.
const writingGets = /^GET \/app\/water-purifier\/(active|send-command|unbind)/
const readingPosts = /^POST [^? ]*\/(get|query|find)/
const needNoRight = [
  // A device is asked to report, or to blink.
  /checkGatewaySonDevice|command=SEARCH|"Locate"/,
  // The user's own account, feedback and messages
  /writeOffUser|setQuestion|\/logpush\/|updateAppPushLogReadType/,
  // The link is the right.
  /\/share-visit\//,
]

const isWrite = ({ name }: Call) =>
  (name.startsWith('GET') ? writingGets.test(name) : !readingPosts.test(name)) &&
  !needNoRight.some(call => call.test(name))

async function becomeOnlooker() {
  const { companyId, companyName, storeId, storeName } = stored
  await signIn(users.clerk.mobile, users.clerk.password)
  await enterStore({ companyId, companyName, storeId, storeName })
}

/** Of the controls that look alike, such as the rows of a list, so many are tried. */
const ALIKE = 3

const lookOf = (control: HTMLElement) =>
  `${control.className} ${control.closest('article, li') ? '' : control.textContent.replace(/\d/g, '').slice(0, 8)}`

/** Opens a page as the account that may only look, tries its controls and agrees to all. Answers the writes sent. */
export async function tryToWrite(find: Find) {
  const { target, calls, settled, expectSound } = await visit(find, becomeOnlooker)
  const { value: level } = depth

  async function touch(control?: HTMLElement) {
    if (control && isField(control)) type(control, '1')
    else control?.click()
    await settled()
  }

  async function agree() {
    const controls = controlsIn(shownDialog())
    for (const field of controls.filter(isField)) await touch(field)
    const choices = controls.filter(({ textContent }) => !textContent.includes('取消'))
    await touch(choices.find(({ textContent }) => /^(确[定认]|保存)/.test(textContent)) ?? choices.at(-1))
  }

  const tried: string[] = []
  for (let place = 0; ; place++) {
    const control = controlsIn(shownPage())[place]
    if (!control || !stored.token) break
    const look = lookOf(control)
    if (control.ariaLabel === '返回' || tried.filter(other => other === look).length >= ALIKE) continue
    tried.push(look)

    await touch(control)
    for (let questions = 0; asking.value.length && questions < 3; questions++) await agree()
    expectSound()
    const hasLeft = depth.value !== level || topPage.value?.path !== target.path
    dismissDialogs()
    if (depth.value > level) back(depth.value - level)
    if (topPage.value?.path !== target.path) await open(target)
    if (hasLeft) await settled()
  }
  return calls.filter(isWrite)
}
