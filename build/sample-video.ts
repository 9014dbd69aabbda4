// Draws server/files/sample.mp4 and its playlist anew: `tsx build/sample-video.ts`. Needs ffmpeg.
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { drawing } from '../server/files/art'
import { filmPeriod } from '../server/files/art/film'

const rate = 12
const seconds = 30

const frames = mkdtempSync(join(tmpdir(), 'film-'))
// Draws one period of the film only; the names count from 0 without gaps, as ffmpeg's `%d.png`
// pattern expects.
for (let n = 0; n < filmPeriod; n++) {
  writeFileSync(join(frames, `${n}.png`), await sharp(drawing('film', n)).png().toBuffer())
}

/**
 * The filter counts repeats after the first pass, hence the minus one. The film has 30 × 12 = 360
 * frames, so the period has to divide 360 for a whole number.
 */
const loops = (seconds * rate) / filmPeriod - 1
// A key frame every 60 frames, or 5 seconds, matches the segment length, since a segment can only
// begin at one.
execFileSync('ffmpeg', [
  '-y',
  '-loglevel',
  'error',
  '-framerate',
  `${rate}`,
  '-i',
  join(frames, '%d.png'),
  '-vf',
  `loop=${loops}:${filmPeriod}:0`,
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
