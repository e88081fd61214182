import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill'
// The detector would fetch it from a host abroad. Its version in package.json must be the detector's own.
import reader from 'zxing-wasm/reader/zxing_reader.wasm?url'

prepareZXingModule({ overrides: { locateFile: () => reader } })

/** Reads the code that a video shows at the moment, if any. */
export function codeReader(qrOnly: boolean) {
  const detector = new BarcodeDetector(qrOnly ? { formats: ['qr_code'] } : undefined)
  return async (video: HTMLVideoElement): Promise<string | undefined> =>
    (await detector.detect(video))[0]?.rawValue
}
