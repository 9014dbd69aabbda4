/*
 * Runs single declarations through the plugin: 100rpx make 1rem, and font sizes below 24rpx, in
 * custom properties too, get a floor of 10px.
 */
import postcss from 'postcss'
import { expect, test } from 'vitest'
import { rpx } from './rpx'

test.each([
  ['margin: -8rpx 20rpx', 'margin: -0.08rem 0.2rem'],
  ['font-size: 28rpx', 'font-size: 0.28rem'],
  ['font-size: 20rpx', 'font-size: max(10px, 0.2rem)'],
  ['--van-tag-font-size: 22rpx', '--van-tag-font-size: max(10px, 0.22rem)'],
])('%s', async (written, built) => {
  const { css } = await postcss([rpx()]).process(written, { from: undefined })
  expect(css).toBe(built)
})
