/*
 * Checks which group, tab and order of days an event opens with, depending on its groups, its
 * state and the time.
 */
import { expect, it } from 'vitest'
import { ENTRANTS, openingOf, RESULTS, SCHEDULE } from './opening'

const event = (groups: number, status: string | number = '9', goodsScheHaveTeam?: number) => ({
  status,
  useEndTime: '2026-05-02 17:30:00',
  goodsAttrInfoList: Array.from({ length: groups }, (_, at) => ({ attrId: `A${at}`, goodsScheHaveTeam })),
})

// Without a wish the middle group opens: for 5 groups ceil(5 / 2) - 1 = 2, for 4 it is 1. An
// unknown id gives -1, which is raised to 0.
it.each([
  [1, undefined, 0],
  [4, undefined, 1],
  [5, undefined, 2],
  [5, 'A4', 4],
  [5, 'gone', 0],
])('of %i groups, asked for %s, opens the one at %i', (groups, attrId, at) => {
  expect(openingOf(event(groups), attrId).activeIndex).toBe(at)
})

// Only a 0 means that the draw is still open; a missing value counts as drawn.
it.each([
  ['5', 0, ENTRANTS],
  ['7', 1, ENTRANTS],
  [8, 1, SCHEDULE],
  ['8', undefined, SCHEDULE],
  ['8', 0, ENTRANTS],
  ['9', 1, RESULTS],
])('state %s with the draw at %s opens tab %i', (status, drawn, tab) => {
  expect(openingOf(event(1, status, drawn)).meunIndex).toBe(tab)
})

it('begins with the last day once the event is over for more than a week', () => {
  const weekLater = Date.parse('2026-05-09T17:30:00+08:00')
  // Exactly a week is not yet enough, one millisecond more is.
  expect([0, 1].map((ms) => openingOf(event(1), undefined, weekLater + ms).descending)).toEqual([false, true])
})
