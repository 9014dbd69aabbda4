import { randomBytes } from 'node:crypto'
import { fileURLToPath } from 'node:url'
import QRCode from 'qrcode'
import sharp, { type OverlayOptions } from 'sharp'
import { drawing } from './art'
import { keepFile, storedFile } from './store'

export interface Poster {
  title: string
  subtitle: string
  /** Someone whose photo, if there is one, takes the place of the ball. */
  person?: { photo: string; name: string }
  footer: string
  /** Which of the drawn backgrounds. */
  background: number
  /** What its QR code tells the app's scanner, such as `{ qrCodeType: 4, teamSignNo }`. */
  code?: Record<string, string | number | undefined>
}

const width = 900
const height = 1200
const ball = { x: 450, y: 560, radius: 236 }

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' }
const escape = (text: string) => text.replace(/[&<>]/g, (sign) => signs[sign]!)

/** A line that shrinks until it fits. */
export function line(text: string, x: number, y: number, size: number, room = 800, weight = 400) {
  const ems = [...text].reduce((sum, sign) => sum + (sign > '\u2e80' ? 1 : 0.6), 0)
  return `<text x="${x}" y="${y}" font-size="${Math.min(size, room / ems)}" font-weight="${weight}">${escape(text)}</text>`
}

const pictureAt = (address: string) => {
  const [, path = ''] = /\/files\/(.+)$/.exec(address) ?? []
  const [, kind = '', number = ''] = /^sample\/(\w+)\/(\d+)\./.exec(path) ?? []
  return storedFile(path)?.bytes ?? drawing(kind, Number(number))
}

const noPhoto = fileURLToPath(new URL('../../public/pages_D/static/image/icon-kid.png', import.meta.url))

export async function portrait(photo: string, { x, y, radius } = ball) {
  const size = radius * 2
  const hole = Buffer.from(`<svg width="${size}" height="${size}"><circle cx="50%" cy="50%" r="50%"/></svg>`)
  const input = await sharp(pictureAt(photo) ?? noPhoto)
    .resize(size, size)
    .flatten({ background: '#fff' })
    .composite([{ input: hole, blend: 'dest-in' }])
    .png()
    .toBuffer()
  return { input, left: x - radius, top: y - radius }
}

const codeSize = 240

export async function qrCode(code: NonNullable<Poster['code']>) {
  const keys = Object.entries(code).flatMap(([key, value]) => (value ? [`${key}=${encodeURIComponent(value)}`] : []))
  const input = await QRCode.toBuffer(`https://koru.example/code?${keys.join('&')}`, {
    width: codeSize,
    margin: 2,
    errorCorrectionLevel: 'L',
  })
  return { input, left: width - codeSize - 15, top: height - codeSize - 15 }
}

/** SVG shapes as a layer of a poster; texts are white and centred unless they say otherwise. */
export const lettering = (shapes: string): OverlayOptions => ({
  input: Buffer.from(`
    <svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
      <g fill="#fff" text-anchor="middle" font-family="PingFang SC, Microsoft YaHei, Noto Sans CJK SC, sans-serif">
        ${shapes}
      </g>
    </svg>`),
})

/** Lays the layers over a background that fills the poster. The answer is the picture's address. */
export async function keepPoster(background: Buffer | undefined, layers: OverlayOptions[]): Promise<string> {
  const bytes = await sharp(background).resize(width, height).composite(layers).jpeg({ quality: 86 }).toBuffer()
  const path = `posters/${randomBytes(8).toString('hex')}.jpg`
  keepFile(path, { bytes, mime: 'image/jpeg' })
  return `/files/${path}`
}

/** Draws a poster and keeps it. The answer is its address. */
export async function drawPoster({ title, subtitle, person, footer, background, code }: Poster): Promise<string> {
  const room = code ? width - codeSize - 30 : width
  const texts = lettering(`
    <rect y="930" width="${width}" height="270" fill="#1f2329"/>
    ${line(title, 450, 130, 60, 800, 700)}${line(subtitle, 450, 210, 38)}
    ${line(person?.name ?? '', 450, 880, 56, 800, 700)}
    ${line(footer, room / 2, 1080, 32, room - 60)}`)
  return keepPoster(drawing('poster', background), [
    ...(person?.photo ? [await portrait(person.photo)] : []),
    texts,
    ...(code ? [await qrCode(code)] : []),
  ])
}
