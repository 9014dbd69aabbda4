interface SystemInfo {
  platform: 'android' | 'ios' | 'other'
  pixelRatio: number
  /** In pixels, like the other lengths here. */
  statusBarHeight: number
  windowWidth: number
  windowHeight: number
  safeBottom: number
}

const agent = navigator.userAgent

export const platform: SystemInfo['platform'] = /Android/i.test(agent)
  ? 'android'
  : /iPhone|iPad|iPod/i.test(agent)
    ? 'ios'
    : 'other'

/** The app's column: as wide as the phone, and no wider than one on a large screen. */
const column = () => document.getElementById('app')!

/** Pixels of a length in 750ths of the screen's width. */
export const rpxToPx = (rpx: number): number => (rpx * column().clientWidth) / 750

/** The same length for a style that is set from code. */
export const rpx = (length: number): string => `${length / 100}rem`

export function getSystemInfo(): SystemInfo {
  const probe = document.createElement('i')
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding:env(safe-area-inset-top) 0 env(safe-area-inset-bottom)'
  column().append(probe)
  const { paddingTop, paddingBottom } = getComputedStyle(probe)
  probe.remove()
  return {
    platform,
    pixelRatio: devicePixelRatio,
    statusBarHeight: parseFloat(paddingTop) || 0,
    safeBottom: parseFloat(paddingBottom) || 0,
    windowWidth: column().clientWidth,
    windowHeight: column().clientHeight,
  }
}
