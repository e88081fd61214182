export const isMobile = (text: string) => /^1[3-9]\d{9}$/.test(text)

/** Hands a number to the phone's dialler. */
export function call(number: string) {
  location.href = `tel:${number}`
}
