import {
  mdiAccountArrowRightOutline,
  mdiCctv,
  mdiClipboardCheckOutline,
  mdiFileEditOutline,
  mdiFormatListBulleted,
  mdiHammerWrench,
  mdiPackageVariantClosed,
  mdiSendOutline,
  mdiStamper,
  mdiSwapHorizontal,
  mdiTabletCellphone,
  mdiWrenchOutline,
} from '@mdi/js'
import { tell } from '@/platform/dialogs'
import { openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'

export interface Entry {
  text: string
  icon: string
  right: string
  open: () => unknown
}

interface Module {
  text: string
  icon: string
  open?: () => unknown
  entries?: Entry[]
}

const openAssetOrders = () =>
  stored.roleId === 4 ? tell('无权访问') : openPage('pages/assetsPagesGroup/assetOrder/assetOrder')

const openAssetRequests = (type: 1 | 2) => () =>
  openPage('pages/assetsPagesGroup/assetApplyList/assetApplyList', { type })

const openRepairs = (pageDataType: 'Report' | 'Approve' | 'Allot' | 'Transfer' | 'Repair') => () =>
  openPage('pages/reportRepairNewGroup/repairList/repairList', { pageDataType })

export const modules: Module[] = [
  { text: '物联', icon: mdiTabletCellphone, open: () => switchTab('pages/deviceList/deviceList') },
  {
    text: '资产',
    icon: mdiPackageVariantClosed,
    entries: [
      {
        text: '清单',
        icon: mdiFormatListBulleted,
        right: 'app:asset:view',
        open: () => openPage('pages/assetsPagesGroup/assetList/assetList'),
      },
      {
        text: '盘点',
        icon: mdiClipboardCheckOutline,
        right: 'app:asset:inventory',
        open: openAssetOrders,
      },
      { text: '申请', icon: mdiFileEditOutline, right: 'app:asset:apply', open: openAssetRequests(1) },
      { text: '调拨', icon: mdiSwapHorizontal, right: 'app:asset:transfer', open: openAssetRequests(2) },
      {
        text: '审批',
        icon: mdiStamper,
        right: 'app:asset:approve',
        open: () => openPage('pages/assetsPagesGroup/assetApprovalList/assetApprovalList'),
      },
    ],
  },
  {
    text: '报修',
    icon: mdiWrenchOutline,
    entries: [
      { text: '报修', icon: mdiWrenchOutline, right: 'app:repair:report', open: openRepairs('Report') },
      { text: '审批', icon: mdiStamper, right: 'app:repair:approve', open: openRepairs('Approve') },
      {
        text: '分配',
        icon: mdiAccountArrowRightOutline,
        right: 'app:repair:distribute',
        open: openRepairs('Allot'),
      },
      { text: '派单', icon: mdiSendOutline, right: 'app:repair:transfer', open: openRepairs('Transfer') },
      { text: '维修', icon: mdiHammerWrench, right: 'app:repair:repair', open: openRepairs('Repair') },
    ],
  },
  { text: '监控', icon: mdiCctv },
]
