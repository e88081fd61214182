import { from, hundredthsWhole, reader } from '../reader'
import { csq, nb, zigBee } from '../signal'

export const readAirConditionerProperties = reader(
  {
    LQI: from(['RSRP', 'LQI']),
    temp: from('T', hundredthsWhole),
    hum: from('H', hundredthsWhole),
    iccId: from('ICCID'),
    snr: from('SNR'),
    pattern: from('M'),
    windSpeed: from('S'),
    switchOpen: from('P'),
    controlledNum: from('N'),
    B: from('B'),
  },
  {
    zxAirControl: { scheme: zigBee, level: 'LQI' },
    hxdAirControl: { scheme: zigBee, level: 'LQI' },
    infraredContro: { scheme: zigBee, level: 'LQI' },
    loraAirControl: { scheme: nb, level: 'LQI', noise: 'snr' },
    nbInfraredRemoteControl: { scheme: nb, level: 'LQI', noise: 'snr' },
    airControl4GOC: { scheme: csq, level: 'LQI' },
  },
)
