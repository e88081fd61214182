/*
 * Builds the dimmers' reader from bare property names, with no converter given for them.
 */
import { named, numbered, reader } from '../reader'
import { radio4G } from '../signal'

export const readIntelligentControlProperties = reader(
  named([
    ...numbered('PWM', [1, 2, 3]),
    'PowerSwitch1',
    'Power',
    'Electricity',
    'Voltage',
    'Current',
    'RSRP',
  ]),
  radio4G,
)
