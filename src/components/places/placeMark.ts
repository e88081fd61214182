import { mdiMapMarker } from '@mdi/js'
import { divIcon, type LatLngExpression, marker } from 'leaflet'

const pin = divIcon({
  className: 'mark',
  html: `<svg viewBox="0 0 24 24"><path d="${mdiMapMarker}"/></svg>`,
  iconSize: [40, 40],
  iconAnchor: [20, 37],
})

/** The pin on a `PlaceMap`, which does nothing by itself. */
export const placeMark = (place: LatLngExpression) =>
  marker(place, { icon: pin, interactive: false, keyboard: false })
