/*
 * Checks the gates with a complete user, of which each row changes only the fields it names.
 */
import { expect, test } from 'vitest'
import { passGate, type OfficeUser } from './gate'

const user = { orgCode: 'O', merchNo: 'M', registerUserId: 'R' }
const everywhere = { merchNo: '' }
const ownSite = { merchNo: 'M' }

// An unknown kind gives undefined, not 'refused'. Under kind 4, type 3 needs a site, while type 5
// without one passes for the whole organisation.
test.each<[string, OfficeUser, unknown]>([
  ['1', {}, everywhere],
  ['1', { orgCode: '' }, 'refused'],
  ['2', {}, ownSite],
  ['2', { merchNo: null }, 'refused'],
  ['3', {}, everywhere],
  ['3', { registerUserId: null }, 'refused'],
  ['4', { userType: 2 }, everywhere],
  ['4', { userType: '2', orgCode: null }, 'refused'],
  ['4', { userType: '3' }, ownSite],
  ['4', { userType: 3, merchNo: '' }, 'refused'],
  ['4', { userType: '' }, ownSite],
  ['4', { userType: '5' }, ownSite],
  ['4', { userType: '5', merchNo: null }, everywhere],
  ['9', {}, undefined],
])('gate %s for %o', (kind, differences, passage) => {
  expect(passGate(kind, { ...user, ...differences })).toEqual(passage)
})
