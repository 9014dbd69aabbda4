import { dropFile, keepFile, readFile } from './files'

async function decodePicture(address: string): Promise<HTMLImageElement> {
  const picture = new Image()
  // A canvas gives nothing back once it has drawn a foreign picture that was loaded without this.
  picture.crossOrigin = 'anonymous'
  picture.src = address
  await picture.decode()
  return picture
}

/** A picture to measure or to draw. Photos taken with the phone held sideways are upright already. */
export const loadPicture = (address: string): Promise<HTMLImageElement> =>
  decodePicture(address).catch(async (error: unknown) => {
    if (!/^https?:/.test(address)) throw error
    // File hosts send their CORS header only when asked, so the copy that was cached for showing it may lack one.
    await (await fetch(address, { cache: 'reload' })).blob()
    return decodePicture(address)
  })

interface Canvas {
  width: number
  height: number
  /** Pixels of the file for each unit of width and height. */
  scale?: number
  type?: 'png' | 'jpeg'
  /** Of a JPEG, from 0 to 100. */
  quality?: number
  name?: string
}

/** Draws on a canvas of its own and keeps the result as a picture file. The answer is its path. */
export async function drawPicture(
  { width, height, scale = 1, type = 'png', quality = 90, name = 'picture' }: Canvas,
  draw: (context: CanvasRenderingContext2D) => unknown,
): Promise<string> {
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * scale)
  canvas.height = Math.round(height * scale)
  const context = canvas.getContext('2d')!
  context.imageSmoothingQuality = 'high'
  context.scale(canvas.width / width, canvas.height / height)
  if (type === 'jpeg') {
    // It has no transparency, and an empty canvas would come out black.
    context.fillStyle = '#fff'
    context.fillRect(0, 0, width, height)
  }
  try {
    await draw(context)
    const content = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, `image/${type}`, quality / 100))
    if (!content) throw new Error('The canvas gave no picture.')
    return keepFile(content, name)
  } finally {
    // Some phones count the memory of every canvas until it is collected.
    canvas.width = 0
  }
}

/**
 * Makes a smaller file of a picture: by `quality` from 0 to 100, and by the box that it is to fit. A picture that gains
 * nothing stays as it is.
 */
export async function compressPicture(
  path: string,
  { quality = 80, width = Infinity, height = Infinity }: { quality?: number; width?: number; height?: number } = {},
): Promise<string> {
  const file = await readFile(path)
  // Drawn anew, an animation would stand still.
  if (file.type === 'image/gif') return path
  const picture = await loadPicture(path)
  const { naturalWidth, naturalHeight } = picture
  const scale = Math.min(1, width / naturalWidth, height / naturalHeight)
  const type = file.type === 'image/png' ? 'png' : 'jpeg'
  const name = file.name.replace(/\.\w+$/, '')
  const smaller = await drawPicture(
    { width: naturalWidth, height: naturalHeight, scale, type, quality, name },
    (context) => context.drawImage(picture, 0, 0),
  )
  if (scale < 1 || (await readFile(smaller)).size < file.size) return smaller
  dropFile(smaller)
  return path
}
