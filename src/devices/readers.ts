/*
 * Declares a reader for each device family by combining field maps with a signal description.
 * Calling a reader finds the device's own entry by iotId and writes into the given record itself:
 * first the empty values of all its fields, then the scaled values that were reported, and last
 * the strength. A field that the entry lacks therefore loses its former value, while a reply
 * without an entry for the device changes nothing. Fields without a scale pass through as sent, so
 * the scale chosen here decides what unit pages see.
 */
import {
  from,
  hundredths,
  hundredthsText,
  hundredthsWhole,
  named,
  number,
  numberOr0,
  reader,
  tenths,
  tenthsText,
  textOr0,
  twice,
} from './reader'
import { button, csq, loRa, loRaSensor, nb, nbSensor, zigBee } from './signal'

// One reader for each family of devices: its identifiers, their scaling, and the signal class.

const numbered = <Name extends string, N extends number>(name: Name, numbers: readonly N[]) =>
  numbers.map(n => `${name}${n}` as const)

/**
 * `as const` keeps the literal names when they are spread into `named`; otherwise the fields of
 * the reader would be typed as any string.
 */
const phases = ['A_Voltage', 'B_Voltage', 'C_Voltage', 'A_Current', 'B_Current', 'C_Current'] as const
/**
 * A reader may use this only if it has a field RSRP, which the types check. As no noise is named,
 * the scheme gets 0 for it.
 */
const radio4G = { scheme: csq, level: 'RSRP' } as const
/**
 * Noise is read from the record after merging, so a missing SNR counts as 0, whereas a missing
 * RSRP leaves the strength undefined.
 */
const radioNb = { scheme: nb, level: 'RSRP', noise: 'SNR' } as const
const radioLoRa = { scheme: loRa, level: 'RSRP', noise: 'SNR' } as const

// Metering, power and sockets

export const readMeterProperties = reader(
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

/**
 * WIFI and RSSI are only passed on to pages; the strength comes from RSRP.
 */
export const readGatewayProperties = reader(
  named(['ICCID', 'RSRP', 'SimID', 'MeterProtocol', 'WIFI', 'RSSI', 'SubList']),
  radio4G,
)

/**
 * Without a signal description the reader never touches `strength`, so an earlier one stays on the
 * record.
 */
export const readBreakerProperties = reader(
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

/**
 * The relays become RelaySwitch1 to RelaySwitch6, each a literal name that the type of the record
 * knows.
 */
export const readSixRelayProperties = reader(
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
 * The signal table refers to the field names on the left, not to the identifiers: a level sent as
 * RSRP is found under LQI. If a reply has both identifiers, the later one fills the field.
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

export const readLoraPlugProperties = reader(named(['Power', 'RSRP', 'SNR', 'Electricity', 'P']), radioLoRa)

// Controllers, boards and air conditioners

const climate = named(['H', 'T', 'IndepTemp'], hundredths)

/**
 * The three climate values come in hundredths, so 2350 is shown as 23.5, and one that is no number
 * stays empty. Everything in the last list is passed on unscaled.
 */
export const readSuperControllerProperties = reader(
  {
    ...climate,
    ...named(['InfraredDelay', 'InfraredState'], numberOr0),
    ...named([
      'ICCID',
      'RSRP',
      'N',
      'Volume',
      'AudioSwitch',
      'Power',
      'TN',
      ...numbered('PowerSwitch', [1, 2, 3, 4, 5, 6]),
      ...numbered('PWM', [1, 2, 3]),
      'MeterProtocol',
      'RebootPeriod',
      'SearchFlag',
    ]),
  },
  radio4G,
)

/**
 * Shares the climate scaling with the super controller, but its outputs are RelaySwitch1 to
 * RelaySwitch8 instead of PowerSwitch and PWM.
 */
export const readControlBoardProperties = reader(
  {
    ...climate,
    ...named([
      'ICCID',
      'RSRP',
      'N',
      'Volume',
      'AudioSwitch',
      'Power',
      'TN',
      ...numbered('RelaySwitch', [1, 2, 3, 4, 5, 6, 7, 8]),
    ]),
  },
  radio4G,
)

/**
 * All values stay as sent, the PWM channels too; a page that needs another unit has to convert
 * them.
 */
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

/**
 * Renames the short identifiers to the names that pages use. Temperature and humidity are divided
 * by 100 and formatted without decimals, so they are for display and too coarse to calculate with.
 * The signal table has no `others`: a kind that is not listed keeps whatever strength its record
 * had.
 */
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

// Thermostats

export const readNbThermostatProperties = reader(
  {
    ...named(
      ['WareTemp', 'HighTemp', 'LowTemp', 'SetTemp', 'EvaporatorTemp', 'EndDefrostTemp', 'TempDeviation'],
      hundredths,
    ),
    DefrostTime1: from('DefrostTime_1'),
    DefrostTime2: from('DefrostTime_2'),
    DefrostTime3: from('DefrostTime_3'),
    DefrostTime4: from('DefrostTime_4'),
    DefrostTime5: from('DefrostTime_5'),
    DefrostTime6: from('DefrostTime_6'),
    DefrostTime7: from('DefrostTime_7'),
    DefrostTime8: from('DefrostTime_8'),
    DefrostTime9: from('DefrostTime_9'),
    DefrostTime10: from('DefrostTime_10'),
    DefrostTime11: from('DefrostTime_11'),
    DefrostTime12: from('DefrostTime_12'),
    ...named([
      'ICCID',
      'RSRP',
      'SNR',
      'ThermostatPower',
      'CompressorPower',
      'CompressorDelay',
      'DripTime',
      'FanMode',
      'FanStatus',
      'FanStopDelay',
      'DoorStatus',
      'DoorErrorDleay',
      'FistErrorDleay',
      'ErrorDleay',
      'DefrostMode',
      'DefrostStatus',
      'DefrostTime',
      'DefrostSpace',
      'DisplayMode',
      'WareCheck',
      'EvaporatorMode',
      'EvaporatorCheck',
      'LightStatus',
      'ControlHigh',
    ]),
  },
  radioNb,
)

/**
 * ControlHigh is among the hundredths here, while `readNbThermostatProperties` passes it on as
 * sent: 500 becomes 5 here and stays 500 there. Code for both families must not treat the two
 * alike.
 */
export const readNbThermostat2Properties = reader(
  {
    ...named(
      [
        'WareTemp',
        'HighTemp',
        'LowTemp',
        'SetTemp',
        'EvaporatorTemp',
        'EndDefrostTemp',
        'TempDeviation',
        'ControlHigh',
        'ControlLow',
        'FanOnTemp',
        'FanEndTemp',
        'StartDefrostTemp',
        'CondenserHighTemp',
      ],
      hundredths,
    ),
    CompressorWorkError: from('CompressorWork_Error'),
    CompressorStopError: from('CompressorStop_Error'),
    ...named([
      'ICCID',
      'RSRP',
      'SNR',
      'PowerSwitch',
      'ForbidModify',
      'CompressorPower',
      'CompressorDelay',
      'CompressorStopDelay',
      'DefrostCompressorDelay',
      'DripTime',
      'FanMode',
      'FanStatus',
      'FanOnMode',
      'FanOnDelay',
      'FanStopDelay',
      'DoorStatus',
      'DoorProbe',
      'DoorErrorTime',
      'OpenErrorDelay',
      'StayErrorDelay',
      'DefrostStatus',
      'DefrostTime',
      'DefrostType',
      'DefrostCycle',
      'DefrostCheck',
      'DefogMode',
      'DefogStatus',
      'DefogOnTime',
      'DefogOffTime',
      'DisplayMode',
      'WareCheck',
      'LightStatus',
      'EvaporatorProbe',
      'CondenserProbe',
      'CondenserTemp',
      'CondenserErrorDelay',
    ]),
  },
  radioNb,
)

/**
 * `twice` turns each name into two fields, such as SetTemp_N1 and SetTemp_N2, which are also the
 * identifiers. The first group is formatted with two decimals, while TempDeviation stays a number:
 * 150 becomes 1.5. ICCID and RSRP belong to the whole device and have no channel.
 */
export const readTwoChannelThermostatProperties = reader(
  {
    ...twice(
      ['EvaporatorTemp', 'SetTemp', 'WareTemp', 'EndDefrostTemp', 'HighTemp', 'RoomTemp'],
      hundredthsText,
    ),
    ...twice(['TempDeviation'], hundredths),
    ...twice([
      'DefrostSpace',
      'DefrostTime',
      'DefrostStatus',
      'FanMode',
      'FanStopDelay',
      'LightStatus',
      'ThermostatPower',
      'CompressorPower',
      'CompressorDelay',
      'FistErrorDleay',
    ]),
    ...named(['ICCID', 'RSRP']),
  },
  radio4G,
)

/**
 * Temperatures come in tenths here, so 45 stands for 4.5. SetTemp_N1 and RoomTemp_N1 also exist in
 * `readTwoChannelThermostatProperties`, but there they are hundredths; the wrong reader would be
 * off by a factor of ten.
 */
export const readEcsTwoChannelProperties = reader(
  {
    ...twice(['SetTemp', 'DefTemp', 'RoomTemp'], tenthsText),
    ...twice(['Def', 'CL', 'PV', 'Fan', 'Drip', 'door']),
    ...named(['ICCID', 'RSRP']),
  },
  radio4G,
)

/**
 * No field is scaled, not even the temperatures; they reach the page just as the device sends
 * them.
 */
export const readRs485ThermostatProperties = reader(
  named([
    'ICCID',
    'RSRP',
    'Model',
    'FreezerTemp',
    'EvapTemp',
    'TempDeviation',
    'HighTempValue',
    'StartTemp',
    'StopTemp',
    'RefrigeStatus',
    'CompressorPower',
    'FanMode',
    'FanStatus',
    'LightStatus',
    'DefrostTime',
    'DefrostPeriod',
    'DefrostEndTemp',
    'DefrostStatus',
    'DefrostSensorState',
    'ThermostatPower',
  ]),
  radio4G,
)

/**
 * Three groups because the scale also decides the empty value: a field that the device leaves out
 * gets what its scale makes of an empty text.
 */
export const readThermostatCompanionProperties = reader(
  {
    ...named(['ICCID', 'RSRP']),
    ...named(['RedTrigger', 'InfraredState', 'Volume'], numberOr0),
    ...named(['EnterpriseCtrl'], textOr0),
  },
  radio4G,
)

/**
 * The first list holds the values sent in tenths, so -185 becomes -18.5. A new field of that unit
 * belongs there; in the second list it would show ten times too much. Times, modes and flags are
 * passed on as sent.
 */
export const readJcThermostatProperties = reader(
  {
    ...named(
      [
        'DeFrostTemp',
        'WareTemp',
        'ColdOpenTemp',
        'ColdStopTemp',
        'HotOpenTemp',
        'HotStopTemp',
        'FrostStopTemp',
        'OverTempAlarmValue',
        'WareTempSensorCorrect',
        'WareTempExceedUpperAlarmValue',
        'WareTempExceedLowerAlarmValue',
        'DefrostSensorTempCorrect',
        'FanOpenTemp',
        'FanCloseTemp',
        'FanOpenTempDiff',
      ],
      tenths,
    ),
    ...named([
      'ICCID',
      'RSRP',
      'FrostTime',
      'FrostPeriod',
      'FrostPeriodTimeMode',
      'DefrostDrippingTime',
      'FrostType',
      'FanWorkMode',
      'FrostFanStartDelayTime',
      'CompressorStartDelay',
      'MeterPowerOverTempAlarmDelay',
      'OverTempAlarmDelay',
      'ProportionalOutputStopTime',
      'ProportionalOutputStartTime',
      'OverTempAlarmMode',
      'IfUseAlarmSound',
      'FrostDisplayMode',
      'IfUseEvaporatorProbe',
      'IfStopWhileNormalAlarm',
      'UrgencyOutAlarmDelay',
      'IfStopWhileUrgencyAlarm',
      'DoorOnOffAlarmDelay',
      'FanStatusWhileDoorOpen',
      'FanStopTimeWhileDoorOpen',
      'IfPressureSwitchAutoReset',
      'PressureSwitchAutoResetDelay',
      'NormalOutAlarmDelay',
      'DeviceWorkStatus',
    ]),
  },
  radio4G,
)

// Sensors, mist units, buttons, players and doors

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
 * T1 to T5 and H1 to H5 are only renamed, not divided, unlike T and H in
 * `readTempHumSensorProperties`. RSRP keeps its name because `radio4G` looks for it.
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

/**
 * The signal is written out because the noise field is called `snr` here, while `radioLoRa`
 * expects SNR. LQI is read too, but has no part in the strength.
 */
export const readPresenceSensorProperties = reader(
  { ...named(['LQI', 'People', 'RSRP']), snr: from('SNR'), battery: from('B') },
  { scheme: loRa, level: 'RSRP', noise: 'snr' },
)

/**
 * As SNR is stored as `snr`, the noise has to be named so here as well.
 */
export const readSosButtonProperties = reader(
  { ...named(['RSRP', 'LQI']), snr: from('SNR') },
  { scheme: loRa, level: 'RSRP', noise: 'snr' },
)

/**
 * The buttons keep their numbered identifiers, and the strength uses a scheme of its own with RSRP
 * and SNR.
 */
export const readTripleButtonProperties = reader(
  named(['H', 'T', 'BUTTON1', 'BUTTON2', 'BUTTON3', 'B', 'TE', 'RSRP', 'SNR']),
  { scheme: button, level: 'RSRP', noise: 'SNR' },
)

export const readWaterLeakSensorProperties = reader(
  named(['RelateFlag', 'Volume', 'LeakageFlag', 'RelayState', 'PowerSwitch', 'ICCID', 'RSRP']),
  radio4G,
)

/**
 * Both channels are told apart by a trailing digit, not by the `_N1` of `twice`. T1 and T2 are
 * divided by 100 here, whereas `readFiveProbeProperties` leaves the same identifiers as they are.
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
 * Only the temperature is scaled: 2350 becomes 23.5, while the humidity stays as sent. The card
 * number arrives as CardID but is stored as ICCID, the name used by the other families. No
 * strength is worked out.
 */
export const readPulseMistProperties = reader({
  ...named(['Channel_Num', 'Property_C1', 'Property_C2', 'Property_C3', 'Property_C4', 'humidity_value']),
  temperature_value: from('temperature_value', hundredths),
  ICCID: from('CardID'),
})

/**
 * InfraredState, RedTrigger and Volume are unscaled here and empty when missing, although
 * `readThermostatCompanionProperties` gives the same names a scale.
 */
export const readAudioPlayerProperties = reader(
  {
    ...named([
      'ICCID',
      'RSRP',
      'Volume',
      'InfraredState',
      'BackSwitch',
      'AdvertSwitch',
      'RedTrigger',
      'DownloadState',
      'NoTriggerTime',
    ]),
    ...named(['EnterpriseCtrl'], textOr0),
  },
  radio4G,
)

/**
 * DoorState is passed on as sent, so an entry without it leaves an empty text, not a closed door.
 */
export const readRollingDoorProperties = reader(named(['ICCID', 'RSRP', 'BootCause', 'DoorState']), radio4G)

/** Access control, and water meters. */
export const readAccessControlProperties = reader(
  { ...named(['ICCID', 'OpenTimes', 'RSRP', 'SNR', 'NormalOpen', 'PowerSwitch']), P: from('p') },
  radioNb,
)
