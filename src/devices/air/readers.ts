/*
 * Reads a controller's reply through one reader shared by all kinds, then corrects the level and
 * battery values by kind. The result keeps the shared reader's parameters and its `shown`, so it
 * can be used in that reader's place.
 */
import { isKind } from '../kinds'
import { from, hundredthsWhole, reader } from '../reader'
import { csq, nb, zigBee } from '../signal'

/**
 * `LQI` and `RSRP` are filled from the same pair of names, so every kind below can name `LQI` as
 * its level.
 */
const readAll = reader(
  {
    LQI: from(['RSRP', 'LQI']),
    RSRP: from(['RSRP', 'LQI']),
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

/** Only one kind shows its level, and only two have a battery. */
export const readAirConditionerProperties: typeof readAll = Object.assign(
  (...[reply, record]: Parameters<typeof readAll>) => {
    // Taken before the reader runs, so that the earlier value is at hand for the kinds that get it
    // back below.
    const B = Reflect.get(record, 'B')
    const live = readAll(reply, record)
    if (!isKind(record, 'airControl4GOC')) live.RSRP = ''
    if (!isKind(record, 'loraAirControl', 'nbInfraredRemoteControl')) live.B = B
    return live
  },
  { shown: readAll.shown },
)
