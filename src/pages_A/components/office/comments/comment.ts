/** The list beneath a comment's page. */
export interface CommentList {
  resetPage: () => unknown
}

export const commentPath = '/koru/mobile/classComment/detail'
