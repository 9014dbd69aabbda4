/*
 * Checks what is posted when a large video is chosen in the editor. `largeFilm` records a short
 * film in the page and pads it, `post` sends it through the editor, and the saved address is then
 * fetched to measure the result. Undisturbed, the video must come out small and complete; when its
 * compression is disturbed, the file must be posted unchanged.
 */
import { writeFile } from 'node:fs/promises'
import type { Post } from '@/records/community'
import type { App } from './support/app'
import { choose } from './support/files'
import { sent } from './support/forms'
import { newMember } from './support/people'
import { expect, test } from './test'

const LARGE = 18 * 1024 * 1024 + 1
const SECONDS = 4

/** Records a moving picture with a tone. An empty box at its end makes the file large. */
async function largeFilm(app: App) {
  const bytes = await app.page.evaluate(async (seconds) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 160, height: 240 })
    // A canvas stream only gets a frame when something is drawn, so a line is drawn every 40 ms.
    const drawing = setInterval(() => canvas.getContext('2d')!.fillRect(0, Math.random() * 240, 160, 1), 40)
    const sound = new AudioContext()
    const tone = sound.createOscillator()
    const output = sound.createMediaStreamDestination()
    tone.connect(output)
    tone.start()
    output.stream.addTrack(canvas.captureStream().getTracks()[0]!)
    // `post` has already replaced this class in the page, so the film is recorded as MP4, which
    // the padding below relies on.
    const recorder = new MediaRecorder(output.stream)
    recorder.onstart = () => setTimeout(() => recorder.stop(), seconds * 1000)
    recorder.start()
    const { data } = await new Promise<BlobEvent>((resolve) => (recorder.ondataavailable = resolve))
    clearInterval(drawing)
    return [...new Uint8Array(await data.arrayBuffer())]
  }, SECONDS)
  const buffer = Buffer.concat([Buffer.from(bytes)], LARGE)
  // An MP4 box starts with its length in four bytes, then its type. After 400,000 recorded bytes,
  // the length at that offset is 18,474,369 and reaches exactly to the end of the file.
  buffer.writeUInt32BE(LARGE - bytes.length, bytes.length)
  buffer.write('free', bytes.length + 4)
  const path = test.info().outputPath('game.mp4')
  await writeFile(path, buffer)
  return path
}

/** Chooses a large film in the editor, lets `meanwhile` happen to its compression, and describes what is posted. */
async function post(app: App, meanwhile?: () => void) {
  // This browser has no AAC encoder, so Opus stands in for it.
  await app.page.addInitScript(() => {
    window.MediaRecorder = class extends MediaRecorder {
      static override isTypeSupported = () => true
      constructor(stream: MediaStream, options?: MediaRecorderOptions) {
        // Comes after the spread, so it overrides the type that the app asks for.
        super(stream, { ...options, mimeType: 'video/mp4;codecs=avc1,opus' })
        addEventListener('recorder-fails', () => this.stop())
      }
    }
    const { play } = HTMLMediaElement.prototype
    HTMLMediaElement.prototype.play = function () {
      addEventListener('player-stalls', () => this.pause())
      return play.call(this)
    }
  })
  const editor = { at: '/pages_C/vivew/submitIdea/submitIdea', query: { type: 'shortVideo' } }
  await app.start({ as: newMember(), stored: { uploadsExplained: true }, ...editor })
  await app.top.getByPlaceholder('请输入标题').click()
  await app.page.keyboard.insertText('全场集锦')
  await choose(app, app.top.getByRole('button', { name: '添加视频' }), '从相册选择', await largeFilm(app))
  // The trouble must strike while compression is running, so this waits for the countdown.
  await expect(app.page.getByText(/压缩中,请稍等...\s还需[2-5]秒/)).toBeVisible()
  if (meanwhile) await app.page.evaluate(meanwhile)
  await app.top.getByRole('button', { name: '播放视频' }).waitFor()
  const saved = sent(app, '/context/mobile/conInformation/save')
  await app.tap('存草稿')
  const { videoUrl }: Post = await saved
  return app.page.evaluate(async (address) => {
    const bytes = await (await fetch(address)).arrayBuffer()
    // Read before decoding, which detaches the buffer and leaves its length at 0.
    const size = bytes.byteLength
    const sound = await new AudioContext().decodeAudioData(bytes)
    return { size, seconds: sound.duration, audible: sound.getChannelData(0).some((level) => level > 0.5) }
  }, videoUrl)
}

test.slow()

test('a large video is posted smaller, whole and with its sound', async ({ app }) => {
  const { size, seconds, audible } = await post(app)
  expect(size).toBeLessThan(LARGE / 10)
  // Half a second of tolerance: a film under 3.5 seconds was cut short.
  expect(seconds).toBeGreaterThan(SECONDS - 0.5)
  expect(audible).toBe(true)
})

// These functions run in the page, so they can't use variables of this file.
for (const [trouble, meanwhile] of Object.entries<() => void>({
  'playing stalls': () => dispatchEvent(new Event('player-stalls')),
  'the recording breaks off': () => dispatchEvent(new Event('recorder-fails')),
  'the user leaves the app': () => void Object.defineProperty(document, 'hidden', { value: true }),
}))
  test(`it is posted as it is when ${trouble}`, async ({ app }) => {
    expect(await post(app, meanwhile)).toMatchObject({ size: LARGE })
  })
