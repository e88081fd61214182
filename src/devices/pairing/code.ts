export interface DeviceCode {
  productKey: string
  deviceName: string
}

/** What is printed on a device: productKey=…&deviceName=…, in any order and case, also at the end of an address. */
export function readCode(text: string): DeviceCode | undefined {
  const [productKey, deviceName] = [/productKey=([^&=]*)/i, /deviceName=([^&=]*)/i].map(pair =>
    text.match(pair)?.[1].trim(),
  )
  return productKey && deviceName ? { productKey, deviceName } : undefined
}
