/** Fault classes by name; a branch may end on the second level. */
const faultNames: Record<string, Record<string, string[]>> = {
  制冷设备: {
    风幕柜: ['不制冷', '漏水', '异响'],
    冷冻柜: ['结霜严重', '门封损坏'],
    制冰机: ['不出冰'],
  },
  空调: { 柜机: ['不制冷', '滴水'], 吸顶机: ['无法开机', '出风有异味'] },
  水电: { 照明: ['灯管不亮', '招牌灯闪烁'], 配电箱: ['频繁跳闸'], 上下水: ['堵塞', '漏水'] },
  门店装修: { 玻璃门: [], 地砖: [], 吊顶: [] },
}

export const faultClasses: { id: number; name: string; level: number; pId: number }[] = []

function addClass(name: string, level: number, pId: number) {
  const id = 501 + faultClasses.length
  faultClasses.push({ id, name, level, pId })
  return id
}

for (const [one, twos] of Object.entries(faultNames)) {
  const first = addClass(one, 0, 0)
  for (const [two, threes] of Object.entries(twos)) {
    const second = addClass(two, 1, first)
    for (const three of threes) addClass(three, 2, second)
  }
}

/** One with a `relaCompanyId` has accounts of its own; the other is the chain's own department. */
export const repairCompanies = [
  { id: 71, name: '迅捷维修', contactName: '孙立', phoneNum: '13800000014', relaCompanyId: 4 },
  { id: 72, name: '公司工程部', contactName: '王芳', phoneNum: '021-5555 0100' },
]

const sized = (name: string, sizes: number[], price: number) =>
  sizes.map((size, i): [string, number] => [name.replace('*', `${size}`), price + i * 2.5])

/** Name and price, by type: materials, visit, hours, whole jobs. */
const feeNames: [string, number][][] = [
  [
    ['制冷剂 R404A（每公斤）', 85],
    ['门封条', 42.5],
    ['生料带', 1.1],
    ...sized('铜管 φ*（每米）', [6, 8, 10, 12, 16, 19, 22], 18),
    ...sized('启动电容 *μF', [20, 25, 30, 35, 40, 50, 60], 15),
    ...sized('LED灯管 *W', [9, 12, 16, 18, 24, 28, 36], 20),
  ],
  [
    ['市区上门', 50],
    ['郊区上门', 80],
    ['夜间上门', 120],
  ],
  [
    ['普通工时', 60],
    ['高空作业工时', 110],
  ],
  [
    ['空调深度清洗', 180],
    ['更换压缩机', 1350],
  ],
]

export const catalogueFees = feeNames.map((fees, type) =>
  fees.map(([name, price], i) => ({ id: (type + 1) * 1000 + i, name, price })),
)
