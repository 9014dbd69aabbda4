import type { SysParam } from '@/records/params'

export type ReviewTag = Pick<SysParam, 'paramName' | 'value1'>

/** What the buyer has said of one line so far. */
export interface Draft {
  text: string
  tags: ReviewTag[]
  /** In the form of `commentPicUrl`. */
  pictures: string
  anonymous: boolean
}

export const LONGEST_TEXT = 50

const written = ({ paramName }: ReviewTag) => `${paramName} `

/** Chooses a tag or takes it back. The chosen names stand before what was typed, if there is room for both. */
export function selectTag(draft: Draft, tag: ReviewTag, offered: readonly ReviewTag[]): Draft {
  const typed = draft.tags.reduce((text, each) => text.replace(written(each), ''), draft.text)
  const tags = offered.filter((each) => draft.tags.includes(each) !== (each === tag))
  const text = tags.map(written).join('') + typed
  return { ...draft, tags, text: [...text].length > LONGEST_TEXT ? typed : text }
}
