/*
 * Checks how Wi-Fi credentials become a series of packet lengths, and how a scanned pairing text
 * is read. The codes go through the simulated service's own decoder, so encoder and decoder must
 * agree on ssid, password and total.
 */
import { expect, test } from 'vitest'
import { readCode } from '@/devices/pairing/code'
import { dataCodes, guideCode, isReply } from '@/devices/pairing/encoding'
import { decode } from '../../../service/devices/listening'

const bssid = 'aa:bb:cc:dd:ee:ff'

test('the lengths are those that devices expect', () => {
  expect(dataCodes({ ssid: 'abc', password: '', bssid }).join(' ')).toBe(
    '104 296 260 120 297 264 220 298 138 185 299 282 269 300 189 180 301 216 210 308 210 114 302 128 168 303 88 ' +
      '40 304 137 259 309 243 46 305 73 222 306 122 78 307 283 276 310 148 197 311 53 102 312 118 119 313 87',
  )
})

// Both totals are the UTF-8 bytes of ssid and password plus 9: 2 + 8 + 9 = 19, and 6 + 8 + 9 = 23,
// since é takes two bytes.
test.each([
  [{ ssid: 'ab', password: '12345678', bssid }, 19],
  [{ ssid: '鲜橙', password: '密码é', bssid: '' }, 23],
])('a device reads %o, and only its reply counts', (wifi, total) => {
  const { ssid, password } = wifi
  expect(decode([...guideCode, ...dataCodes(wifi)])).toEqual({ ssid, password, total })
  // A reply counts by its first byte, which must equal the total, and by its length of 11.
  const reply = (first: number, length: number) => isReply([first, ...Array(length - 1).fill(0)], wifi)
  expect([reply(total, 11), reply(total, 10), reply(total, 12), reply(total + 1, 11)]).toEqual([
    true,
    false,
    false,
    false,
  ])
})

const code = { productKey: 'a1', deviceName: 'D_7' }

test.each([
  ['productKey=a1&deviceName=D_7', code],
  ['DeviceName=D_7&v=2&ProductKey=a1\n', code],
  ['https://example.com/bind?productKey=a1&deviceName=D_7', code],
  ['productKey=a1', undefined],
  ['productKey=&deviceName=D_7', undefined],
  ['a=1&b=2', undefined],
])('the code %j', (text, read) => expect(readCode(text)).toEqual(read))
