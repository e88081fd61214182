import { named, reader } from '../reader'
import { radio4G } from '../signal'

export const readAudioPlayerProperties = reader(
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
