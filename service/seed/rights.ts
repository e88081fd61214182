/** What a user may do, by subject. */
const rights = {
  'app:asset': 'apply approve inventory transfer view',
  'app:classEnergy': 'view',
  'app:device': 'classManage',
  'app:device:classManage': 'add count delete edit',
  'app:device:manage': 'bindDevice control deviceListSort unbindDevice viewDeviceDetail viewDeviceList',
  'app:device:scheduleManage': 'add delete edit startStop view',
  'app:device:setting':
    'manageDeviceInfo manageDeviceParam manageProductInfo viewDeviceInfo viewDeviceParam viewProductInfo',
  'app:device:smartModeManage': 'add delete edit startStop view',
  'app:energyAnalysis': 'view',
  'app:mine:device': 'manage view',
  'app:mine:electricalBox': 'view',
  'app:mine:store': 'manage view',
  'app:repair': 'approve distribute repair report transfer',
  'app:smartMode:batchSchedule': 'add delete edit startStop viewList',
  'app:smartMode:batchScheduleClass': 'add delete sort viewList',
  'app:smartMode:executeLog': 'view',
  'app:smartMode:manage': 'add delete edit sort startStop viewList',
  'app:smartModeClass': 'add delete sort viewList',
  'app:totalEnergy':
    'addMeter addRechargeRecord deleteMeter editTargetEnergy view viewMeter viewRechargeRecord viewTargetEnergy',
}

/** Every permission code, as the app asks for it. */
export const allCodes = Object.entries(rights).flatMap(([subject, deeds]) =>
  deeds.split(' ').map(deed => `${subject}:${deed}`),
)
