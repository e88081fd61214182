import type { Wifi } from '@/platform/phone/wifi'

// A device that is in no network yet can't read datagrams, but can measure them: their lengths carry the data.

export interface WifiInfo extends Wifi {
  password: string
}

/** Devices expect this, not the phone's own address. */
const IP = [192, 168, 0, 1]
/** Added to every length of a data code. */
const PADDING = 40

export const guideCode = [515, 514, 513, 512]

/** CRC-8/MAXIM-DOW. */
const crcTable = Array.from({ length: 256 }, (_, entry) => {
  for (let shift = 0; shift < 8; shift++) entry = (entry >> 1) ^ (entry & 1 ? 0x8c : 0)
  return entry
})
const crc8 = (bytes: number[]) => bytes.reduce((crc, byte) => crcTable[crc ^ byte], 0)

// Unconfirmed: that names and passwords outside ASCII are expected so.
const utf8 = (text: string) => [...new TextEncoder().encode(text)]

/** Five bytes of head, the address, the password and the name; the BSSID is numbered on behind them. */
function datumOf(wifi: WifiInfo) {
  const [ssid, password] = [utf8(wifi.ssid), utf8(wifi.password)]
  const bssid = wifi.bssid.split(':').map(part => Number.parseInt(part, 16) & 0xff)
  const body = [...IP, ...password, ...ssid]
  const head = [5 + body.length, password.length, crc8(ssid), crc8(bssid)].map(byte => byte & 0xff)
  const xor = [...head, ...body].reduce((all, byte) => all ^ byte)
  return { datum: [...head, xor, ...body], bssid }
}

function dataCode(value: number, place: number) {
  const index = place & 0xff
  const crc = crc8([value, index])
  const words = [(crc & 0xf0) | (value >> 4), 0x100 | index, ((crc & 15) << 4) | (value & 15)]
  return words.map(word => word + PADDING)
}

/** Three lengths for each byte, in the order of sending. */
export function dataCodes(wifi: WifiInfo) {
  const { datum, bssid } = datumOf(wifi)
  const codes = datum.map(dataCode)
  for (const [i, byte] of bssid.entries()) codes.splice(6 + 4 * i, 0, dataCode(byte, datum.length + i))
  return codes.flat()
}

/** A device that has joined answers with the length of the datum, its MAC and its IP address. */
export const isReply = (bytes: number[], wifi: WifiInfo) =>
  bytes.length === 11 && bytes[0] === datumOf(wifi).datum[0]
