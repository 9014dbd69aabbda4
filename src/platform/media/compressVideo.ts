import { keepFile, readFile } from './files'

const MP4 = 'video/mp4;codecs=avc1,mp4a.40.2'
/** A medium quality, in bits a second for each pixel of the frame. */
const BITS_PER_PIXEL = 2

/**
 * Makes a smaller file of a video, in the same resolution. A browser can only record it anew while it plays, so this
 * takes as long as the video. Where it can't do that, or nothing would be gained, the video stays as it is.
 */
export async function compressVideo(path: string, signal: AbortSignal): Promise<string> {
  const video: HTMLVideoElement & { captureStream?: () => MediaStream } = document.createElement('video')
  if (!video.captureStream || !MediaRecorder.isTypeSupported(MP4)) return path
  const until = (event: string) =>
    new Promise<boolean>((resolve) => {
      video.addEventListener(event, () => resolve(true))
      video.addEventListener('error', () => resolve(false))
      signal.addEventListener('abort', () => resolve(false))
    })

  const { size } = await readFile(path)
  Object.assign(video, { muted: true, playsInline: true, src: path })
  try {
    if (!(await until('loadeddata'))) return path
    const videoBitsPerSecond = video.videoWidth * video.videoHeight * BITS_PER_PIXEL
    if (!videoBitsPerSecond || (videoBitsPerSecond * video.duration) / 8 > size * 0.8) return path

    const recorder = new MediaRecorder(video.captureStream(), { mimeType: MP4, videoBitsPerSecond })
    const recorded = new Promise<Blob>((resolve) =>
      recorder.addEventListener('dataavailable', ({ data }) => resolve(data)),
    )
    let broken = false
    recorder.addEventListener('error', () => (broken = true))
    const ended = until('ended')
    recorder.start()
    await video.play()
    const whole = await ended
    recorder.stop()
    const smaller = await recorded
    return whole && !broken && smaller.size && smaller.size < size ? keepFile(smaller, 'video.mp4') : path
  } finally {
    video.removeAttribute('src')
    video.load()
  }
}
