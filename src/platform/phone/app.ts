import { setForeground } from '../pages/stack'

type Listener = () => void

/** Tells when the app comes to the front, and lets the page in front know of that and of its leaving. */
export function watchForeground(onShow: Listener): void {
  let front: boolean | undefined
  const change = (now: boolean) => {
    if (now === front) return
    front = now
    setForeground(front)
    if (front) onShow()
  }
  // The phone may be locked while the app still starts, and `pageshow` comes all the same.
  const update = () => change(document.visibilityState === 'visible')
  document.addEventListener('visibilitychange', update)
  addEventListener('pagehide', () => change(false))
  addEventListener('pageshow', update)
  update()
}

const isLaunchLink = (search: string) => /[?&]urlType=/.test(search)

let launchLink = isLaunchLink(location.search) ? location.href : ''

/** The link that opened the app or brought it back; empty when there was none, or when it has been read. */
export function takeLaunchLink(): string {
  const link = launchLink
  launchLink = ''
  return link
}

/** A phone shell hands a new link to the running app with this event. */
export function onNewLaunchLink(run: Listener): void {
  addEventListener('newintent', (event) => {
    if (event instanceof CustomEvent) launchLink = String(event.detail)
    run()
  })
}

// Both exist only where a phone or an installed app offers them.
export const clearBadge = (): void => void navigator.clearAppBadge?.().catch(() => {})

export function lockPortrait(): void {
  screen.orientation?.lock?.('portrait-primary').catch(() => {})
}

/** Leaves the app; a browser tab that the user opened stays, so it goes blank. */
export function quitApp(): void {
  close()
  location.replace('about:blank')
}
