/*
 * Describes the door products by merging the values of their radio links with their own switch or
 * door state. Two of them name PowerSwitch as the main switch; rollingDoor names none and carries
 * OperationState and DoorState instead.
 */
import type { ProductKind } from '../../../../src/devices/kinds'
import type { Kind } from '.'
import { by4G, byNb, byWifi } from './values'

/**
 * In entranceGuard the two radio sets share no key (ICCID, RSRP, SNR against WIFI, RSSI), so their
 * order does not matter.
 */
export const doors = {
  entranceGuard: {
    name: '智能门禁',
    picture: 'door',
    values: { ...byNb, ...byWifi, PowerSwitch: 'OFF', NormalOpen: 'OFF', OpenTimes: 26, Type: 'Feedback' },
    main: 'PowerSwitch',
  },
  nbDoorAccessControl: {
    name: 'NB门禁控制器',
    picture: 'door',
    values: { ...byNb, PowerSwitch: 'OFF' },
    main: 'PowerSwitch',
  },
  rollingDoor: {
    name: '4G卷帘门控制器',
    picture: 'shutter',
    values: { ...by4G, BootCause: 'Power', OperationState: 'Up', DoorState: 'Up' },
  },
} satisfies Partial<Record<ProductKind, Kind>>
