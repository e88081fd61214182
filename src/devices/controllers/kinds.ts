import { cellular, info, type Kind, type Kinds, plain, withModule } from '../kinds/kind'

const controller: Kind = {
  page: `${info}/superControlQuorin/superControlQuorin`,
  product: cellular,
  reboot: { Reboot: 1 },
  menu: 'controller',
  protocols: ['MODBUS', 'DLT645', 'DLT645-9600', 'MODBUS2'],
}
const secondBoard: Kind = { ...plain, page: `${info}/superGateway/superBoardTwo`, codeLibrary: true }

export const controllerKinds = {
  SuperKongZhiPelmora: { ...controller, codeLibrary: true },
  SuperKongZhiPelmora2: { ...controller, codeLibrary: true },
  SuperGsteWayTen: {
    ...controller,
    page: `${info}/superGateway/superGatewayTen`,
    protocols: ['MODBUS', 'DLT645', 'DLT645-9600'],
  },
  superElectricityBoxLora: {
    page: `${info}/superElectricityBoxLora/superElectricityBoxLora`,
    product: withModule,
    codeLibrary: true,
    protocols: ['KLVM6023', 'DLT645', 'AEW100', 'KLVRQEH', 'DTSU666-MODBUS'],
  },
  mainboardLora4G: { page: `${info}/superGateway/superBoardFirst`, product: withModule, codeLibrary: true },
  mainboardLora4GTwo: secondBoard,
  multifunctionalCtrlBoxThree: secondBoard,
} satisfies Kinds
