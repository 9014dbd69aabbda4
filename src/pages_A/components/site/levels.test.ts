/*
 * Checks which level groups a site may still add and which one is preselected, with held groups
 * given as a comma-separated string.
 */
import { expect, test } from 'vitest'
import { sortGroups } from './levels'

const groups = ['1', '2', '3'].map((value1) => ({ value1, paramName: value1 }))

// In the fourth row group 2 is already held, so the preset moves to 3; in the fifth nothing can be
// added, so it returns to 2.
test.each([
  { holds: '2', appliedFor: '', addable: '1,3', preset: '1' },
  { holds: '1,2', appliedFor: '', addable: '3', preset: '3' },
  { holds: '1', appliedFor: '3', addable: '2,3', preset: '3' },
  { holds: '1,2', appliedFor: '2', addable: '3', preset: '3' },
  { holds: '1,2,3', appliedFor: '2', addable: '', preset: '2' },
  { holds: '1,2,3', appliedFor: '', addable: '', preset: '' },
])(
  'a site that holds $holds and has applied for $appliedFor may add $addable',
  ({ holds, appliedFor, addable, preset }) => {
    const sorted = sortGroups(groups, holds, appliedFor)
    expect(sorted.addable.map(({ value1 }) => value1).join()).toBe(addable)
    expect(sorted.preset).toBe(preset)
  },
)
