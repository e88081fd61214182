/*
 * Makes repair orders by playing them through the real steps instead of writing down finished
 * states. seedOrders files an order, then follows a road, a list of names in moves; each move goes
 * through advance with its acting user and a clock that runs 100 minutes a move. Roads therefore
 * have to obey the rules of the steps, and a refused move throws and ends the seeding. The bodies
 * of the moves are built once, on loading, and shared by all orders.
 */
import dayjs, { type Dayjs } from 'dayjs'
import type { RepairOrderFiling } from '../../../src/api/repair/steps'
import { advance, newOrder, type Order, type Step, steps } from '../../repair/steps'
import { timeText } from '../../time'
import type { Account } from '../accounts'
import type { Store } from '../store'
import { catalogueFees, faultClasses, repairCompanies } from './catalogues'

/**
 * The markup has to be encoded: a bare # in a colour would start the fragment of the URI and cut
 * the picture short.
 */
const picture = (shapes: string, box = '0 0 240 240') =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}">${shapes}</svg>`)}`

const photo = (colour: string) =>
  picture(`<rect width="240" height="240" fill="${colour}"/><rect x="60" y="36" width="120" height="168" rx="8" fill="#e8edf2"/>
  <path d="M60 100h120M160 60v24M160 120v40" stroke="#789" stroke-width="6"/>`)

const signature = picture(
  `<rect width="300" height="160" fill="#fff"/><path d="M40 110c40-90 50-70 30-20s30 10 50-20-5 70 30 30 30-40 40-10 40 0 70-20" fill="none" stroke="#000" stroke-width="4"/>`,
  '0 0 300 160',
)

/** Fault class, device and description. */
const faults = [
  ['异响', '饮料区风幕柜', '压缩机一启动就嗡嗡响，柜内温度比平时高了30%，早高峰前请务必来看一下。'],
  ['玻璃门', '', '正门地弹簧松动，门关不严。'],
  ['滴水', '收银台上方空调', '室内机滴水，地面湿滑。'],
  ['频繁跳闸', '后仓配电箱', '微波炉和蒸包机同时开就跳闸。'],
]

/**
 * The set drops repeated parts of the address and keeps the first of each in order, so "A,A,B"
 * becomes "AB". Without an address the result is an empty string.
 */
export const placeOf = (store: Store) => ({
  storeAddress: [...new Set(store.address?.split(','))].join(''),
  belongArea: store.labelName ?? '',
})

function filing(id: number, store: Store, time: Dayjs, urgent: boolean): RepairOrderFiling {
  const [fault, deviceRemarkName, detailDesc] = faults[id % faults.length]
  // Climbs from the named class to its parents, putting each in front, so the top level ends up
  // first: 异响 gives 501, 502, 505. It stops at a top class, whose pId of 0 matches no id. 玻璃门 has
  // only two levels, hence the fallback for the third.
  const ids: number[] = []
  for (
    let one = faultClasses.find(({ name }) => name === fault);
    one;
    one = faultClasses.find(({ id }) => id === one?.pId)
  )
    ids.unshift(one.id)
  // Even ids get two photos and odd ones only the second. The id is padded to four digits in the
  // order number, so 7 ends in 0007.
  return {
    sysSource: 'wechat-mini-app',
    repairOrderNumber: `BXD${time.format('YYYYMMDDHH')}${`${id}`.padStart(4, '0')}`,
    companyId: store.companyId,
    storeId: store.storeId,
    storeName: store.storeName,
    ...placeOf(store),
    contactName: '林小雨',
    contactPhone: '13800000011',
    deviceRemarkName,
    detailDesc,
    faultTypeOneId: ids[0],
    faultTypeTwoId: ids[1],
    faultTypeThreeId: ids[2] ?? '',
    feedbackTime: timeText(time),
    wishRepairDateTime: timeText(time.add(1, 'day')),
    urgent: urgent ? 'Y' : 'N',
    reportImgUrls: ['#6b8cae', '#a58a6b'].slice(id % 2).map(photo),
  }
}

/**
 * Reckoned when moves is built, so orders share the deadline and it does not follow their own
 * clock.
 */
const deadline = () => ({
  notifyTypes: [1, 3],
  requireFixedHours: 24,
  requireFixedTime: dayjs().add(1, 'day').format('YYYY-MM-DD HH:mm'),
})

const allocation = ({ id, name, contactName, phoneNum }: (typeof repairCompanies)[number]) => ({
  repairCompanyId: id,
  repairCompanyName: name,
  contactName,
  contactPhone: phoneNum,
  ...deadline(),
})

/**
 * One price is a string and the other a number, so both forms occur. Two door seals at 42.50 and
 * one visit at 50 make 135, and the other fee in bill brings it to 150.
 */
const feeItems = [catalogueFees[0][1], catalogueFees[1][0]].map(({ id, name, price }, i) => ({
  feeItemId: id,
  feeItemName: name,
  feeItemPrice: i ? price : price.toFixed(2),
  quantity: 2 - i,
}))

/**
 * Ties a body to the step it belongs to, so the compiler checks the pair, while moves with
 * different bodies still fit into one table.
 */
const by = <Body>(userId: number, step: Step<Body>, body: Body) => ({
  userId,
  // Passes on what advance returns, which seedOrders takes as a refusal if it is truthy.
  take: (order: Order, deed: Parameters<typeof advance>[3]) => advance(order, step, body, deed),
})

/**
 * The id may be an empty string, for a repairer who is given by name and phone only.
 */
const handOver = (
  userId: number,
  repairUserId: number | '',
  repairUserName: string,
  repairUserPhone: string,
) => by(userId, steps.transfer, { repairUserId, repairUserName, repairUserPhone, ...deadline() })

/** What only the service's own desk does. */
const atDesk = (changes: (order: Order, now: string) => Partial<Order>) =>
  by(1, { role: 'distribute', from: [9, 10], take: (order, _, { now }) => changes(order, now) }, null)

/**
 * The number in each row is the user who acts. The moves made with atDesk name 9 and 10 as their
 * starting statuses, so in a road they come after an allocation or a dispatch.
 */
const moves = {
  cancel: by(11, steps.cancel, { reason: '设备/工程 自己调试好了' }),
  pass: by(12, steps.approve, { approveResult: 'Y' }),
  reject: by(12, steps.approve, { approveResult: 'N', reason: '仍在保修期，请联系厂家' }),
  passAgain: by(13, steps.approveAllocation, { approveResult: 'Y' }),
  rejectAgain: by(13, steps.approveAllocation, { approveResult: 'N', reason: '本月预算已用完' }),
  allocate: by(13, steps.allocate, allocation(repairCompanies[0])),
  keep: by(13, steps.allocate, allocation(repairCompanies[1])),
  hold: atDesk(() => ({ orderStatus: 7, transferStatus: 2, relaCompanyCanSee: 'N' })),
  veto: atDesk(() => ({
    orderStatus: 8,
    allocateStatus: 3,
    transferStatus: undefined,
    relaCompanyCanSee: 'N',
  })),
  dispatch: handOver(14, 15, '吴建国', '13800000015'),
  dispatchOwn: handOver(1, 1, '王芳', '13800000001'),
  dispatchGuest: handOver(14, '', '马师傅', '13900000099'),
  share: atDesk(() => ({ shareToken: 'trial' })),
  close: atDesk((_, closeTime) => ({
    orderStatus: 14,
    repairStatus: 3,
    repairsCloseDetail: { closeUserName: '王芳', closeTime },
  })),
  arrive: by(15, steps.signIn, {}),
  pause: by(15, steps.pause, '缺配件，明天上午再来'),
  finish: by(15, steps.complete, {
    completedImgUrls: ['#5f9e8b', '#6b8cae', '#8d7bb0', '#a58a6b'].map(photo),
    remark: '已更换损坏部件，试运行正常。',
    signImageUrl: signature,
  }),
  bill: by(14, steps.bill, { feeItems, otherFee: { price: 15, remark: '停车费' } }),
  dispute: by(11, steps.rejectFees, { reason: '上门费与合同不符' }),
  sign: by(11, steps.signOff, { signImageUrl: signature, signDateTime: timeText() }),
}

type Move = keyof typeof moves

const allocated: Move[] = ['pass', 'passAgain', 'allocate']
const dispatched: Move[] = [...allocated, 'dispatch']
/**
 * The second arrive follows the pause, before the work is finished.
 */
const finished: Move[] = [...dispatched, 'arrive', 'pause', 'arrive', 'finish']
const kept: Move[] = ['pass', 'passAgain', 'keep']

/** How the orders got where they are. The first eighteen have their status as id. */
const roads: Move[][] = [
  [],
  ['reject'],
  [...dispatched, 'cancel'],
  ['pass'],
  ['pass', 'rejectAgain'],
  ['pass', 'passAgain'],
  [...allocated, 'hold'],
  [...allocated, 'veto'],
  allocated,
  dispatched,
  [...dispatched, 'arrive'],
  [...dispatched, 'arrive', 'pause'],
  [...kept, 'dispatchOwn', 'arrive', 'finish'],
  [...dispatched, 'close'],
  [...kept, 'dispatchOwn', 'arrive', 'finish', 'sign'],
  finished,
  [...finished, 'bill'],
  [...finished, 'bill', 'dispute', 'bill', 'sign'],
  [...finished, 'bill', 'dispute', 'bill', 'dispute'],
  [...allocated, 'dispatchGuest', 'share'],
  kept,
  [...kept, 'dispatchOwn'],
]

export function seedOrders({ stores, accounts }: { stores: Store[]; accounts: Account[] }) {
  const orders: Order[] = []
  const chain = stores.filter(({ companyId }) => companyId === 1)

  function add(store: Store, road: Move[], historyRepairOrderId?: number) {
    // Taken from the length, so ids run from 1 without gaps as long as an order is pushed before
    // the next is added.
    const id = orders.length + 1
    // Set back far enough that the last move of any road falls 30 minutes ago: four moves start
    // 430 minutes back.
    let time = dayjs().subtract(road.length * 100 + 30, 'minute')
    const filed = filing(id, store, time, id % 3 === 0)
    // Goes through its road as not urgent; the filed value is put back after the last move, so no
    // step here sees Y.
    const order = newOrder(id, { ...filed, urgent: 'N', historyRepairOrderId }, timeText(time))
    for (const move of road) {
      time = time.add(100, 'minute')
      // A user missing from the accounts gives empty names instead of an error.
      const { nickname = '', mobile = '' } =
        accounts.find(({ userId }) => userId === moves[move].userId) ?? {}
      const refusal = moves[move].take(order, { nickname, mobile, now: timeText(time) })
      if (refusal) throw new Error(`order ${id}, ${move}: ${refusal}`)
    }
    order.repairsOrderDetail.urgent = filed.urgent
    orders.push(order)
  }

  // Takes the stores at 0, 1 and 6 in turn, so the chain needs at least seven.
  for (const [i, road] of roads.entries()) add(chain[[0, 1, 6][i % 3]], road)
  add(chain[0], [...finished, 'bill', 'sign'])
  // The length is read before the call, so this order points back to the one just added, in the
  // same store: 24 refers to 23.
  add(chain[0], [], orders.length)
  // A long list, to scroll
  const busy = stores.find(({ companyId }) => companyId === 2)
  for (let i = 0; busy && i < 1000; i++) add(busy, [])
  return orders
}
