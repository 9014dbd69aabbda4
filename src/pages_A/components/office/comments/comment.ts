/** The list beneath a comment's page. */
export interface CommentList {
  resetPage: () => unknown
  /** For a decision that somebody else may have taken. */
  refresh: () => unknown
}

export const commentPath = '/koru/mobile/classComment/detail'
