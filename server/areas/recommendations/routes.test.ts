/*
 * Tests the recommenders' posters from end to end: it asks for a poster, reads the QR code out of
 * the stored picture, and uses what the code says for a sign-up. The tests change the shared world
 * directly, so counts are compared with one taken beforehand.
 */
import jsQR from 'jsqr'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { parseParam } from '@/common/lib/query'
import type { PlayerFigures } from '@/records/recommendations'
import { storedFile } from '../../files/store'
import { testServer } from '../../testing'
import { personFor } from '../../world/people'
import { playersOf } from '../../world/players'
import { signUp } from '../../world/signups'
import { goodsOf } from '../../world/tests'

const { post } = await testServer()
const eventPoster = '/koru/mobile/koruRecommendQrCode/getRecommendImgUrl'
const sitePoster = '/koru/mobile/koruChnMerchApply/getChnCommendImgUrl'

async function codeOn(path: string, body: object, phone: string) {
  // The answer is an address; what follows "/files/" in it is the key of the stored picture.
  const address = (await post<string>(path, body, { phone })).data
  const picture = sharp(storedFile(address.replace(/.*\/files\//, ''))!.bytes)
  // jsQR reads four bytes per pixel, so a picture without an alpha channel needs one added first.
  const { data, info } = await picture.ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  return parseParam(jsQR(new Uint8ClampedArray(data), info.width, info.height)!.data)
}

test("a sign-up by an event's poster counts for whoever asked for the poster, once it is paid", async () => {
  const phone = '13800000005'
  const count = async () =>
    (await post<PlayerFigures>('/koru/mobile/koruSignupInfo/queryRecommendPlayerSum', {}, { phone })).data
      .recommendPlayerSum
  const before = await count()
  const code = await codeOn(eventPoster, { goodsId: 'G5004' }, phone)
  // The code carries the bare id 5004, while the request names the event G5004.
  expect(code).toMatchObject({ qrCodeType: '1', id: '5004' })

  const parent = personFor('13800000011')
  const goods = goodsOf(code.id)!
  const wish = { goods, option: goods.options[0]!, person: playersOf(parent)[1]!, referrerUserId: String(code.userId) }
  const { item } = signUp(parent, { ...wish, signPhoto: '', experience: '', clothingSize: '' }, undefined)
  // The new sign-up already names its referrer but isn't paid, so the count has to stay; only
  // status 1 raises it.
  expect(await count()).toBe(before)
  item.status = '1'
  expect(await count()).toBe(before + 1)
})

test("a recommender's poster carries the own number, and others get none", async () => {
  expect(await codeOn(sitePoster, {}, '13800000009')).toEqual({ qrCodeType: '2', chnMerchNo: 'C1002' })
  for (const path of [sitePoster, eventPoster])
    expect((await post(path, { goodsId: 'G5004' }, { phone: '13800000002' })).code).toBe(400)
})
