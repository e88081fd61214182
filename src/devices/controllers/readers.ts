/*
 * Declares which properties the two controller readers take, some through a converter;
 * `sectionsOf` picks the reader for a device.
 */
import { hundredths, keepingReader, named, number, numbered } from '../reader'
import { radio4G } from '../signal'

const shared = {
  ...named(['H', 'T', 'IndepTemp'], hundredths),
  ...named(['ICCID', 'RSRP', 'N', 'Volume', 'AudioSwitch', 'Power', 'TN']),
}

/**
 * Also the fallback of `sectionsOf` for a device without sections, so it serves more than the
 * controllers listed there.
 */
export const readSuperControllerProperties = keepingReader(
  {
    ...shared,
    ...named(['InfraredDelay', 'InfraredState'], number),
    ...named([
      ...numbered('PowerSwitch', [1, 2, 3, 4, 5, 6]),
      ...numbered('PWM', [1, 2, 3]),
      'MeterProtocol',
      'RebootPeriod',
      'SearchFlag',
    ]),
  },
  radio4G,
)

export const readControlBoardProperties = keepingReader(
  {
    ...shared,
    ...named(numbered('RelaySwitch', [1, 2, 3, 4, 5, 6, 7, 8])),
  },
  radio4G,
)
