/*
 * Computes the count-down as samples, one sine tone for each beat with silence between, and
 * encodes them as a mono MP3. The last beat ends at 1.89 seconds, just inside the buffer.
 */
import { writeFile } from 'node:fs/promises'
import { Mp3Encoder } from '@breezystack/lamejs'

const RATE = 22050
const SECONDS = 1.9

/** The beats of the count-down "1, 2, 3, ready!, GO!!": when, how high, how long. */
const beats = [
  [0, 660, 0.16],
  [0.45, 660, 0.16],
  [0.9, 660, 0.16],
  [1.35, 880, 0.1],
  [1.53, 1320, 0.36],
]

export async function buildSounds() {
  const samples = new Int16Array(RATE * SECONDS)
  for (const [start, pitch, length] of beats) {
    for (let i = 0; i < length * RATE; i++) {
      const time = i / RATE
      // Rises over the first 5 ms and fades over the last 50, because a tone cut off abruptly
      // clicks.
      const loudness = Math.min(time / 0.005, 1) * Math.min((length - time) / 0.05, 1)
      // The octave above adds a quarter, so the peak stays below 13000 × 1.25 = 16250, well within
      // 16 bits.
      const tone = Math.sin(2 * Math.PI * pitch * time) + 0.25 * Math.sin(4 * Math.PI * pitch * time)
      samples[Math.floor(start * RATE) + i] = 13000 * loudness * tone
    }
  }
  const encoder = new Mp3Encoder(1, RATE, 32)
  const mp3 = Buffer.concat([encoder.encodeBuffer(samples), encoder.flush()].map((part) => Buffer.from(part)))
  await writeFile(new URL('../public/static/downcount.mp3', import.meta.url), mp3)
  console.log(`count-down sound, ${mp3.length} bytes`)
}
