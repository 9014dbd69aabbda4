import { getPermission } from '../phone/permission'
import { alert, toast } from '../ui'
import { keepFile } from './files'
import { chooseAction } from '../ui/chooseAction'

export type MediaSource = 'album' | 'camera'

/** A file that the user has just taken or chosen. */
export interface ChosenFile {
  path: string
  /** In bytes. */
  size: number
}

const permissions = { album: 'photoLibrary', camera: 'camera' } as const

/** Asks where a picture is to come from, and for the permission that this takes. */
export async function chooseSource(choices: [MediaSource, name: string][]): Promise<MediaSource | undefined> {
  const [source] = choices[(await chooseAction(choices.map(([, name]) => name))) ?? -1] ?? []
  return source && (await getPermission(permissions[source])) === 1 ? source : undefined
}

interface Chooser {
  accept: string
  multiple?: boolean
  /** Opens the camera, the one on this side of the phone. */
  capture?: 'environment' | 'user'
}

async function openChooser({ accept, multiple = false, capture }: Chooser): Promise<File[]> {
  // Browsers open a chooser only shortly after a tap, and the question for a permission may have taken longer. Older
  // iPhones can't tell, and only the camera's question takes any time.
  const isShortlyAfter = navigator.userActivation?.isActive ?? !capture
  if (!isShortlyAfter) await alert('请点击“继续”选择文件', { confirmText: '继续' })
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept
  input.multiple = multiple
  input.hidden = true
  if (capture) input.setAttribute('capture', capture)
  document.body.append(input)
  return new Promise((resolve) => {
    const settle = () => {
      input.remove()
      resolve([...(input.files ?? [])])
    }
    input.addEventListener('change', settle)
    input.addEventListener('cancel', settle)
    // WebKit takes a click for a tap only during the tap itself. Older browsers have nothing else.
    if (typeof input.showPicker === 'function') input.showPicker()
    else input.click()
  })
}

const keep = (file: File): ChosenFile => ({ path: keepFile(file, file.name), size: file.size })

/** Lets the user take one picture, or choose up to `most` from the album. Nothing chosen is an empty list. */
export async function choosePictures(source: MediaSource, most = 1): Promise<ChosenFile[]> {
  const camera = source === 'camera'
  const files = await openChooser({
    accept: 'image/*',
    multiple: !camera && most > 1,
    capture: camera ? 'environment' : undefined,
  })
  // The browser's album knows no maximum.
  if (files.length > most) await alert(`最多选择${most}张图片，已保留前${most}张`)
  return files.slice(0, most).map(keep)
}

interface VideoChoice {
  camera?: 'back' | 'front'
  /** Longest recording, in seconds. Videos from the album may be longer. */
  maxDuration?: number
}

/** Lets the user record a video or choose one from the album. */
export async function chooseVideo(
  source: MediaSource,
  { camera = 'back', maxDuration = Infinity }: VideoChoice = {},
): Promise<ChosenFile | undefined> {
  const sides = { back: 'environment', front: 'user' } as const
  const [file] = await openChooser({ accept: 'video/*', capture: source === 'camera' ? sides[camera] : undefined })
  if (!file) return undefined
  const video = keep(file)
  // The phone's own camera can't be stopped from here; a second more is the user's reaction.
  if (source === 'camera' && (await readDuration(video.path)) > maxDuration + 1) {
    toast(`拍摄的视频不能超过${maxDuration}秒`)
    return undefined
  }
  return video
}

/** In seconds; 0 when the browser can't tell. */
export function readDuration(path: string): Promise<number> {
  const video = document.createElement('video')
  video.preload = 'metadata'
  video.src = path
  return new Promise((resolve) => {
    video.addEventListener('loadedmetadata', () => resolve(Number.isFinite(video.duration) ? video.duration : 0))
    video.addEventListener('error', () => resolve(0))
  })
}
