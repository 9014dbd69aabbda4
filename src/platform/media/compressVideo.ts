import { keepFile, readFile } from './files'

const MP4 = 'video/mp4;codecs=avc1,mp4a.40.2'
/** A medium quality, in bits a second for each pixel of the frame. */
const BITS_PER_PIXEL = 2
/** A phone can't play and record more than this at once. */
const MOST_PIXELS = 1920 * 1088
/** Nobody is asked to wait longer. */
const MOST_SECONDS = 180
/** Playing that falls this many seconds behind leaves a still in the recording. */
const MOST_LAG = 2
const PATIENCE_MS = 5000

type Video = HTMLVideoElement & { captureStream?: () => MediaStream }

const newVideo = (): Video => Object.assign(document.createElement('video'), { muted: true, playsInline: true })

const soon = <T>(promise: Promise<T>) =>
  Promise.race([promise, new Promise<never>((_, reject) => setTimeout(reject, PATIENCE_MS))])

const next = (target: EventTarget, event: string) => new Promise((resolve) => target.addEventListener(event, resolve))

const load = (video: Video, src: string) =>
  soon(new Promise((onloadeddata, onerror) => Object.assign(video, { onloadeddata, onerror, src })))

/** Plays a video to its end. False when it stalls, or the user gives up or leaves the app. */
function playThrough(video: Video, signal: AbortSignal, onProgress: (secondsLeft: number) => void) {
  const start = performance.now()
  return new Promise<boolean>((resolve) => {
    const look = () => {
      const lag = (performance.now() - start) / 1000 - video.currentTime
      const broken = signal.aborted || document.hidden || lag > MOST_LAG
      if (!broken && !video.ended) return onProgress(Math.ceil(video.duration - video.currentTime))
      clearInterval(timer)
      resolve(!broken)
    }
    const timer = setInterval(look, 250)
    video.addEventListener('ended', look)
  })
}

const isSameFilm = (copy: Video, source: Video) =>
  copy.videoWidth === source.videoWidth &&
  copy.videoHeight === source.videoHeight &&
  copy.duration > source.duration - 0.5 &&
  copy.duration < source.duration + MOST_LAG

/**
 * Makes a smaller file of a video, in the same resolution. A browser can only record it anew while it plays, so this
 * takes as long as the video. Unless a whole, smaller copy comes of it, the answer is the video as it is.
 */
export async function compressVideo(
  path: string,
  signal: AbortSignal,
  onProgress: (secondsLeft: number) => void,
): Promise<string> {
  const source = newVideo()
  const copy = newVideo()
  if (!source.captureStream || !globalThis.MediaRecorder?.isTypeSupported(MP4)) return path
  const awake = navigator.wakeLock?.request().catch(() => undefined)
  let recorder: MediaRecorder | undefined
  try {
    const { size } = await readFile(path)
    await load(source, path)
    const pixels = source.videoWidth * source.videoHeight
    const videoBitsPerSecond = pixels * BITS_PER_PIXEL
    const gains = (videoBitsPerSecond * source.duration) / 8 < size * 0.8
    if (!pixels || pixels > MOST_PIXELS || source.duration > MOST_SECONDS || !gains) return path

    const stream = source.captureStream()
    const newRecorder = () => new MediaRecorder(stream, { mimeType: MP4, videoBitsPerSecond })

    // A browser's first recording is slow to begin and would miss the start of the film, so one is thrown away.
    recorder = newRecorder()
    recorder.start()
    await soon(Promise.all([next(recorder, 'start'), source.play()]))
    recorder.stop()
    source.pause()
    source.currentTime = 0
    await soon(next(source, 'seeked'))

    recorder = newRecorder()
    const recorded = new Promise<BlobEvent>((resolve) => recorder?.addEventListener('dataavailable', resolve))
    recorder.start()
    await soon(source.play())
    if (!(await playThrough(source, signal, onProgress))) return path
    recorder.stop()

    const { data } = await soon(recorded)
    await load(copy, URL.createObjectURL(data))
    return data.size < size && isSameFilm(copy, source) ? keepFile(data, 'video.mp4') : path
  } catch {
    return path
  } finally {
    recorder?.stop()
    void awake?.then((lock) => lock?.release())
    URL.revokeObjectURL(copy.src)
    for (const video of [source, copy]) {
      video.removeAttribute('src')
      video.load()
    }
  }
}
