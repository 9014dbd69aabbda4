import UTIF, { type IFD } from 'utif2'
import { showImages } from './images'
import { defineView } from './view'

const WIDTH_TAG = 't256'

function addressOf(bytes: ArrayBuffer, page: IFD): string {
  UTIF.decodeImage(bytes, page)
  const { width, height } = page
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  canvas.getContext('2d')?.putImageData(new ImageData(new Uint8ClampedArray(UTIF.toRGBA8(page)), width, height), 0, 0)
  return canvas.toDataURL()
}

defineView(({ bytes }) => {
  const pages = UTIF.decode(bytes).filter((page) => WIDTH_TAG in page)
  if (!pages.length) throw new Error('The file holds no picture.')
  return showImages(pages.map((page) => addressOf(bytes, page)))
})
