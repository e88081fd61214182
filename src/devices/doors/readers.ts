import { from, named, reader } from '../reader'
import { radio4G, radioNb } from '../signal'

/** Keeps nothing that is untold: a motion that was only sent would never end. */
export const readRollingDoorProperties = reader(
  named(['ICCID', 'RSRP', 'BootCause', 'DoorState', 'OperationState']),
  radio4G,
)

/** Access control, and water meters. */
export const readAccessControlProperties = reader(
  { ...named(['ICCID', 'OpenTimes', 'RSRP', 'SNR', 'NormalOpen', 'PowerSwitch']), P: from('p') },
  radioNb,
)
