import { isCode } from '@/common/lib/codes'
import { readAddresses, urlSplicing } from '@/common/lib/files'
import { isWebAddress, openRoute } from '@/common/lib/open'
import { withQuery } from '@/common/lib/query'
import { report } from '@/common/lib/report'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { rowsOf } from '@/common/lib/rows'
import { $throTtle } from '@/common/lib/throttle'
import { navigateTo } from '@/platform/pages'
import type { Author, Post, PostQuery } from '@/records/community'
import { isMine, myAccNo } from './gates'

type PostFilter = Omit<PostQuery, 'orgCode' | 'currentConAccNo'> & Partial<Pick<PostQuery, 'orgCode'>>

export const queryPosts = (query: PostFilter, options?: RequestOptions) =>
  $H.post<Post[]>(
    '/context/mobile/conInformation/queryConInfoListOfMobile',
    { orgCode: common.orgCode, currentConAccNo: myAccNo(), ...query },
    options,
  )

/** Finds one of the member's own posts, drafts among them, as the server has it now. */
export async function findOwn(isIt: (post: Post) => boolean): Promise<Post | undefined> {
  for (let pageNum = 1; ; pageNum++) {
    const query = { status: '0,1,2', conAccNo: myAccNo(), pageNum, pageSize: 100 }
    const list = queryPosts(query, { silent: true })
    const found = (await rowsOf(list)).find(isIt)
    const { totalCount } = await list
    if (found || pageNum * query.pageSize >= Number(totalCount ?? 0)) return found
  }
}

/** One of them by its key: undefined once it was deleted. */
export const findById = (id: string) => findOwn((post) => isCode(post.id, id))

/** Deletes a post or a draft, and tells the user the answer. */
export async function deletePost(id: string): Promise<void> {
  const lookUp = async () => !(await findById(id))
  await report($H.get(`/context/mobile/conInformation/delete/${encodeURIComponent(id)}`, {}, { lookUp }))
}

export const readPost = (id: string | undefined, options?: RequestOptions) =>
  $H.load<Post | null>(
    'post',
    '/context/mobile/conInformation/detail',
    { id, orgCode: common.orgCode, currentConAccNo: myAccNo() },
    options,
  )

/** The author's account, also of a record that has only its number. */
export const authorOf = (post: Post): Partial<Author> & { conAccNo: string } => ({
  ...post.conEntUserAcc,
  conAccNo: post.conEntUserAcc?.conAccNo || post.conAccNo,
})

/** Waiting for approval or refused: only its author reads it. */
export const isWithheld = ({ auditStatus }: Post) => isCode(auditStatus, 0, 3)

export const nameOf = ({ userNickName, conAccNo }: Partial<Author>) => userNickName || conAccNo || ''

export const picturesOf = ({ thumbnail }: Pick<Post, 'thumbnail'>) => readAddresses(thumbnail)

/** The first picture in this rendition, or else a film's first frame. */
export const coverOf = (post: Pick<Post, 'thumbnail' | 'videoUrl'>, rendition: string) =>
  urlSplicing(picturesOf(post)[0], rendition) || urlSplicing(post.videoUrl, '?type=3')

/** Which videos follow the one that is opened. */
export interface Reel {
  status?: string
  conAccNo?: string
}

/** The app's page of a post. */
export const pageOfPost = ({ id, createStyle }: Pick<Post, 'id' | 'createStyle'>, reel?: Reel) =>
  isCode(createStyle, 3)
    ? withQuery('/pages_C/vivew/videoInfo/videoInfo', { id, ...reel })
    : withQuery('/pages_C/vivew/realTime/realTime', { type: isCode(createStyle, 1) ? 'idea' : 'article', id })

export const openPost = $throTtle(
  (post: Pick<Post, 'id' | 'createStyle' | 'contentIsUrl' | 'contentUrl'>, reel?: Reel) => {
    const { createStyle, contentIsUrl, contentUrl } = post
    const isElsewhere = !isCode(createStyle, 3) && isCode(contentIsUrl, 1) && isWebAddress(contentUrl ?? '')
    return isElsewhere ? openRoute(contentUrl) : navigateTo(pageOfPost(post, reel))
  },
)

export const openHome = (conAccNo: string) =>
  isMine(conAccNo)
    ? navigateTo('/pages_C/vivew/myHomePages/personIndex')
    : navigateTo('/pages_C/vivew/myHomePages/othersIndex', { conAccNo })

/** What a member can write; `type` is the editor's mode. */
export const postKinds = [
  { type: 'article', name: '写文章', icon: 'edit' },
  { type: 'idea', name: '发想法', icon: 'picture' },
  { type: 'shortVideo', name: '短视频', icon: 'video' },
] as const

export const EDITOR = '/pages_C/vivew/submitIdea/submitIdea'

export const openEditor = (type: (typeof postKinds)[number]['type']) => navigateTo(EDITOR, { type })
