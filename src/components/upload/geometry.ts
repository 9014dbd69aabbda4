export interface Size {
  width: number
  height: number
}

/** The crop box, in pixels from the top left corner of the crop screen. */
export interface CropBox {
  cutX: number
  cutY: number
  clipWidth: number
  clipHeight: number
}

/** The photo under the box: its size before scaling, its centre, and how far it is zoomed and turned (in degrees). */
export interface Photo {
  imageWidth: number
  imageHeight: number
  imageLeft: number
  imageTop: number
  scale: number
  angle: number
}

/** Which corner of the box: -1 is left or top, 1 right or bottom. */
export type Corner = readonly [horizontal: -1 | 1, vertical: -1 | 1]

export interface CropLimits {
  min: Size
  max: Size
  isLockRatio: boolean
  isLockWidth: boolean
  isLockHeight: boolean
}

const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value))

const SMALL = 200

/** The size at which a photo is first shown: it covers the box, and stands out beyond it unless that is small. */
export function calcImageSize({ width, height }: Size, { clipWidth, clipHeight }: CropBox, enlarge: number): Size {
  const cover = Math.max(clipWidth / width, clipHeight / height)
  const scale = Math.max(width, height) * cover < SMALL ? cover : cover * enlarge
  return { width: width * scale, height: height * scale }
}

/** The box in the middle of the screen. One that is too large shrinks, and keeps its shape if that is locked. */
export function centreBox({ width, height }: Size, screen: Size, isLockRatio: boolean): CropBox {
  const fits = { width: Math.min(1, screen.width / width), height: Math.min(1, screen.height / height) }
  const least = Math.min(fits.width, fits.height)
  const clipWidth = width * (isLockRatio ? least : fits.width)
  const clipHeight = height * (isLockRatio ? least : fits.height)
  return { clipWidth, clipHeight, cutX: (screen.width - clipWidth) / 2, cutY: (screen.height - clipHeight) / 2 }
}

/** The box after one of its corners was dragged by (x, y). The corner across stays where it is. */
export function clipTouchMoveOfCalculate(
  start: CropBox,
  [horizontal, vertical]: Corner,
  { x, y }: { x: number; y: number },
  { min, max, isLockRatio, isLockWidth, isLockHeight }: CropLimits,
  screen: Size,
): CropBox {
  const { cutX, cutY, clipWidth, clipHeight } = start
  const room = {
    width: horizontal < 0 ? cutX + clipWidth : screen.width - cutX,
    height: vertical < 0 ? cutY + clipHeight : screen.height - cutY,
  }
  const least = { width: min.width / clipWidth, height: min.height / clipHeight }
  const most = {
    width: Math.min(max.width, room.width) / clipWidth,
    height: Math.min(max.height, room.height) / clipHeight,
  }
  const outwards = { x: x * horizontal, y: y * vertical }

  const growth = { width: 1, height: 1 }
  if (!isLockRatio) {
    if (!isLockWidth) growth.width = clamp(1 + outwards.x / clipWidth, least.width, most.width)
    if (!isLockHeight) growth.height = clamp(1 + outwards.y / clipHeight, least.height, most.height)
  } else if (!isLockWidth && !isLockHeight) {
    // The corner runs along the diagonal, as near to the finger as it gets.
    const along = (outwards.x * clipWidth + outwards.y * clipHeight) / (clipWidth ** 2 + clipHeight ** 2)
    const low = Math.max(least.width, least.height)
    growth.width = growth.height = clamp(1 + along, low, Math.min(most.width, most.height))
  }

  const width = clipWidth * growth.width
  const height = clipHeight * growth.height
  return {
    clipWidth: width,
    clipHeight: height,
    cutX: horizontal < 0 ? cutX + clipWidth - width : cutX,
    cutY: vertical < 0 ? cutY + clipHeight - height : cutY,
  }
}

/** The photo enlarged and moved as little as it takes to cover the box. Its angle is a multiple of 90. */
export function coverBox(photo: Photo, { cutX, cutY, clipWidth, clipHeight }: CropBox): Photo {
  const { imageWidth, imageHeight, imageLeft, imageTop, angle } = photo
  const [width, height] = angle % 180 ? [imageHeight, imageWidth] : [imageWidth, imageHeight]
  const scale = Math.max(photo.scale, clipWidth / width, clipHeight / height)
  const reach = { x: (width * scale) / 2, y: (height * scale) / 2 }
  return {
    ...photo,
    scale,
    imageLeft: clamp(imageLeft, cutX + clipWidth - reach.x, cutX + reach.x),
    imageTop: clamp(imageTop, cutY + clipHeight - reach.y, cutY + reach.y),
  }
}
