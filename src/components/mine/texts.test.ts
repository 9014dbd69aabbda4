/*
 * Pins how an event's title is joined, when its kind is left out, and that a missing kind or name
 * empties it.
 */
import { expect, test } from 'vitest'
import { cartText } from './texts'

test.each([
  ['晋级测试', '朝阳站春季赛', '晋级测试·朝阳站春季赛·U10'],
  ['晋级测试', '朝阳站晋级测试', '朝阳站晋级测试·U10'],
  ['晋级测试', '控球挑战赛', '控球挑战赛·U10'],
  ['晋级测试', '', ''],
  [undefined, '朝阳站春季赛', ''],
])('an event of the kind %s with the name "%s" is titled "%s"', (kind, goodsName, title) => {
  expect(cartText({ goodsName, attrName: 'U10', useEndTime: '' }, kind)).toBe(title)
})
