import { randomBytes } from 'node:crypto'
import sharp from 'sharp'
import type { UploadedFile } from '@/records/file'
import { pcimgUrlData } from '../../src/common/lib/files'
import { refuse } from '../core/envelope'
import { needs } from '../core/forms'
import { timeText } from '../world/calendar'
import { isBoxedPicture, videoFacts } from './mp4'

export interface StoredFile {
  bytes: Buffer
  mime: string
}

const room = 512 * 1024 * 1024
const files = new Map<string, StoredFile>()

export const storedFile = (path: string) => files.get(path)

/** Keeps a file under an address of its own until the server stops; the oldest make room. */
export function keepFile(path: string, file: StoredFile) {
  files.set(path, file)
  let total = [...files.values()].reduce((sum, { bytes }) => sum + bytes.length, 0)
  for (const [oldest, { bytes }] of files) {
    if (total <= room) break
    files.delete(oldest)
    total -= bytes.length
  }
}

/** Holds the uploads among these addresses to the folder (`filedir`) that files of their kind go into. */
export function needsFolder(folder: keyof typeof pcimgUrlData, ...addresses: string[]) {
  for (const [, filedir] of addresses.join().matchAll(/\/files\/(\w+)\//g)) {
    needs({ filedir }, { filedir: [folder, 'sample'] })
  }
}

/** Many phones can't show AVIF or HEIC, so these are kept as JPEG, if they can be read here. */
const asJpeg = (bytes: Buffer) =>
  sharp(bytes)
    .autoOrient()
    .flatten({ background: '#fff' })
    .jpeg({ quality: 90 })
    .toBuffer()
    .catch(() => refuse('暂不支持这种图片格式，请上传JPG或PNG图片'))

/** Takes a picture or a video. What it is, its bytes say, not its name. */
export async function takeUpload(sent: Buffer, folder: string): Promise<UploadedFile> {
  const bytes = isBoxedPicture(sent) ? await asJpeg(sent) : sent
  const { type, mime, ...facts } = (await pictureFacts(bytes)) ?? videoFacts(bytes) ?? refuse('仅支持上传图片或视频')
  const name = `${randomBytes(12).toString('hex')}.${type}`
  const path = `${folder}/${name}`
  keepFile(path, { bytes, mime })
  return { name, domainurl: `/files/${path}`, type, creatDate: timeText(), ...facts }
}

const pictures: Partial<Record<string, string>> = { jpeg: 'jpg', png: 'png', gif: 'gif', webp: 'webp' }

async function pictureFacts(bytes: Buffer) {
  const found = await sharp(bytes)
    .metadata()
    .catch(() => undefined)
  const type = pictures[found?.format ?? '']
  if (!found || !type) return undefined
  const { width, height } = found.autoOrient
  return { type, mime: `image/${found.format}`, width, height, vlong: 0 }
}
