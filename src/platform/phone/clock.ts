const read = (steady: number) => ({
  steady,
  own: performance.now(),
  phone: Date.now(),
  hidden: document.visibilityState === 'hidden',
})

/** What the clocks read when the app was last hidden or shown. */
let turned = read(0)

/**
 * Milliseconds for a stopwatch: corrections of the phone's clock don't reach them, and they go on while the phone sleeps, in
 * which `performance.now()` may stand still.
 */
export function steadyNow(): number {
  const own = performance.now() - turned.own
  // A phone sleeps only while the app is hidden: any other jump of its clock is a correction.
  return turned.steady + (turned.hidden ? Math.max(own, Date.now() - turned.phone) : own)
}

document.addEventListener('visibilitychange', () => (turned = read(steadyNow())))
