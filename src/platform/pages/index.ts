export {
  drawn,
  onBackPress,
  onHide,
  onLoad,
  onPageScroll,
  onPullDownRefresh,
  onReachBottom,
  onReady,
  onShow,
  onUnload,
  pageBelow,
  pagesBelow,
  scrollPageTo,
  useHandBack,
  usePage,
  usePageBelow,
  useTimers,
} from './hooks'
export type { Page } from './page'
export { useScrollLock } from './scrollLock'
export {
  backInFront,
  clearFront,
  closePage,
  isInFront,
  navigateBack,
  navigateTo,
  offerAgain,
  openLink,
  openPages,
  pressBack,
  redirectTo,
  reLaunch,
  replacePage,
  RouteError,
  switchTab,
  topPage,
} from './stack'
export { undisturbed, untilFree } from './undisturbed'
export type { Query, QueryInput, RouteEntry, WindowSettings } from './types'
