import { expect, it } from 'vitest'
import { eliminateAddress, formatIdcard, maskPhone, placeNames } from './text'

it('hides the middle of phone and ID numbers', () => {
  expect([maskPhone('13812345678'), maskPhone(undefined)]).toEqual(['138****5678', ''])
  expect([formatIdcard('440106201001011234'), formatIdcard('1234567')]).toEqual(['440***********1234', '1234567'])
})

it('names each region of an address once', () => {
  const guangzhou = { provinceName: '广东省', cityName: '广州市', areaName: '天河区' }
  expect(eliminateAddress('广东省广州市天河区体育西路1号', guangzhou)).toBe('体育西路1号')
  expect(placeNames(guangzhou)).toEqual(['广东省', '广州市', '天河区'])
  expect(placeNames({ provinceName: '北京市', cityName: '北京市', areaName: '' })).toEqual(['北京市'])
})
