import { mdiMapMarker } from '@mdi/js'
import { divIcon } from 'leaflet'

/** The pin on a `PlaceMap`. */
export const placeMark = divIcon({
  className: 'mark',
  html: `<svg viewBox="0 0 24 24"><path d="${mdiMapMarker}"/></svg>`,
  iconSize: [40, 40],
  iconAnchor: [20, 37],
})
