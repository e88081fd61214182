import { from, keepingReader, named, reader } from '../reader'
import { radio4G, radioNb } from '../signal'

export const readRollingDoorProperties = keepingReader(
  named(['ICCID', 'RSRP', 'BootCause', 'DoorState', 'OperationState']),
  radio4G,
)

/** Access control, and water meters. */
export const readAccessControlProperties = reader(
  { ...named(['ICCID', 'OpenTimes', 'RSRP', 'SNR', 'NormalOpen', 'PowerSwitch']), P: from('p') },
  radioNb,
)
