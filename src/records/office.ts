interface MenuMeta {
  title: string
  /** Of a task type: the caption of its tab. */
  shortTitle?: string
  /** What the user may do there. */
  permissions?: string[] | null
  /** Of an entry, who may open it: "1" the organisation, "2" a site, "3" any account, "4" either by user type. */
  forUserType?: '1' | '2' | '3' | '4'
}

/**
 * A group of the office menu, an entry, or a task type below an approval entry. For reviewers the first group holds
 * the pending entry, then the finished one.
 */
export interface MenuNode {
  /** Of a task type: its code (`applyCate`). */
  path: string
  /** Route of the page that an entry opens. */
  component?: string | null
  /** The entry's own code. */
  permission?: string
  imgUrl?: string
  meta: MenuMeta
  children?: MenuNode[] | null
}
