import { pick } from '@/common/lib/pick'
import type { Field } from '../fields'

export interface RowProps {
  field: Field
}

export interface RowEvents {
  change: [value: string]
  /** The value is chosen on a page of its own, which the form opens. */
  pick: []
}

/** What every row says of its field. */
export const caption = (field: Field) => pick(field, 'label', 'hint', 'required')
