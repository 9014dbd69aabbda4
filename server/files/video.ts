import { readFileSync } from 'node:fs'
import type { StoredFile } from './store'

const read = (name: string) => readFileSync(new URL(name, import.meta.url))
let sample: StoredFile | undefined

/** The one film that every sample address below /files/sample/video shows. */
export const sampleVideo = (): StoredFile => (sample ??= { bytes: read('sample.mp4'), mime: 'video/mp4' })

/** The video as an HLS stream. Uploaded films are not cut into pieces here: they come whole. */
export const stream = (video: StoredFile): StoredFile =>
  video === sample ? { bytes: read('sample.m3u8'), mime: 'application/vnd.apple.mpegurl' } : video
