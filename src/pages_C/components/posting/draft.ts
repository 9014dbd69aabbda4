import { isCode } from '@/common/lib/codes'
import { matches } from '@/common/lib/matches'
import { pick } from '@/common/lib/pick'
import { $H, isOk, RequestFailed } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import { myAccNo } from '@/components/community/gates'
import { queryPosts } from '@/components/community/posts'
import { toast, withLoading } from '@/platform/ui'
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
    /** From the draft box to the editor. */
    setDraft: Draft
    /** From the editor to the topic page. */
    setDraft1: { data: Draft; contentCategory: Topic[] }
  }
}

/** The editor, as the topic page keeps it in step. */
export interface EditorHost {
  setDraftId: (id: string) => void
  selectTopic: (topics: Topic[]) => void
  setFielUrlList: (covers: FileItem[]) => void
  setArticleLayout: (layout: number) => void
}

/** A page that lists the member's posts or drafts. */
export interface WorksHost {
  anewWriteList: () => unknown
}

export const joinTopics = (topics: readonly Topic[]) => topics.map(({ dictValue }) => dictValue).join()

export const writePictures = (pictures: readonly FileItem[]) =>
  pictures.length ? JSON.stringify(pictures.map((picture) => pick(picture, 'width', 'height', 'url'))) : ''

/** The member's own posts, to find out what came of a change whose answer was lost. */
const newestOwn = (status: string) =>
  rowsOf(queryPosts({ status, conAccNo: myAccNo(), pageNum: 1, pageSize: 100 }, { silent: true }))

export const isDraftGone = async (id: string) => (await newestOwn('0,1,2')).every((post) => !isCode(post.id, id))

/** What the server has made of a post: found afterwards, it comes with what was `sent` then. */
interface Saved {
  id: string
  sent?: Draft
}

/** Finds a post whose answer was lost. A new one has no key yet, and is told by what is written in it. */
async function findSaved(sent: Draft, since: string): Promise<Saved | undefined> {
  const written = pick(sent, 'createStyle', 'subTitle', 'content', 'thumbnail', 'contentCategory', 'videoUrl')
  const posts = await newestOwn(isCode(sent.status, 1) ? '1,2' : '0')
  const saved = posts.find((post) =>
    sent.id ? isCode(post.id, sent.id) : post.createdTime >= since && matches(post, written),
  )
  return saved && { id: saved.id, sent }
}

/** Saves a post and gives its id. The user is told the answer; a refusal ends the caller's work. */
export async function savePost(post: Draft): Promise<string> {
  const about = post.id ?? ''
  // A draft that has its key can be saved twice.
  const options = about && !post.status ? {} : { about, lookUp: (since: string) => findSaved(post, since) }
  const reply = await withLoading(() => $H.post<Saved | null>('/context/mobile/conInformation/save', post, options))
  const { id = about, sent = post } = reply.data ?? {}
  // The writer may have gone on writing since: that belongs into the same record.
  if (JSON.stringify(sent) !== JSON.stringify(post)) return savePost({ ...post, id })
  toast(reply.msg)
  if (!isOk(reply)) throw new RequestFailed(reply)
  return String(id)
}
