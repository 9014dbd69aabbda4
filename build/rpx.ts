import type { Plugin } from 'postcss'

/** 750rpx are the width of the screen; the root's font size is 100rpx, so the rest is a shift of the point. */
export const rpx = (): Plugin => ({
  postcssPlugin: 'rpx',
  Declaration(declaration) {
    if (declaration.value.includes('rpx')) {
      declaration.value = declaration.value.replace(/(-?\d*\.?\d+)rpx\b/g, (_, length) => `${Number(length) / 100}rem`)
    }
  },
})
