import { shallowRef } from 'vue'
import { isCode } from '@/common/lib/codes'
import { matches } from '@/common/lib/matches'
import { pick } from '@/common/lib/pick'
import { $H, isOk, lateAnswer, RequestFailed, serverTime } from '@/common/lib/request'
import { newestOwn } from '@/components/community/posts'
import type { SentPost } from '@/components/community/unsaved'
import { toast, withLoading } from '@/platform/ui'
import type { Post } from '@/records/community'
import type { Envelope } from '@/records/envelope'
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
  setDraftId: (id: string) => void
  selectTopic: (topics: Topic[]) => void
  setFielUrlList: (covers: FileItem[]) => void
  setArticleLayout: (layout: number) => void
  forgetPost: () => void
}

/** Saves a post and gives its id. The user is told the answer; a refusal ends the caller's work. */
type SavePost = (post: Draft) => Promise<string>

/** A page that lists the member's posts or drafts. */
export interface WorksHost {
  anewWriteList: () => unknown
}

export const joinTopics = (topics: readonly Topic[]) => topics.map(({ dictValue }) => dictValue).join()

export const writePictures = (pictures: readonly FileItem[]) =>
  pictures.length ? JSON.stringify(pictures.map((picture) => pick(picture, 'width', 'height', 'url'))) : ''

interface Saved {
  id: string
}

const savePath = '/context/mobile/conInformation/save'

const written = ['subTitle', 'content', 'thumbnail', 'contentCategory', 'videoUrl'] as const

/** Whether a record holds all that was written of a post. One without a layout has the first. */
const holds = (record: Draft, post: Draft) =>
  matches(record, pick(post, ...written)) && isCode(record.articleLayout, 1) === isCode(post.articleLayout, 1)

/**
 * Finds what the server has made of a post. A new one has no key yet, and is told by what stands in it. One with a key
 * may have been published before it was mended, so all of it has to be there.
 */
async function findSaved(sent: Draft, since: string): Promise<Saved | undefined> {
  const marks = pick(sent, 'createStyle', 'subTitle', 'thumbnail', 'videoUrl')
  const posts = await newestOwn(sent.status ? '1,2' : '0')
  return posts.find((post) =>
    sent.id ? isCode(post.id, sent.id) && holds(post, sent) : post.createdTime >= since && matches(post, marks),
  )
}

/** Whether the server has all that was written. */
export const isSaved = ({ post, since }: SentPost, draft: Draft) => !since && holds(post, draft)

/**
 * For one editor and the topic pages over it, so that its post stays one record when an answer gets lost. `keep` stores
 * what was `sent`, since a reload may come before the answer.
 */
export function postSaver(sent = shallowRef<SentPost>({ post: {} }), keep = () => {}): SavePost {
  const remember = (now: SentPost) => {
    sent.value = now
    keep()
  }

  /** What has come of the last try. The writer may have gone on since: that belongs into the same record. */
  async function lastTry(next: Draft): Promise<Envelope<Saved> | undefined> {
    const { post, since } = sent.value
    const saved = since && (await lateAnswer(savePath, () => findSaved(post, since), since))
    if (!saved) return undefined
    remember({ post: { ...post, id: saved.id }, published: Boolean(post.status) })
    return post.status === next.status && holds(post, next) ? { code: 200, msg: '操作成功', data: saved } : undefined
  }

  async function send(post: Draft): Promise<Envelope<Saved | null>> {
    // A draft that has its key can be saved twice.
    if (post.id && !post.status) return $H.post(savePath, post)
    const before = sent.value
    remember({ ...before, post, since: before.since ?? serverTime() })
    const reply = await $H.post<Saved | null>(savePath, post, { lookUp: (since) => findSaved(post, since) })
    // An earlier try has been looked up in vain by now, so it is out of doubt too.
    if (!isOk(reply)) remember(before.since ? { ...before, post: pick(before.post, 'id'), since: undefined } : before)
    return reply
  }

  return async (post) => {
    const withKey = () => ({ ...post, id: sent.value.post.id ?? post.id ?? '' })
    const reply = await withLoading(async () => (await lastTry(post)) ?? (await send(withKey())))
    toast(reply.msg)
    if (!isOk(reply)) {
      // What is out may not be changed any more: the next try makes a new post.
      if (sent.value.published) remember({ post: { id: '' } })
      throw new RequestFailed(reply)
    }
    const id = String(reply.data?.id ?? withKey().id)
    remember({ post: { ...post, id } })
    return id
  }
}
