/*
 * Lets the user pick pictures or a video, turns down what doesn't qualify, and uploads the rest.
 * Pictures are checked for size when picked and for their extension before the upload, so the two
 * steps can be used apart or together. A large video is compressed first. Choosing nothing gives
 * an empty list for pictures and undefined for a video.
 */
import { explainUploads } from '@/common/lib/explainCamera'
import { pcimgUrlData } from '@/common/lib/files'
import { uploadFile } from '@/common/lib/upload'
import { useTransfer } from '@/composables/transfer'
import {
  choosePictures,
  chooseSource,
  chooseVideo,
  readDuration,
  type ChosenFile,
  type MediaSource,
} from '@/platform/media'
import { compressVideo } from '@/platform/media/compressVideo'
import { useTimers } from '@/platform/pages'
import { showLoading, toast } from '@/platform/ui'
import type { FileItem } from '@/records/file'
import type { Video } from './content'

const MIB = 1024 * 1024
const LARGEST_PICTURE = 10 * MIB
const LARGEST_UNCOMPRESSED = 18 * MIB
const COMPRESSING = '压缩中,请稍等...'
const folder = { filedir: pcimgUrlData.content }

/**
 * Nothing is chosen unless `explainUploads` agrees first; callers treat undefined as a choice not
 * made.
 */
async function findSource() {
  if (!(await explainUploads())) return undefined
  return chooseSource([
    ['camera', '拍摄'],
    ['album', '从相册选择'],
  ])
}

/** Pictures and videos, from the phone to the file service. A failed upload is told, and ends the caller's work. */
export function useUploads() {
  const transfer = useTransfer()
  const { pause } = useTimers()

  /** Leaves the words in sight for a moment, since the next upload's mask takes their place. */
  async function turnDown(reason: string, ms = 800) {
    toast(reason)
    await pause(ms)
  }

  /** Up to `most` pictures that the user picks, without those that are too large. */
  async function pickPictures(most: number, from?: MediaSource): Promise<ChosenFile[]> {
    const source = from ?? (await findSource())
    const picked = source ? await choosePictures(source, most) : []
    const fitting = picked.filter(({ size }) => size <= LARGEST_PICTURE)
    if (fitting.length < picked.length) await turnDown('图片限制大小10mb', 500)
    return fitting
  }

  async function imgUploadObj(files: ChosenFile[]): Promise<FileItem[]> {
    // The test reads the end of the path, so a file without one of these extensions is dropped
    // whatever it holds.
    const accepted = files.filter(({ path }) => /\.(jpe?g|png|bmp|gif|image)$/i.test(path))
    if (accepted.length < files.length) await turnDown('只支持jpg、png、bmp、jpeg、gif、image格式的图片')
    if (!accepted.length) return []
    const together = accepted.length
    // One failed upload rejects the whole batch; otherwise the results keep the order of the
    // accepted files.
    const sent = await transfer((signal) =>
      Promise.all(accepted.map(({ path }) => uploadFile(path, folder, { signal, together }))),
    )
    return sent.map(({ width, height, domainurl }) => ({ width, height, url: domainurl }))
  }

  const addPictures = async (most: number, from?: MediaSource) => imgUploadObj(await pickPictures(most, from))

  const compressed = (path: string) =>
    transfer(async (signal) => {
      let endCount = () => {}
      const smaller = await compressVideo(path, signal, (secondsLeft) => {
        // The new countdown opens before the last one closes, so a mask stays up between two
        // ticks.
        const endLast = endCount
        endCount = showLoading(`${COMPRESSING}\n还需${secondsLeft}秒`)
        endLast()
      })
      endCount()
      // An aborted compression gives no path, which makes `addVideo` stop before uploading.
      return signal.aborted ? undefined : smaller
    }, COMPRESSING)

  async function addVideo(): Promise<Video | undefined> {
    const source = await findSource()
    const chosen = source && (await chooseVideo(source))
    // A video of exactly 18 MiB still goes as it is; only a larger one is compressed.
    const path = chosen && (chosen.size > LARGEST_UNCOMPRESSED ? await compressed(chosen.path) : chosen.path)
    if (!chosen || !path) return undefined
    const { domainurl, width, height, vlong } = await transfer((signal) => uploadFile(path, folder, { signal }))
    // A recording that was written piece by piece doesn't tell the file service its length.
    const seconds = vlong || Math.round(await readDuration(chosen.path))
    // A width, height or length of zero is stored as an empty text, the same as in `noVideo`.
    return { videoUrl: domainurl, videoWidth: width || '', videoHeight: height || '', videoTime: seconds || '' }
  }

  return { turnDown, pickPictures, imgUploadObj, addPictures, addVideo }
}
