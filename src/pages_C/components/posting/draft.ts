import type { ShallowRef } from 'vue'
import { isCode } from '@/common/lib/codes'
import { matches } from '@/common/lib/matches'
import { pick } from '@/common/lib/pick'
import { $H, EARLIER_STANDS, isOk, lateAnswer, RequestFailed, serverTime } from '@/common/lib/request'
import { deletePost, findById, findOwn } from '@/components/community/posts'
import { detachUnsaved, type SentPost } from '@/components/community/unsaved'
import { alert, toast, withLoading } from '@/platform/ui'
import type { Post } from '@/records/community'
import type { FileItem } from '@/records/file'

export const createStyleSet = { idea: '1', article: '2', shortVideo: '3' } as const
export type Mode = keyof typeof createStyleSet
export const modes = ['idea', 'article', 'shortVideo'] as const

/** A post in the making. What the pages don't set goes back to the server as it came. */
export type Draft = Partial<Post> & { type?: Mode; createdBy?: string }

export interface Topic {
  dictValue: string
  dictName: string
}

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** From the draft box to the editor. Where nothing else was `sent`, the server has it as it is. */
    setDraft: Draft & { sent?: SentPost; editorKey?: string }
    /** From the editor to the topic page. */
    setDraft1: { data: Draft; contentCategory: Topic[] }
  }
}

/** The editor, as the topic page keeps it in step. */
export interface EditorHost {
  savePost: SavePost
  selectTopic: (topics: Topic[]) => void
  setFielUrlList: (covers: FileItem[]) => void
  setArticleLayout: (layout: number) => void
  forgetPost: () => void
}

/** Saves a post and gives it as the server has it. The user is told the answer; a refusal ends the caller's work. */
type SavePost = (post: Draft) => Promise<Draft>

/** A page that lists the member's posts or drafts. */
export interface WorksHost {
  anewWriteList: () => unknown
}

export const joinTopics = (topics: readonly Topic[]) => topics.map(({ dictValue }) => dictValue).join()

export const writePictures = (pictures: readonly FileItem[]) =>
  pictures.length ? JSON.stringify(pictures.map((picture) => pick(picture, 'width', 'height', 'url'))) : ''

const savePath = '/context/mobile/conInformation/save'
const PUBLISHED = '该内容已发布'

const compared = ['createStyle', 'subTitle', 'content', 'thumbnail', 'contentCategory', 'videoUrl'] as const

/** Whether a record holds all that was written of a post. One without a layout has the first. */
const holds = (record: Draft, post: Draft) =>
  matches(record, pick(post, ...compared)) && isCode(record.articleLayout, 1) === isCode(post.articleLayout, 1)

/** Published by its author, whatever the reviewers say. It can't be changed any more. */
export const isPublished = ({ status }: Draft) => isCode(status, 1, 2)

/** The key of the draft that the next save goes to. Without one it makes a new post. */
export const draftKey = ({ post, since }: SentPost) => (isPublished(post) && !since ? '' : String(post.id ?? ''))

/** Whether the server has all that was written. */
export const isSaved = ({ post, since }: SentPost, draft: Draft) => !since && holds(post, draft)

/** Finds what has come of a save. A new post has no key yet, and is told by all that stands in it. */
const findSaved = (post: Draft, since: string) =>
  findOwn(
    (record) =>
      isPublished(record) === isPublished(post) &&
      holds(record, post) &&
      (post.id ? isCode(record.id, post.id) : record.createdTime >= since),
  )

/** Deletes a draft, but not the post that it has become on another phone. */
export async function deleteDraft(id: string): Promise<void> {
  const record = await findById(id).catch(() => undefined)
  if (record && isPublished(record)) toast(PUBLISHED)
  else await deletePost(id)
}

/** A new post takes over nothing that the server has made of an older one. */
const asNew = (post: Draft): Draft => ({
  ...pick(post, ...compared, 'title', 'articleLayout', 'videoWidth', 'videoHeight', 'videoTime', 'contentIsUrl'),
  ...pick(post, 'orgCode', 'conAccNo', 'createdBy', 'status', 'type'),
  id: '',
})

/**
 * For one editor and the topic pages over it, so that its post stays one record when an answer gets lost. `keep` stores
 * what was `sent`, since a reload may come before the answer.
 */
export function postSaver(sent: ShallowRef<SentPost>, keep: () => unknown): SavePost {
  const remember = (post: Draft, since?: string, isChange?: boolean) => {
    sent.value = { post, since, isChange }
    keep()
  }

  /** Looks up a try without an answer. What was written since goes to the same draft, but not to a published post. */
  async function hearOfLast(next: Draft) {
    const { post, since } = sent.value
    if (!since) return
    const saved = await lateAnswer(savePath, () => findSaved(post, since), since)
    remember(saved ?? { id: post.id })
    if (!saved || !isPublished(saved) || holds(saved, next)) return
    await alert(EARLIER_STANDS)
    throw new RequestFailed()
  }

  /** Whether the draft was published or deleted on another phone. What was written is a new post then. */
  async function endedElsewhere(id: string) {
    const record = await withLoading(() => findById(id))
    if (record && !isPublished(record)) return false
    remember(record ?? {})
    return true
  }

  return async function save(post) {
    const isChange = sent.value.isChange || isPublished(post) || !holds(sent.value.post, post)
    await hearOfLast(post)
    const known = sent.value.post
    if (isPublished(known) && holds(known, post)) {
      toast(PUBLISHED)
      return known
    }

    const id = draftKey(sent.value)
    const next = id ? { ...post, id } : asNew(post)
    const since = serverTime()
    remember(next, since, isChange)
    // The last try has been looked up, so this one stands for itself.
    const options = { lookUp: () => findSaved(next, since), about: since }
    const reply = await withLoading(() => $H.post<Pick<Post, 'id'> | null>(savePath, next, options))
    if (isOk(reply)) {
      toast(reply.msg)
      const saved = { ...next, id: String(reply.data?.id ?? id) }
      // A draft that was only looked at goes back as it came, and keeps what is unsaved of it.
      if (isChange) detachUnsaved(saved.id)
      remember(saved)
      return saved
    }

    remember(known)
    if (id && (await endedElsewhere(id).catch(() => false))) return save(post)
    toast(reply.msg)
    throw new RequestFailed(reply)
  }
}
