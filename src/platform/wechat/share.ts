import { readFile } from '../media/files'
import { fetchOver } from '../ui/overlay'
import { confirm, withLoading } from '../ui'

/** A friend or group, or the feed that all friends see. */
export type ShareScene = 'chat' | 'moments'

interface Described {
  title: string
  summary?: string
  /** Address of the cover. */
  picture?: string
  /** Opened by phones that can't open the rest. */
  webUrl: string
}

/** A card that opens a page of the organisation's mini-program. */
interface ProgramCard extends Described {
  kind: 'program'
  path: string
  program: { id: string; type: number }
}

interface LinkCard extends Described {
  kind: 'link'
}

interface SharedPicture {
  kind: 'picture'
  picture: string
  title?: string
  summary?: string
}

export type SharedContent = ProgramCard | LinkCard | SharedPicture

async function systemShare(content: SharedContent): Promise<ShareData> {
  const { title, summary: text } = content
  if (content.kind !== 'picture') return { title, text, url: content.webUrl }
  const files = await withLoading(() => readFile(content.picture)).then(
    (file) => [file],
    () => undefined,
  )
  return files && navigator.canShare({ files }) ? { title, text, files } : { title, text, url: content.picture }
}

async function shareBySystem(data: ShareData): Promise<boolean> {
  try {
    await navigator.share(data)
    return true
  } catch (error) {
    // The tap that asked may lie too far back for the browser, which then wants a new one.
    const tooLate = error instanceof DOMException && error.name === 'NotAllowedError'
    return tooLate && (await confirm('内容已准备好，现在分享吗？', { confirmText: '分享' })) && shareBySystem(data)
  }
}

/** Shares through WeChat. A browser can't choose the app or the scene, so it opens the phone's own share menu. */
export async function share(scene: ShareScene, content: SharedContent): Promise<boolean> {
  if ('share' in navigator) return shareBySystem(await systemShare(content))
  const note = scene === 'chat' ? '好友将收到以下内容，此处不会真正发送。' : '朋友圈将显示以下内容，此处不会真正发布。'
  const answers = { sent: '发送', cancelled: '取消' }
  return (await fetchOver<keyof typeof answers>(() => import('./StandIn.vue'), { note, answers, content })) === 'sent'
}
