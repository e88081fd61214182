/*
 * Stores the names that users give to the values of a device's properties.
 */
import { Hono } from 'hono'
import type { PropertyValueRemark } from '../../../src/api/devices'
import { onDevice } from '../../devices/find'
import { CONTROL, needs } from '../../rights'
import type { StandIn } from '../../standIn'

/** What the keys of a button are called. */
export const buttons = new Hono<StandIn>()

buttons.post(
  '/app/device-property-value-remark',
  needs(CONTROL),
  onDevice<PropertyValueRemark>((device, remark) => {
    // A remark is identified by property and value together, so a new one replaces the old name of
    // that pair and leaves other values of the property alone.
    const others = device.remarks.filter(
      ({ realProperty, value }) => realProperty !== remark.realProperty || value !== remark.value,
    )
    device.remarks = [...others, remark]
    return 1
  }),
)
