import { showOver } from '../ui/overlay'

/** Reads a QR code with the camera, or from a picture of one. The answer is its text; nothing when the user leaves. */
export async function scanCode(): Promise<string | undefined> {
  const { default: ScannerView } = await import('./ScannerView.vue')
  return showOver<string>(ScannerView, {})
}
