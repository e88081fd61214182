/*
 * Declares for each group of sensors how reported properties become named fields, and which of
 * those fields tell the strength of its signal. `level` and `noise` refer to names in the field
 * map beside them, so both must change together.
 */
import { from, hundredthsWhole, named, number, reader } from '../reader'
import { button, loRa, loRaSensor, nbSensor, radio4G, zigBee } from '../signal'

export const readTempHumSensorProperties = reader(
  {
    LQI: from(['RSRP', 'LQI']),
    snr: from('SNR'),
    temp: from('T', hundredthsWhole),
    hum: from('H', hundredthsWhole),
    battery: from('B', number),
    iccId: from('ICCID'),
  },
  {
    weather: { scheme: zigBee, level: 'LQI' },
    nbWeather: { scheme: nbSensor, level: 'LQI', noise: 'snr' },
    loraWeather: { scheme: loRaSensor, level: 'LQI', noise: 'snr' },
  },
)

/**
 * `temp1` to `hum5` must match the names that `climateLines` builds from a probe: probe 5 reads
 * `T5` and `H5`.
 */
export const readFiveProbeProperties = reader(
  {
    temp1: from('T1'),
    temp2: from('T2'),
    temp3: from('T3'),
    temp4: from('T4'),
    temp5: from('T5'),
    hum1: from('H1'),
    hum2: from('H2'),
    hum3: from('H3'),
    hum4: from('H4'),
    hum5: from('H5'),
    battery: from('B'),
    iccId: from('ICCID'),
    snr: from('SNR'),
    RSRP: from('RSRP'),
  },
  radio4G,
)

export const readPresenceSensorProperties = reader(
  { ...named(['LQI', 'People', 'RSRP']), snr: from('SNR'), battery: from('B') },
  { scheme: loRa, level: 'RSRP', noise: 'snr' },
)

export const readSosButtonProperties = reader(
  { ...named(['RSRP', 'LQI']), snr: from('SNR') },
  { scheme: loRa, level: 'RSRP', noise: 'snr' },
)

/**
 * The fields keep their reported names here, hence `SNR` as noise and not `snr`.
 */
export const readTripleButtonProperties = reader(
  named(['H', 'T', 'BUTTON1', 'BUTTON2', 'BUTTON3', 'B', 'TE', 'RSRP', 'SNR']),
  { scheme: button, level: 'RSRP', noise: 'SNR' },
)
