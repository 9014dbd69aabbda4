/*
 * Checks which button pairs a user gets from the rights of a kind, the state of the application
 * and the codes in the menu.
 */
import { expect, test } from 'vitest'
import { grantedPairs, type Rights } from './rights'

const one: Rights = { nodes: ['a'], last: 'last' }
/**
 * Node 'a' counts in state 0 and 'b' in state 1; either 'site' or 'org' grants the first step.
 */
const two: Rights = { nodes: ['a', 'b'], first: ['site', 'org'], last: 'last' }

// The menu is written as node path to codes. The last column joins the `pass` values of the
// granted pairs: '1,2' is both steps, '' no buttons.
test.each<[string, Rights, string | number | null, Record<string, string[] | null>, string]>([
  ['one step', one, 0, { a: ['last', 'other'] }, '2'],
  ['one step, its code in second place', one, '0', { a: ['other', 'last'] }, ''],
  ['one step, decided', one, '2', { a: ['last'] }, ''],
  ['no state', one, null, { a: ['last'] }, ''],
  ['a node without codes', one, '0', { a: null }, ''],
  ['any code of the first step', two, '0', { a: ['other', 'org'], b: ['last'] }, '1'],
  ['the node of the state', two, '1', { a: ['org'], b: ['last'] }, '2'],
  ['the codes of both steps', two, '0', { a: ['last', 'site'] }, '1,2'],
  ['a first step that is over', { ...two, nodes: ['a', 'a'] }, '1', { a: ['last', 'site'] }, '2'],
  ['only the node of another state', two, '0', { b: ['last'] }, ''],
])('%s', (_, rights, state, menu, passes) => {
  const types = Object.entries(menu).map(([path, permissions]) => ({ path, meta: { title: '', permissions } }))
  expect(
    grantedPairs(rights, state, types)
      .map(({ pass }) => pass)
      .join(),
  ).toBe(passes)
})
