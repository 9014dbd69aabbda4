/*
 * Pins down the address line: equal province and city appear once, a missing name reads "-", and
 * without a province nothing is shown.
 */
import { expect, test } from 'vitest'
import { detailAddress } from './recommender'

test.each([
  ['广东省', '广州市', '天河区', '广东省广州市天河区体育西路1号', '广东省 广州市 天河区 体育西路1号'],
  ['上海市', '上海市', '浦东新区', null, '上海市 浦东新区'],
  ['广东省', '', null, '', '广东省 - -'],
  [null, null, null, '体育西路1号', ''],
])('the address in %s %s %s, %s', (provinceName, cityName, areaName, detailAddr, line) => {
  expect(detailAddress({ provinceName, cityName, areaName, detailAddr })).toBe(line)
})
