/*
 * Describes the controller family as rows that kinds/index.ts merges with the other families' and
 * `traitsOf` finds by product key. Rows are spread from shared bases, so a later field replaces an
 * earlier one whole: the shorter `protocols` of `SuperGsteWayTen` drops `MODBUS2`.
 */
import { cellular, info, type Kind, type Kinds, plain, withModule } from '../kinds/kind'

const controller: Kind = {
  page: `${info}/superControlQuorin/superControlQuorin`,
  product: cellular,
  reboot: { Reboot: 1 },
  menu: 'controller',
  protocols: ['MODBUS', 'DLT645', 'DLT645-9600', 'MODBUS2'],
}
/**
 * Has neither page nor product, so it must be spread into a full kind.
 */
const board: Partial<Kind> = { codeLibrary: true, keyedJobs: true }
const secondBoard: Kind = { ...plain, page: `${info}/superGateway/superBoardTwo`, ...board }

export const controllerKinds = {
  SuperKongZhiPelmora: { ...controller, ...board },
  SuperKongZhiPelmora2: { ...controller, ...board, timedRest: true },
  SuperGsteWayTen: {
    ...controller,
    page: `${info}/superGateway/superGatewayTen`,
    protocols: ['MODBUS', 'DLT645', 'DLT645-9600'],
  },
  superElectricityBoxLora: {
    page: `${info}/superElectricityBoxLora/superElectricityBoxLora`,
    product: withModule,
    codeLibrary: true,
    rechecks: true,
    protocols: ['KLVM6023', 'DLT645', 'AEW100', 'KLVRQEH', 'DTSU666-MODBUS'],
  },
  mainboardLora4G: { page: `${info}/superGateway/superBoardFirst`, product: withModule, ...board },
  mainboardLora4GTwo: secondBoard,
  multifunctionalCtrlBoxThree: secondBoard,
} satisfies Kinds
