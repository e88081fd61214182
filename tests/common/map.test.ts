/*
 * Unmounts the map in a microtask queued from Leaflet's zoomanim event, while the zoom started by
 * zoomIn is still running, and then waits until zoomend has been heard.
 */
import type { Map as LeafletMap } from 'leaflet'
import { expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-vue'
import PlaceMap from '@/components/places/PlaceMap.vue'

test('a map can be left while it zooms', async () => {
  const zoomed = vi.fn()
  const { unmount } = await render(PlaceMap, {
    props: {
      center: [31.23, 121.47] as [number, number],
      zoom: 12,
      onDrawn: (map: LeafletMap) =>
        map.on({ zoomanim: () => queueMicrotask(unmount), zoomend: zoomed }).zoomIn(),
    },
  })
  await expect.poll(() => zoomed).toHaveBeenCalled()
})
