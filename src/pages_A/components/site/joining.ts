/** By `applyType`. */
export const applyTypeNames: Partial<Record<string, string>> = { 0: '解绑申请', 1: '加入站点申请' }

/** What the list of affiliated sites offers to the form above it. */
export interface AffiliationsHost {
  getToSiteList(): unknown
}
