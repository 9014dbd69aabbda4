/*
 * Uploads pictures, a film and broken bytes as a client would, then asks the same app for the
 * addresses it got back, so taking in and serving are checked together. The tests share one server
 * made at load, and kept files live in this process's memory. Posts answer with the decoded
 * envelope, while `app.request` gives the raw response with its status and headers.
 */
import { readFileSync } from 'node:fs'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { testServer } from '../testing'
import type { UploadedFile } from '@/records/file'

const { app, post } = await testServer()

const upload = (bytes: Buffer, name: string) => {
  const form = new FormData()
  form.set('file', new File([new Uint8Array(bytes)], name))
  form.set('filedir', 'personsource')
  return post<[UploadedFile]>('/filemanage/upload', form)
}

/** A photo of 1200 by 800 that a phone took upright. */
const photo = await sharp({ create: { width: 1200, height: 800, channels: 3, background: '#149CA7' } })
  .withMetadata({ orientation: 6 })
  .jpeg()
  .toBuffer()

// Orientation 6 means a quarter turn, so pixels stored 1200 by 800 must be reported as 800 by
// 1200.
test('an uploaded photo comes back as it was, and in the sizes that the suffixes ask for', async () => {
  const { data } = await upload(photo, 'photo.jpg')
  const [{ domainurl, ...facts }] = data
  expect(facts).toMatchObject({ type: 'jpg', width: 800, height: 1200 })

  const sizeOf = async (suffix: string) => {
    const response = await app.request(domainurl + suffix)
    expect(response.headers.get('access-control-allow-origin')).toBe('*')
    const { width, height } = await sharp(Buffer.from(await response.arrayBuffer())).metadata()
    return [width, height]
  }
  // Without a suffix the stored bytes go out untouched, orientation tag included.
  expect(Buffer.from(await (await app.request(domainurl)).arrayBuffer()).equals(photo)).toBe(true)
  // The longer side decides: 300 / 1200 = 0.25, and 800 * 0.25 = 200.
  expect(await sizeOf('?type=1&size=300')).toEqual([200, 300])
  expect(await sizeOf('?type=1&size=5000')).toEqual([800, 1200])
  // Here the larger scale wins: 200 / 800 = 0.25 beats 200 / 1200, so the height runs past the box
  // to 300.
  expect(await sizeOf('?type=2&height=200&width=200')).toEqual([200, 300])
  expect(await sizeOf('?type=2&height=600')).toEqual([400, 600])
})

test('a film tells its size, and gives a still, a stream and its pieces', async () => {
  const film = readFileSync(new URL('sample.mp4', import.meta.url))
  const [{ domainurl, ...facts }] = (await upload(film, 'film.mp4')).data
  expect(facts).toMatchObject({ type: 'mp4', width: 640, height: 360 })
  expect((await app.request(`${domainurl}?type=3`)).headers.get('content-type')).toBe('image/jpeg')
  // Only the sample film has a playlist; an uploaded one answers type=4 with its whole self.
  expect(await (await app.request('/files/sample/video/1.mp4?type=4')).text()).toMatch(/^#EXTM3U/)

  // Both ends of a range count, so 10-19 is ten bytes, which `subarray` writes as 10, 20.
  const piece = await app.request(domainurl, { headers: { range: 'bytes=10-19' } })
  expect(piece.status).toBe(206)
  expect(piece.headers.get('content-range')).toBe(`bytes 10-19/${film.length}`)
  expect(Buffer.from(await piece.arrayBuffer()).equals(film.subarray(10, 20))).toBe(true)
})

test('an AVIF photo is kept as a picture, and an unreadable HEIC is not taken for a film', async () => {
  const avif = await sharp(photo).autoOrient().resize(60, 40).avif().toBuffer()
  expect((await upload(avif, 'photo.avif')).data).toMatchObject([{ type: 'jpg', width: 60, height: 40 }])
  // The brand alone marks these 12 bytes as a picture, so the failed decoding ends in the picture
  // message and never gets to `videoFacts`.
  expect((await upload(Buffer.from('    ftypheic'), 'photo.heic')).msg).toContain('图片格式')
})

// Plain objects inherit `constructor`, so a lookup by kind could find it, and 400 digits would
// become Infinity as a number.
test.each(['constructor/1.jpg', `banner/${'9'.repeat(400)}.jpg`])('there is no sample %#', async (path) => {
  expect((await app.request(`/files/sample/${path}`)).status).toBe(404)
})

test('refuses what is neither picture nor film', async () => {
  const page = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg"><script>alert(1)</script></svg>')
  expect((await upload(page, 'photo.jpg')).code).not.toBe(200)
  // An `ftyp` box is enough to pass as a film; with no `moov` box to read, the width falls back to
  // 0.
  expect((await upload(Buffer.from('    ftypisom'), 'film.mp4')).data).toMatchObject([{ width: 0 }])
  expect((await post('/filemanage/upload', new FormData())).code).not.toBe(200)
})
