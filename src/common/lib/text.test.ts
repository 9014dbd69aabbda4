/*
 * Checks by example how phone and ID numbers are masked, how copied numbers are cleaned and how
 * region names leave an address.
 */
import { expect, it } from 'vitest'
import { bareNumber, eliminateAddress, formatIdcard, maskPhone, placeNames } from './text'

it('hides the middle of phone and ID numbers', () => {
  expect([maskPhone('13812345678'), maskPhone(undefined)]).toEqual(['138****5678', ''])
  // Eighteen characters less the seven kept make eleven stars.
  expect([formatIdcard('440106201001011234'), formatIdcard('1234567')]).toEqual(['440***********1234', '1234567'])
})

it('reads a number as it is, however it was copied, and leaves a name its blanks', () => {
  // Invisible direction marks wrap the first sample; they must go first, or "+86" wouldn't stand
  // at the start to be cut.
  const typed = ['\u202d+86 138-0000 0002\u202c', ' 601000001371', ' Tom Li ', ' ']
  expect(typed.map(bareNumber)).toEqual(['13800000002', '601000001371', 'Tom Li', ''])
})

it('names each region of an address once', () => {
  const guangzhou = { provinceName: '广东省', cityName: '广州市', areaName: '天河区' }
  expect(eliminateAddress('广东省广州市天河区体育西路1号', guangzhou)).toBe('体育西路1号')
  expect(placeNames(guangzhou)).toEqual(['广东省', '广州市', '天河区'])
  expect(placeNames({ provinceName: '北京市', cityName: '北京市', areaName: '' })).toEqual(['北京市'])
})
