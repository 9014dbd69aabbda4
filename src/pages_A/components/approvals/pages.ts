/** How the routes of a kind's two pages end. */
export type PageName =
  | 'addCoach'
  | 'addToSite'
  | 'addChannel'
  | 'Trade'
  | 'unitCont'
  | 'unitComment'
  | 'Reply'
  | 'addSite'
  | 'appendLevel'
  | 'addChallenge'
  | 'refund'
  | 'Match'
  | 'youthGame'

export const pendingPage = (name: PageName | 'list') => `/pages_A/vivew/taskManage/taskUnfinish/taskUnfinish${name}`

export const finishedPage = (name: PageName) => `/pages_A/vivew/taskManage/taskFinish/taskFinish${name}`

/** The finished pages of sites and refunds are opened with a row, all others with its key. */
export const finishedQuery = (name: PageName, row: { id: string }) =>
  name === 'addSite' || name === 'refund' ? { data: row } : { id: row.id }

/** What the pending list offers to the page above it. */
export interface TaskHost {
  searchData(): unknown
}
