// Draws server/files/sample.mp4 and its playlist anew: `tsx build/sample-video.ts`. Needs ffmpeg.
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { ball, halfCourt } from '../server/files/art/parts'

const width = 640
const height = 360
const rate = 12
const seconds = 30
const period = 12
const ground = 292

const frames = mkdtempSync(join(tmpdir(), 'film-'))
for (let n = 0; n < period; n++) {
  const phase = n / period
  const rise = 4 * phase * (1 - phase)
  const y = ground - 34 - rise * 190
  const shapes = `
    <rect width="${width}" height="${height}" fill="#149CA7"/>
    <g transform="translate(320 180) scale(30) translate(-7.5 -5.2)">${halfCourt('#E5F5F6', '#3AAFB8')}</g>
    <rect y="${ground}" width="${width}" height="${height - ground}" fill="#0D5F66"/>
    <ellipse cx="320" cy="${ground + 12}" rx="${56 - rise * 26}" ry="${8 - rise * 4}" fill="#06363B"/>
    ${ball(320, y, 34, 0)}`
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${shapes}</svg>`
  writeFileSync(join(frames, `${n}.png`), await sharp(Buffer.from(svg)).png().toBuffer())
}

const loops = (seconds * rate) / period - 1
execFileSync('ffmpeg', [
  '-y',
  '-loglevel',
  'error',
  '-framerate',
  `${rate}`,
  '-i',
  join(frames, '%d.png'),
  '-vf',
  `loop=${loops}:${period}:0`,
  '-pix_fmt',
  'yuv420p',
  '-c:v',
  'libvpx-vp9',
  '-crf',
  '46',
  '-b:v',
  '0',
  '-g',
  `${rate * 5}`,
  '-f',
  'hls',
  '-hls_time',
  '5',
  '-hls_playlist_type',
  'vod',
  '-hls_segment_type',
  'fmp4',
  '-hls_flags',
  'single_file',
  '-hls_segment_filename',
  'server/files/sample.mp4',
  'server/files/sample.m3u8',
])
rmSync(frames, { recursive: true })
