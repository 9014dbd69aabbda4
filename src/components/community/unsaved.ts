import { isCode } from '@/common/lib/codes'
import { wordsIn } from '@/platform/editor'
import { navigateTo, openPages } from '@/platform/pages'
import { readStored, store as keep } from '@/platform/phone/storage'
import { chooseAction } from '@/platform/ui/chooseAction'
import type { Post } from '@/records/community'
import { useStore } from '@/store'
import { postingGate } from './gates'
import { EDITOR, type postKinds } from './posts'

/** What the server has of a post in the making; with `since`, what was sent to it then and has had no answer. */
export interface SentPost {
  post: Partial<Post>
  since?: string
  /** Whether that would change the post. */
  isChange?: boolean
}

/** What someone is writing, or was when the app or their login ended. `type` is the editor's mode. */
type UnsavedPost = Partial<Post> & Pick<(typeof postKinds)[number], 'type'> & { sent?: SentPost }

declare module '@/platform/phone/storage' {
  interface StoredValues {
    /** By the writer's `registerUserId` and when the editor was opened; formerly by the writer alone. */
    unsavedPosts: Partial<Record<string, UnsavedPost>>
  }
}

/** Without a post, what was kept is forgotten. */
export const keepUnsaved = (editorKey: string, post?: UnsavedPost): void =>
  keep('unsavedPosts', { ...readStored('unsavedPosts'), [editorKey]: post })

/**
 * For a draft that was saved anew: what earlier editors have left unsaved of it becomes a post of its own, so that it neither
 * replaces the newer text nor gets lost.
 */
export function detachUnsaved(draftId: string): void {
  for (const [editorKey, post] of Object.entries(readStored('unsavedPosts') ?? {}))
    if (post && isCode(post.id, draftId)) keepUnsaved(editorKey, { ...post, id: '', sent: { post: {} } })
}

const LONGEST_NAME = 12

/** Its title, or else how it begins. */
function nameOf({ subTitle, content }: UnsavedPost): string {
  const words = [...(subTitle?.trim() || wordsIn(content ?? '').trim() || '无标题')]
  return words.length > LONGEST_NAME ? `${words.slice(0, LONGEST_NAME).join('')}…` : words.join('')
}

/**
 * Offers to go on with what isn't saved of a draft, or else with any post, the latest first. False when there is none, or
 * when the member chooses `otherwise`. Nothing is deleted here.
 */
export async function resumeUnsaved(on: 'stream' | 'home', otherwise: string, draftId?: string): Promise<boolean> {
  // An editor further down has one still, though a reload may not have set it up yet.
  if (openPages().some(({ route }) => route.path === EDITOR)) return false
  const writer = useStore().userInfo.user?.registerUserId ?? ''
  const unsaved = Object.entries(readStored('unsavedPosts') ?? {})
    .flatMap(([editorKey, post]) => (post && editorKey.split(' ')[0] === writer ? { ...post, editorKey } : []))
    .filter(({ id }) => !draftId || isCode(id, draftId))
    .reverse()
  if (!unsaved.length) return false

  const actions = [...unsaved.map((post) => `继续编辑“${nameOf(post)}”`), otherwise]
  const choice = await chooseAction(actions, '上次的内容尚未保存，是否继续编辑？')
  const post = unsaved[choice ?? -1]
  if (post && (await postingGate(on))) {
    const { type, id } = post
    const editor = await navigateTo(EDITOR, { type, draftId: id, resumes: true })
    editor.emit('setDraft', { sent: { post: { id } }, ...post })
  }
  return choice === undefined || post !== undefined
}
