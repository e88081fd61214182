/*
 * Builds the readers that turn what water devices tell into the fields of their pages.
 */
import { from, hundredths, named, reader } from '../reader'
import { radio4G, radioNb } from '../signal'

export const readWaterLeakSensorProperties = reader(
  named(['RelateFlag', 'Volume', 'LeakageFlag', 'RelayState', 'PowerSwitch', 'ICCID', 'RSRP']),
  radio4G,
)

/**
 * Temperatures alone pass through `hundredths`: `byTemperature` sends 30 degrees back as 3000. The
 * numbered names must stay as they are, since `mistOf` looks them up by name plus channel.
 */
export const readTwoChannelMistProperties = reader(
  {
    ...named(['StartTemp1', 'StartTemp2', 'StopTemp1', 'StopTemp2', 'T1', 'T2'], hundredths),
    ...named([
      'PowerSwitch1',
      'PowerSwitch2',
      'WorkTime1',
      'WorkTime2',
      'RestTime1',
      'RestTime2',
      'WaterState1',
      'WaterState2',
      'FlowRate1',
      'FlowRate2',
      'ControlType1',
      'ControlType2',
      'RSRP',
      'SNR',
      'ICCID',
    ]),
  },
  radioNb,
)

/**
 * The card's number arrives as `CardID`. The `Property_C` names are those that `pulseField` makes,
 * so channel 2 is `Property_C2`.
 */
export const readPulseMistProperties = reader({
  ...named(['Channel_Num', 'Property_C1', 'Property_C2', 'Property_C3', 'Property_C4', 'humidity_value']),
  temperature_value: from('temperature_value', hundredths),
  ICCID: from('CardID'),
})
