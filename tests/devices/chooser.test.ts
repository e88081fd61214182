/*
 * Draws the device chooser by itself and follows one choice through it. The test plays the parent:
 * it owns the chosen device and channel, passes them in, and replaces them when the chooser
 * reports a tap. What is pressed and in view can therefore be checked on opening, after a search
 * and after a new choice.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { h, shallowRef } from 'vue'
import type { DeviceRecord } from '@/api/devices'
import DeviceChooser from '@/components/devices/DeviceChooser.vue'
import { type Channel, fiveProbes } from '@/devices/channels'
import { isKind } from '@/devices/kinds'
import { draw, findDevice, openApp, users } from '../app'
import { button } from '../screen'

test('the chooser opens on the class and the channel that are chosen, and comes back there after a search', async () => {
  await openApp(users.manager)
  const { iotId, classificationId } = await findDevice('fiveTempSensor')
  // A shallow ref notices a new object but not a changed field, so onChoose replaces the whole
  // value. Reading it in the render function is what redraws the chooser.
  const chosen = shallowRef<{ iotId: string; channel?: number }>({ iotId, channel: 3 })
  draw(() =>
    h(DeviceChooser, {
      style: 'position: fixed; inset: 0; z-index: 100',
      classId: classificationId,
      chosen: chosen.value,
      only: (device: DeviceRecord) => isKind(device, 'fiveTempSensor', 'weather', 'hxdAirControl'),
      // Undefined stands for a device that is chosen as a whole; the five probes are offered one
      // by one.
      channelsOf: (device: DeviceRecord) =>
        isKind(device, 'fiveTempSensor') ? fiveProbes(device) : undefined,
      onChoose({ iotId }: DeviceRecord, channel?: Channel) {
        chosen.value = { iotId, channel: channel?.number }
      },
    }),
  )
  // A locator looks the button up anew whenever it is used, so it stays valid after the search has
  // redrawn the list.
  const pressed = screen.getByRole('button', { pressed: true })
  await expect.element(pressed).toHaveTextContent('三路温度')
  await expect.element(pressed).toBeInViewport()

  const search = screen.getByPlaceholder('输入设备名称')
  // Typed in pinyin, which must match the Chinese name 卖场空调.
  await search.fill('kongtiao')
  await expect.element(button(/^卖场空调/)).toBeVisible()
  await expect.element(button(/^仓库空调/)).not.toBeInTheDocument()
  // Clearing the search brings the full list back, and it must scroll to the chosen channel again
  // instead of starting at the top.
  await search.fill('')
  await expect.element(pressed).toBeInViewport()
  await button(/^冷冻库/).click()
  expect(chosen.value).toEqual({ iotId, channel: 2 })
})
