import { fetchOver } from '../ui/overlay'

/** Reads a QR code with the camera, or from a picture of one. The answer is its text; nothing when the user leaves. */
export const scanCode = (): Promise<string | undefined> => fetchOver<string>(() => import('./ScannerView.vue'), {})
