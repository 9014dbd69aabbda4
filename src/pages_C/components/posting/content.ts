import { picturesIn, type Contents } from '@/platform/editor'
import type { PostForm } from '@/records/community'
import type { FileItem } from '@/records/file'
import type { Mode } from './draft'

export type Video = Pick<PostForm, 'videoUrl' | 'videoWidth' | 'videoHeight' | 'videoTime'>
export const noVideo: Video = { videoUrl: '', videoWidth: '', videoHeight: '', videoTime: '' }

/** What stands in the editor. */
export interface Writing {
  /** An idea's text, or the title. */
  subTitle: string
  /** An idea's pictures, or the covers. */
  pictures: FileItem[]
  video: Video
  body: Contents
}

const LONGEST_BODY = 6000

const isEmpty = ({ html, text }: Contents) => !text.trim() && !picturesIn(html).length

export const isBlank = ({ subTitle, pictures, video, body }: Writing) =>
  !subTitle.trim() && !pictures.length && !video.videoUrl && isEmpty(body)

/** What keeps a post from being saved, in words for its writer. */
export function faultOf(mode: Mode, { subTitle, pictures, video, body }: Writing): string | undefined {
  if (mode === 'idea') return subTitle.trim() || pictures.length ? undefined : '请编辑文字或图片'
  if (mode === 'article' && isEmpty(body)) return '请输入正文内容'
  if (mode === 'article' && body.text.length > LONGEST_BODY) return '文章文本限制字数6000'
  if (!subTitle.trim()) return '请输入标题'
  return mode === 'shortVideo' && !video.videoUrl ? '请上传视频' : undefined
}

/** An article's body as it is kept: other readers of it bring no font size of their own. */
export const storedBody = (html: string) =>
  html.replace(/<(p|span)>/gi, (_, tag: string) => `<${tag.toLowerCase()} style='font-size: 16px'>`)
