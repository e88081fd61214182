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
import { type RoleName, repairRights } from '@/repair/rights'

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

const repairEntry = (pageDataType: RoleName, text: string, icon: string): Entry => ({
  text,
  icon,
  right: repairRights[pageDataType],
  open: () => openPage('pages/reportRepairNewGroup/repairList/repairList', { pageDataType }),
})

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
      repairEntry('Report', '报修', mdiWrenchOutline),
      repairEntry('Approve', '审批', mdiStamper),
      repairEntry('Allot', '分配', mdiAccountArrowRightOutline),
      repairEntry('Transfer', '派单', mdiSendOutline),
      repairEntry('Repair', '维修', mdiHammerWrench),
    ],
  },
  { text: '监控', icon: mdiCctv },
]
