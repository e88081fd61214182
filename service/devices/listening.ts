// A device that waits for its network. It can't read the datagrams on the air, only measure them.

function crc8(bytes: number[]) {
  let crc = 0
  for (const byte of bytes) {
    crc ^= byte
    for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >> 1) ^ 0x8c : crc >> 1
  }
  return crc
}

/** By index, the bytes that follow a guide code and pass their check. */
function bytesIn(lengths: number[]) {
  const guide = lengths.findIndex((_, at) => [515, 514, 513, 512].every((n, i) => lengths[at + i] === n))
  const words = guide < 0 ? [] : lengths.slice(guide + 4).map(length => length - 40)
  const bytes: number[] = []
  for (let at = 0; at + 2 < words.length; at++) {
    const [high, middle, low] = words.slice(at, at + 3)
    if (high >> 8 || middle >> 8 !== 1 || low >> 8) continue
    const [index, value] = [middle & 0xff, ((high & 15) << 4) | (low & 15)]
    if (crc8([value, index]) === ((high & 0xf0) | (low >> 4))) bytes[index] = value
  }
  return bytes
}

const text = (bytes: number[]) => new TextDecoder().decode(new Uint8Array(bytes))

/** The network that the lengths tell, once it is whole and its checks hold. */
export function decode(lengths: number[]) {
  const bytes = Array.from(bytesIn(lengths))
  const [total, passwordLength, ssidCrc, bssidCrc] = bytes
  if (!(bytes.length > total) || bytes.some(byte => byte === undefined)) return undefined
  const ssid = bytes.slice(9 + passwordLength, total)
  // One of these bytes is the XOR of the others.
  const sum = bytes.slice(0, total).reduce((all, byte) => all ^ byte)
  if (sum || crc8(ssid) !== ssidCrc || crc8(bytes.slice(total)) !== bssidCrc) return undefined
  return { total, ssid: text(ssid), password: text(bytes.slice(9, 9 + passwordLength)) }
}
