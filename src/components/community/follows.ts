import { isCode } from '@/common/lib/codes'
import { $H, type RequestOptions } from '@/common/lib/request'
import type { Query } from '@/platform/pages'
import type { AccountDetail, FocusType, Post } from '@/records/community'
import { memberOrgCode, myAccNo } from './gates'
import { authorOf } from './posts'

/** An account as the member sees it: with its figures, and whether they follow it. */
export const readAccount = (conAccNo: string, query: Query, options: RequestOptions) =>
  $H.load<AccountDetail | null>(
    'post',
    '/context/mobile/conEntUserAcc/getDetailByAcc',
    { orgCode: memberOrgCode(query), conAccNo, myConAccNo: myAccNo() },
    options,
  )

/** A page that keeps the follow marks of its authors in step with what was done elsewhere. */
export interface FocusHost {
  setFocus: (conAccNo: string, focusType: FocusType) => void
}

export const followsAuthor = (post: Post) => Number(authorOf(post).mutualStatus) > 0

export function markFollowed(posts: readonly Post[], conAccNo: string, focusType: FocusType): void {
  for (const post of posts.filter((each) => isCode(authorOf(each).conAccNo, conAccNo)))
    post.conEntUserAcc = { ...post.conEntUserAcc, mutualStatus: Number(isCode(focusType, 1)) }
}
