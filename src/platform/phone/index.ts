import { confirm } from '../dialogs'

export const isMobile = (text: string) => /^1[3-9]\d{9}$/.test(text)

/** Digits and a leading plus sign: other signs could make the dialler run a service code. */
export const diallable = (number: string) => number.trim().replace(/(?!^\+)\D/g, '')

/** Hands a number to the phone's dialler. */
export function call(number: string) {
  location.href = `tel:${diallable(number)}`
}

/** Calls after a question. */
export async function offerCall(number: string) {
  if (diallable(number) && (await confirm(number, { title: '是否拨打电话?' }))) call(number)
}
