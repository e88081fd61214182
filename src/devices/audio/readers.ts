import { named, reader, textOr0 } from '../reader'
import { radio4G } from '../signal'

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
