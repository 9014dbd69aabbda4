import { isCode } from '@/common/lib/codes'
import { matches } from '@/common/lib/matches'
import { pick } from '@/common/lib/pick'
import { $H, isOk, RequestFailed } from '@/common/lib/request'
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
async function newestOwn(status: string): Promise<Post[]> {
  const reply = await queryPosts({ status, conAccNo: myAccNo(), pageNum: 1, pageSize: 100 }, { silent: true })
  if (!isOk(reply)) throw new RequestFailed(reply)
  return reply.data ?? []
}

export const isDraftGone = async (id: string) => (await newestOwn('0')).every((draft) => !isCode(draft.id, id))

const savePath = '/context/mobile/conInformation/save'

/** What the open editor has sent while its post had no key. */
let firstDrafts: Draft[] = []
export const forgetFirstDrafts = () => void (firstDrafts = [])

/** Finds what became of a post whose answer was lost. A new one has no key yet, and is told by what is written in it. */
async function findSaved(post: Draft, since: string): Promise<{ id: string } | undefined> {
  const isSent = (sent: Draft) => (stored: Post) =>
    matches(stored, pick(sent, 'createStyle', 'subTitle', 'content', 'thumbnail', 'contentCategory', 'videoUrl')) &&
    (sent.id ? isCode(stored.id, sent.id) : stored.createdTime >= since)
  const drafts = await newestOwn('0')
  const saved = (isCode(post.status, 1) ? await newestOwn('1,2') : drafts).find(isSent(post))
  if (saved || post.id) return saved
  // The writer may have gone on writing since: that belongs into the same draft.
  const first = drafts.find((draft) => firstDrafts.some((sent) => isSent(sent)(draft)))
  return first && $H.load<{ id: string }>('post', savePath, { ...post, id: first.id }, { silent: true })
}

/** Saves a post and gives its id. The user is told the answer; a refusal ends the caller's work. */
export async function savePost(post: Draft): Promise<string> {
  if (!post.id && !post.status) firstDrafts.push(post)
  const lookUp = (since: string) => findSaved(post, since)
  const reply = await withLoading(() => $H.post<{ id: string } | null>(savePath, post, { lookUp }))
  toast(reply.msg)
  if (!isOk(reply)) throw new RequestFailed(reply)
  return String(reply.data?.id ?? post.id ?? '')
}
