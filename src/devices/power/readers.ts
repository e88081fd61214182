/*
 * Declares which reported properties fill the records of power devices, and from which of them the
 * signal strength is worked out. Most are keeping readers: an entry without any value leaves the
 * record as it was. The plain ones empty all their fields in that case.
 */
import { from, keepingReader, named, numbered, reader } from '../reader'
import { loRa, nb, radio4G, radioLoRa, radioNb, zigBee } from '../signal'

const phases = ['A_Voltage', 'B_Voltage', 'C_Voltage', 'A_Current', 'B_Current', 'C_Current'] as const

/**
 * The signal depends on the kind: DianBiao4G goes by RSRP alone, and the others also pass SNR as
 * noise.
 */
export const readMeterProperties = keepingReader(
  named([
    ...phases,
    'Power',
    'MeterType',
    'SetRatio',
    'Electricity',
    'PowerFactor',
    'CurrentLimit',
    'VoltageLimit',
    'PowerFactorLimit',
    'SNR',
    'RSRP',
    'UploadPeriod',
    'PowerSwitch',
    'MaxPower',
  ]),
  { DianBiao4G: radio4G, others: radioNb },
)

export const readGatewayProperties = keepingReader(
  named(['ICCID', 'RSRP', 'SimID', 'MeterProtocol', 'WIFI', 'RSSI', 'SubList']),
  radio4G,
)

/**
 * `breakerLines` chooses its tiles by Type; while that is empty, it shows only power and today's
 * energy.
 */
export const readBreakerProperties = keepingReader(
  named([
    ...phases,
    'Power',
    'Type',
    'MaxElectric',
    'Electricity',
    'PowerSwitch',
    'ErrorState',
    'MaxLeakCur',
    'LeakCur',
    'A_Temp',
    'B_Temp',
    'C_Temp',
    'FunctionType',
  ]),
)

/** Breakers that monitor their load. */
export const readPowerMonitorProperties = reader(
  named([...phases, 'A_Temp', 'B_Temp', 'C_Temp', 'NolkType', 'Power', 'MaxElectric']),
)

export const readSixRelayProperties = keepingReader(
  named([
    'ICCID',
    'RSRP',
    'Power',
    'Voltage',
    'Current',
    'AudioSwitch',
    ...numbered('RelaySwitch', [1, 2, 3, 4, 5, 6]),
  ]),
  radio4G,
)

export const readPowerStripProperties = reader(
  named([
    'Power',
    'Electricity',
    'PowerSwitch1',
    'PowerSwitch2',
    'Remind',
    'Memory1',
    'Memory2',
    'Threshold1',
    'Threshold2',
    'Voltage',
    'Current',
    'UploadPeriod',
    'RSRP',
  ]),
  radio4G,
)

/**
 * Either identifier fills the field; if a reply has both, the later one wins. Kinds without a
 * scheme here get no strength.
 */
export const readSocketProperties = reader(
  {
    LQI: from(['RSRP', 'LQI']),
    snr: from('SNR'),
    mode: from(['Mode', 'M']),
    PowerSwitch: from(['PowerSwitch', 'P']),
    iccId: from('ICCID'),
  },
  {
    nbSocket: { scheme: nb, level: 'LQI', noise: 'snr' },
    zigBeeSocket: { scheme: zigBee, level: 'LQI' },
    socketLoRa: { scheme: loRa, level: 'LQI', noise: 'snr' },
  },
)

export const readLoraPlugProperties = keepingReader(
  named(['Power', 'RSRP', 'SNR', 'Electricity', 'P']),
  radioLoRa,
)
