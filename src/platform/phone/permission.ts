import { platform } from './system'
import { alert, confirm, toast } from '../ui'

const names = {
  location: '定位权限',
  camera: '摄像头权限',
  photoLibrary: '读取相册权限',
  photoWrite: '写入相册权限',
  record: '麦克风权限',
  phone: '拨打电话权限',
} as const

type Permission = keyof typeof names

/** 1 granted, 0 refused this time, -1 refused until the user changes the settings. */
type PermissionAnswer = 1 | 0 | -1

const queryNames = { location: 'geolocation', camera: 'camera', record: 'microphone' } as const

const isAskable = (key: Permission): key is keyof typeof queryNames => key in queryNames

async function readState(key: Permission): Promise<PermissionState> {
  // Albums and the dialler open their own chooser, which is the user's consent.
  if (!isAskable(key)) return 'granted'
  try {
    // Not every browser knows every name; the request itself then tells.
    return (await navigator.permissions.query({ name: queryNames[key] })).state
  } catch {
    return 'prompt'
  }
}

const ask: Record<keyof typeof queryNames, () => Promise<void>> = {
  location: () =>
    new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(
        () => resolve(),
        // Only a refusal counts: a phone that can't find itself has still been allowed to try.
        (error) => (error.code === error.PERMISSION_DENIED ? reject(error) : resolve()),
        { timeout: 10_000, maximumAge: Infinity },
      )
    }),
  camera: () => tryDevice({ video: true }),
  record: () => tryDevice({ audio: true }),
}

async function tryDevice(wish: MediaStreamConstraints) {
  const stream = await navigator.mediaDevices.getUserMedia(wish)
  stream.getTracks().forEach((track) => track.stop())
}

async function request(key: Permission): Promise<PermissionAnswer> {
  const state = await readState(key)
  if (state === 'granted' || !isAskable(key)) return 1
  if (state === 'denied') return -1
  return ask[key]().then(
    () => 1,
    async () => ((await readState(key)) === 'denied' ? -1 : 0),
  )
}

/** Whether a permission is there already. Asks nothing and shows nothing. */
export const hasPermission = async (key: Permission): Promise<boolean> => (await readState(key)) === 'granted'

/** Whether the user has refused it for good, so that asking would be in vain. */
export const isRefused = async (key: Permission): Promise<boolean> => (await readState(key)) === 'denied'

/** Asks for a permission and tells the user what to do after a refusal, unless the caller does (`silent`). */
export async function getPermission(key: Permission, silent = false): Promise<PermissionAnswer> {
  const answer = await request(key)
  if (silent) return answer
  if (answer === 0) toast(`获取${names[key]}权限失败`)
  if (answer === -1) void offerSettings(names[key])
  return answer
}

async function offerSettings(name: string) {
  if (await confirm('是否进入权限管理，调整授权？', { title: `您已拒绝获取${name}权限` })) {
    // A page can't open the browser's settings, so it says where they are.
    await alert('请点击浏览器地址栏左侧的图标，在网站设置中允许使用该权限，然后重试。')
  } else toast('已取消授权')
}

/** Explains what a permission is for before the system asks. True when the caller may go on. */
export async function explainPermission(keys: Permission[], title: string, message: string): Promise<boolean> {
  // iPhones give the reason in their own question.
  if (platform === 'ios') return true
  const granted = await Promise.all(keys.map(hasPermission))
  return granted.every(Boolean) || confirm(message, { title, confirmText: '去使用' })
}
