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
import { type ApplicationType, applications, assetRights, mayCount } from '@/assets/rights'
import { tell } from '@/platform/dialogs'
import { openPage, switchTab } from '@/platform/pageStack'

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
  mayCount() ? openPage('pages/assetsPagesGroup/assetOrder/assetOrder') : tell('无权访问')

const applicationEntry = (type: ApplicationType, icon: string): Entry => ({
  text: applications[type].title,
  icon,
  right: applications[type].right,
  open: () => openPage('pages/assetsPagesGroup/assetApplyList/assetApplyList', { type }),
})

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
        right: assetRights.view,
        open: () => openPage('pages/assetsPagesGroup/assetList/assetList'),
      },
      {
        text: '盘点',
        icon: mdiClipboardCheckOutline,
        right: assetRights.inventory,
        open: openAssetOrders,
      },
      applicationEntry(1, mdiFileEditOutline),
      applicationEntry(2, mdiSwapHorizontal),
      {
        text: '审批',
        icon: mdiStamper,
        right: assetRights.approve,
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
