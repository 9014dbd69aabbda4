/*
 * Decodes the pages of a TIFF one by one, paints each on a canvas, and shows the resulting
 * addresses as pictures. Entries without a width are left out.
 */
import UTIF, { type IFD } from 'utif2'
import { showImages } from './images'
import { defineView } from './view'

const WIDTH_TAG = 't256'
const COMPRESSION_TAG = 't259'
/** None, fax, LZW, JPEG, zip and PackBits. Of any other the decoder makes a black picture. */
const COMPRESSIONS = [1, 2, 3, 4, 5, 6, 7, 8, 32773, 32946]

function addressOf(bytes: ArrayBuffer, page: IFD): string {
  // A page without this tag counts as uncompressed. One unknown compression fails the whole file.
  if (!COMPRESSIONS.includes(Number(page[COMPRESSION_TAG] ?? 1))) throw new Error('The compression is unknown.')
  // Decoding fills in the page's size and pixels, so it must precede the reads below.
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
