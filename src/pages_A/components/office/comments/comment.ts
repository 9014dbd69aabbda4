/** The list beneath a comment's page. */
export interface CommentList {
  resetPage: () => unknown
}

export const commentPath = (id: string) => `/koru/mobile/classComment/detail/${encodeURIComponent(id)}`
