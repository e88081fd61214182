/*
 * Builds one reader of an audio player from ten named properties and the shared `radio4G` part.
 */
import { keepingReader, named } from '../reader'
import { radio4G } from '../signal'

export const readAudioPlayerProperties = keepingReader(
  named([
    'ICCID',
    'RSRP',
    'Volume',
    'InfraredState',
    'BackSwitch',
    'AdvertSwitch',
    'RedTrigger',
    'DownloadState',
    'NoTriggerTime',
    'EnterpriseCtrl',
  ]),
  radio4G,
)
