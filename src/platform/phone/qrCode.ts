type Source = HTMLVideoElement | HTMLImageElement

/** The text of the QR code in a picture, if there is one. */
type ReadCode = (source: Source) => Promise<string | undefined>

interface Detector {
  detect(source: Source): Promise<{ rawValue: string }[]>
}

declare const BarcodeDetector:
  ((new (options: { formats: string[] }) => Detector) & { getSupportedFormats(): Promise<string[]> }) | undefined

/** Takes the phone's own reader, and one that comes with the app where the browser has none. */
export async function loadCodeReader(): Promise<ReadCode> {
  if (typeof BarcodeDetector === 'undefined' || !(await BarcodeDetector.getSupportedFormats()).includes('qr_code')) {
    return ownReader()
  }
  const detector = new BarcodeDetector({ formats: ['qr_code'] })
  return async (source) => (await detector.detect(source))[0]?.rawValue
}

/** Longer sides, in pixels: a code that fills a photo is found in a small copy, one in the corner of a poster is not. */
const sizes = { video: [640], picture: [800, 1600] }

async function ownReader(): Promise<ReadCode> {
  const { default: jsQR } = await import('jsqr')
  const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!

  return async (source) => {
    const isVideo = source instanceof HTMLVideoElement
    const [width, height] = isVideo
      ? [source.videoWidth, source.videoHeight]
      : [source.naturalWidth, source.naturalHeight]
    for (const size of isVideo ? sizes.video : sizes.picture) {
      const scale = Math.min(1, size / Math.max(width, height))
      const w = Math.round(width * scale)
      const h = Math.round(height * scale)
      if (!w || !h) return undefined
      Object.assign(context.canvas, { width: w, height: h })
      context.drawImage(source, 0, 0, w, h)
      const { data } = context.getImageData(0, 0, w, h)
      const code = jsQR(data, w, h, { inversionAttempts: isVideo ? 'dontInvert' : 'attemptBoth' })
      if (code?.data) return code.data
    }
    return undefined
  }
}
