/*
 * Applies each event type to a fresh two-item list and compares the whole list, so a change to the
 * wrong item fails too.
 */
import { expect, it } from 'vitest'
import { calCountCBList, type Counted, type CountEvent } from './counts'

/**
 * `sharesNumber` is text, so a share must give 2 and not "11"; uncollecting at 0 must stay at 0.
 */
const post: Counted = { id: 7, sharesNumber: '1', likeNumber: 2, likeStatus: 0, collectionNumber: 0, collectStatus: 1 }

it.each<[CountEvent['countType'], Partial<Counted>]>([
  [1, {}],
  [2, { sharesNumber: 2 }],
  [3, { likeNumber: 3, likeStatus: 1 }],
  [4, { likeNumber: 1, likeStatus: 0 }],
  [5, { collectionNumber: 1, collectStatus: 1 }],
  [6, { collectionNumber: 0, collectStatus: 0 }],
])('applies event %s to the item that it is about', (countType, changed) => {
  const list = [{ ...post, id: 8 }, { ...post }]
  calCountCBList({ id: '7', countType }, list)
  calCountCBList({ id: '9', countType }, list)
  expect(list).toEqual([
    { ...post, id: 8 },
    { ...post, ...changed },
  ])
})
