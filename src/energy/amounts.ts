/** What is wrong with a typed amount of energy that goes by this name, or an empty text. */
export function faultOfAmount(name: string, typed: string, { signed = false } = {}) {
  const text = typed.trim()
  if (!text) return `请输入${name}`
  if (!/^-?(\d+\.?\d*|\.\d+)$/.test(text) || !Number.isFinite(Number(text))) return `${name}必须是数字`
  return !signed && text.startsWith('-') ? `${name}不能小于0` : ''
}
