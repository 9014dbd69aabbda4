import type { Plugin } from 'postcss'

/** No text is smaller than 10px, which 24rpx come close to on the narrowest phones. */
const SMALLEST_SAFE_TEXT = 24

/** 750rpx are the width of the screen; the root's font size is 100rpx, so the rest is a shift of the point. */
export const rpx = (): Plugin => ({
  postcssPlugin: 'rpx',
  Declaration(declaration) {
    if (!declaration.value.includes('rpx')) return
    const isText = declaration.prop.endsWith('font-size')
    declaration.value = declaration.value.replace(/(-?\d*\.?\d+)rpx\b/g, (_, length) => {
      const rem = `${Number(length) / 100}rem`
      return isText && Number(length) < SMALLEST_SAFE_TEXT ? `max(10px, ${rem})` : rem
    })
  },
})
