import { pick } from '@/common/lib/pick'
import { navigateTo, openPages } from '@/platform/pages'
import { readStored, store as keep } from '@/platform/phone/storage'
import { askYesOrNo, withLoading } from '@/platform/ui'
import type { Post } from '@/records/community'
import { useStore } from '@/store'
import { postingGate } from './gates'
import { EDITOR, isGone, type postKinds } from './posts'

/** What was last sent to the server of a post in the making, and since when it has had no answer. */
export interface SentPost {
  post: Partial<Post>
  since?: string
  /** An earlier version of it is out already. */
  published?: boolean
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

const written = [
  'type',
  'createStyle',
  'subTitle',
  'content',
  'thumbnail',
  'contentCategory',
  'articleLayout',
  'videoUrl',
  'videoWidth',
  'videoHeight',
  'videoTime',
] as const

/**
 * Its draft may have been published or deleted since: then what was written becomes a new one. While the answer to its own
 * publication is still out, it may be a published one too.
 */
async function asItStands(post: UnsavedPost): Promise<UnsavedPost> {
  const { sent } = post
  const id = sent?.post.id ?? post.id
  if (!id) return post
  const gone = await withLoading(() => isGone(id, sent?.since ? '0,1,2' : '0').catch(() => false))
  return gone ? pick(post, ...written) : post
}

/** Offers to go on with such posts, the latest first. False when the member is to begin a new one. */
export async function resumeUnsaved(on: 'stream' | 'home'): Promise<boolean> {
  // An editor further down has one still, though a reload may not have set it up yet.
  if (openPages().some(({ route }) => route.path === EDITOR)) return false
  const writer = useStore().userInfo.user?.registerUserId ?? ''
  for (const [editorKey, post] of Object.entries(readStored('unsavedPosts') ?? {}).reverse()) {
    if (!post || editorKey.split(' ')[0] !== writer) continue
    const resumes = await askYesOrNo(post.subTitle ?? '', { title: '上次的内容尚未保存，是否继续编辑？' })
    if (resumes === undefined || (resumes && !(await postingGate(on)))) return true
    if (resumes) {
      const draft = await asItStands(post)
      const { type, id: draftId } = draft
      const editor = await navigateTo(EDITOR, { type, draftId, resumes })
      editor.emit('setDraft', { sent: { post: {} }, ...draft, editorKey })
      return true
    }
    keepUnsaved(editorKey)
  }
  return false
}
