import { Capacitor } from '@capacitor/core'
import { defineAsyncComponent } from 'vue'
import { openDialog, toast } from '../dialogs'
import { codeOf, offerSettings, refusals } from './settings'

const ScanDialog = defineAsyncComponent(() => import('./ScanDialog.vue'))

// Unconfirmed: that Android numbers them as iOS does.
const CANCELLED = 'OS-PLUG-BARC-0006'
const REFUSED = 'OS-PLUG-BARC-0007'

/** The text of a QR code or a bar code; nothing when the user went back, or has been told why there is none. */
export async function scanCode({ qrOnly = false } = {}): Promise<string | undefined> {
  if (!Capacitor.isNativePlatform()) return openDialog(ScanDialog, { qrOnly })
  try {
    const {
      CapacitorBarcodeScanner: Scanner,
      CapacitorBarcodeScannerAndroidScanningLibrary: Library,
      CapacitorBarcodeScannerTypeHint: Hint,
    } = await import('@capacitor/barcode-scanner')
    const { ScanResult } = await Scanner.scanBarcode({
      hint: qrOnly ? Hint.QR_CODE : Hint.ALL,
      // The other library needs services that our users' phones don't have.
      android: { scanningLibrary: Library.ZXING },
    })
    if (ScanResult) return ScanResult
    toast('扫描失败')
  } catch (error) {
    if (codeOf(error) === REFUSED) await offerSettings(refusals.camera)
    else if (codeOf(error) !== CANCELLED) toast('调用相机失败')
  }
  return undefined
}
