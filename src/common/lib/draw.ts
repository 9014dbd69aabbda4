import { drawPicture, loadPicture } from '@/platform/media'
import { getSystemInfo } from '@/platform/phone/system'
import { withLoading } from '@/platform/ui'
import { isWebAddress } from './open'
import { RequestFailed } from './request'

/** Size of a share card's cover, in the card's own pixels. */
const canvasW = 225
const canvasH = 180

async function drawCover(address: string): Promise<string> {
  const picture = await loadPicture(address)
  const { naturalWidth, naturalHeight } = picture
  // A lying picture is as wide as the cover, any other one as high.
  const scale = naturalWidth > naturalHeight ? canvasW / naturalWidth : canvasH / naturalHeight
  const width = naturalWidth * scale
  const height = naturalHeight * scale
  return drawPicture(
    { width: canvasW, height: canvasH, scale: getSystemInfo().pixelRatio, type: 'jpeg', quality: 85, name: 'cover' },
    (context) => context.drawImage(picture, (canvasW - width) / 2, (canvasH - height) / 2, width, height),
  )
}

/**
 * Draws a picture as the cover of a share card. The answer is the path of a JPEG file. Without a cover nothing can be
 * shared, so whoever asked lets the failure pass, like that of a request.
 */
export async function makeCanvas(address: string): Promise<string> {
  try {
    return await (isWebAddress(address) ? withLoading(() => drawCover(address)) : drawCover(address))
  } catch {
    throw new RequestFailed()
  }
}
