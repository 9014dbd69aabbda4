import { pick } from '@/common/lib/pick'
import { $H, isOk, RequestFailed } from '@/common/lib/request'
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

/** Saves a post and gives its id. The user is told the answer; a refusal ends the caller's work. */
export async function savePost(post: Draft): Promise<string> {
  const reply = await withLoading(() => $H.post<{ id: string } | null>('/context/mobile/conInformation/save', post))
  toast(reply.msg)
  if (!isOk(reply)) throw new RequestFailed(reply)
  return String(reply.data?.id ?? post.id ?? '')
}
