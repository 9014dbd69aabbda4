import { isCode } from '@/common/lib/codes'
import type { FocusType, Post } from '@/records/community'
import { authorOf } from './posts'

/** A page that keeps the follow marks of its authors in step with what was done elsewhere. */
export interface FocusHost {
  setFocus: (conAccNo: string, focusType: FocusType) => void
}

export const followsAuthor = (post: Post) => Number(authorOf(post).mutualStatus) > 0

export function markFollowed(posts: readonly Post[], conAccNo: string, focusType: FocusType): void {
  for (const post of posts.filter((each) => isCode(authorOf(each).conAccNo, conAccNo)))
    post.conEntUserAcc = { ...post.conEntUserAcc, mutualStatus: Number(isCode(focusType, 1)) }
}
