/*
 * Draws a poster, fetches its JPEG from the store and scans it, so drawing, keeping and decoding
 * are proved in one pass.
 */
import jsQR from 'jsqr'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { parseParam } from '@/common/lib/query'
import { drawPoster } from './poster'
import { storedFile } from './store'

test("the scanner reads a poster's code", async () => {
  // Unencoded, the `&` in `teamSignNo` would end that value early.
  const code = { qrCodeType: '6', orgCode: '10000001', teamSignNo: 'QX2026 & 1', goodsId: 'Q1001', attrId: 'Q1001-2' }
  const address = await drawPoster({ title: '邀请', subtitle: '', footer: '', background: 1, code })
  const picture = sharp(storedFile(address.replace('/files/', ''))!.bytes)
  // jsQR expects four bytes a pixel, and a JPEG has no alpha.
  const { data, info } = await picture.ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  const read = parseParam(jsQR(new Uint8ClampedArray(data), info.width, info.height)!.data)
  expect(read).toMatchObject(code)
})
