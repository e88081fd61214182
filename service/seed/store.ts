/*
 * Turns short tables of names into the companies, labels and stores that a new world starts with.
 * Ids are computed from a row's company and position, so reordering or inserting names changes the
 * ids after them. Labels are built once when the module loads; each store then finds its own by
 * name within its company, and gaps are filled with defaults. The codes of gateways are derived
 * later, from the stores a world holds at that moment.
 */
import type { Company, StoreEntry, StoreLabel, StoreRecord } from '../../src/api/store'
import type { Code } from '../codes'
import type { World } from '../world'

export type Store = StoreEntry & StoreRecord & { companyId: number }
type Label = StoreLabel & { companyId: number; level: number }

/**
 * The encoding is needed because a bare "#", as in the colours, would end the data and begin a
 * fragment.
 */
const logo = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 80" width="240"><circle cx="40" cy="40" r="26" fill="#ff9d2e"/>
  <text x="80" y="51" font-size="32" font-family="sans-serif" fill="#fff">鲜橙便利</text></svg>`,
)}`

/**
 * The tables below refer to these by `companyId`. Company 3 has neither labels nor stores, and
 * company 4 has a store but no labels.
 */
const companies: (Company & { logo: string | null })[] = [
  { companyId: 1, companyName: '鲜橙便利', logo },
  { companyId: 2, companyName: '百汇超市', logo: null },
  { companyId: 3, companyName: '新桥餐饮管理', logo: null },
  { companyId: 4, companyName: '迅捷维修', logo: null },
]

/** By company, the labels of the three levels. */
const labelNames: Record<number, string[][]> = {
  1: [
    ['市中心片区', '浦东片区', '北部片区', '西南片区', '苏杭片区'],
    ['商圈店', '交通枢纽店', '校园店', '社区店'],
    ['标准店', '旗舰店', '迷你店'],
  ],
  2: [['城东', '城西'], ['大卖场', '社区店'], ['24小时']],
}

/** By company and first label. */
const storeNames: Record<number, Record<string, string[]>> = {
  1: {
    市中心片区: [
      '人民广场一号店',
      '南京东路步行街店',
      '待装店淮海中路环贸广场二期店',
      '静安寺地铁站7号线换乘大厅店',
      '新天地南里店',
      '豫园福佑路店',
      '打浦桥日月光中心广场地下二层美食街东入口店',
      '四川北路新店（开业首日）',
      '曹家渡悦达广场店',
    ],
    浦东片区: [
      '陆家嘴环路店',
      '世纪大道地铁站店',
      '张江高科技园区碧波路店',
      '浦东国际机场T2航站楼国内出发层店',
      '金桥国际商业广场店',
      '川沙新镇妙境路店',
      '三林世博家园店',
      '临港大学城海洋大学店',
      '周浦万达广场店',
    ],
    北部片区: [
      '五角场合生汇店',
      '复旦大学邯郸路校区店',
      '大宁国际商业广场店',
      '宝山顾村公园店',
      '共康路地铁站店',
      '同济大学四平路校区学生活动中心店',
      '吴淞码头店',
      '江湾镇万安路店',
    ],
    西南片区: [
      '徐家汇美罗城店',
      '漕河泾开发区宜山路店',
      '莘庄地铁站南广场店',
      '交通大学闵行校区第一餐饮大楼店',
      '虹桥火车站到达层店',
      '七宝老街店',
      '古美路平南三村店',
      '松江大学城文汇路店',
    ],
    苏杭片区: [
      '苏州工业园区圆融时代广场店',
      '苏州观前街店',
      '昆山花桥地铁站店',
      '杭州西湖湖滨银泰店',
      '杭州东站地铁换乘层店',
      '浙江大学紫金港校区店',
      '嘉兴南湖店',
    ],
  },
  2: { 城东: ['百汇东门大卖场', '百汇柳林路店'], 城西: ['百汇西郊大卖场'] },
  4: { 总部: ['迅捷维修服务站'] },
}

/**
 * The first match wins, so the order matters, and the last pattern fits every name that is not
 * empty: 豫园福佑路店 meets no earlier one and becomes 社区店.
 */
const kinds = [
  { name: /广场|步行街|汇|美罗城|银泰/, label: '商圈店' },
  { name: /站|机场|码头/, label: '交通枢纽店' },
  { name: /大学/, label: '校园店' },
  { name: /大卖场/, label: '大卖场' },
  { name: /./, label: '社区店' },
]

const labels = Object.entries(labelNames).flatMap(([companyId, levels]) =>
  levels.flatMap((names, i) =>
    names.map((labelName, place): Label => {
      const level = i + 1
      // The digits are joined, not added: company 1, level 1, place 1 gives 111 for 浦东片区. Ids stay
      // distinct while each part is a single digit; an eleventh label in a level could clash with
      // another company's.
      return { id: Number(`${companyId}${level}${place}`), companyId: Number(companyId), level, labelName }
    }),
  ),
)

/** A store as the service makes it from what a form holds. */
export const newStore = (
  given: Pick<Store, 'storeId' | 'storeName' | 'companyId' | 'electricBoxNumber' | 'number'> & Partial<Store>,
): Store => ({
  positionId: `p${given.storeId}`,
  phone: '',
  servicemanPhone: '',
  address: '',
  longitudeLatitude: '',
  gateWayNumbers: [],
  businessType: 1,
  managementForms: 0,
  serviceTime: '24',
  openingTime: '2024-03-18',
  ...given,
})

function seedStore(companyId: number, area: string, storeName: string, place: number): Store {
  // Leaves room for 99 stores per company; place 100 of company 1 would give 201, the first store
  // of company 2.
  const storeId = companyId * 100 + place + 1
  // The company is compared as well because names repeat: 社区店 is label 123 for company 1 and 221
  // for company 2. A name that the company lacks yields undefined, and the store goes without that
  // label.
  const label = (name?: string) =>
    labels.find(label => label.companyId === companyId && label.labelName === name)
  const one = label(area)
  const two = label(kinds.find(({ name }) => name.test(storeName))?.label)
  // Every fourth store has no third label, as no label is named undefined.
  const three = label(['标准店', '旗舰店', '迷你店', undefined][place % 4])
  // The remainders vary the stores by place. Store 101, at place 0, gets box DX-20240707
  // (20,240,000 + 707) and `businessType` 2; store 104, at place 3, has no box number.
  return newStore({
    storeId,
    storeName,
    companyId,
    electricBoxNumber: place % 5 === 3 ? '' : `DX-${20_240_000 + storeId * 7}`,
    number: `SH${storeId}`,
    phone: `1390000${1000 + storeId}`,
    servicemanPhone: '13700001234',
    address: `上海市,上海市,浦东新区,世纪大道${storeId}号`,
    longitudeLatitude: `${(121.3 + (place % 9) / 40).toFixed(4)},${(31.1 + (place % 7) / 40).toFixed(4)}`,
    labelId: one?.id,
    labelName: one?.labelName,
    labelTwoId: two?.id,
    labelTwoName: two?.labelName,
    labelThreeId: three?.id,
    labelThreeName: three?.labelName,
    gateWayNumbers: [`GW${storeId}01`],
    businessType: place % 3 ? 1 : 2,
  })
}

/**
 * Companies are copied and stores made anew on each call, but `labels` is the same array for every
 * world, so a change to it in one shows in all. Places are counted after the areas are joined, so
 * they run on through a company: the first store of 浦东片区 has place 9 and id 110.
 */
export const seedStores = () => ({
  companies: structuredClone(companies),
  labels,
  /** The oldest first. */
  stores: Object.entries(storeNames).flatMap(([companyId, areas]) =>
    Object.entries(areas)
      .flatMap(([area, names]) => names.map(name => [area, name]))
      .map(([area, name], place) => seedStore(Number(companyId), area, name, place)),
  ),
})

/**
 * Takes the second and third stores as the world now lists them, at first 102 and 103, with
 * gateways GW10201 and GW10301. A store without gateways adds no code.
 */
export const gatewayCodes = ({ stores, keys }: World) =>
  stores
    .slice(1, 3)
    .flatMap(({ storeName, gateWayNumbers }) =>
      gateWayNumbers.map(
        (number): Code => ({ title: storeName, text: `ProductKey=${keys.gateway}&DeviceName=${number}` }),
      ),
    )
