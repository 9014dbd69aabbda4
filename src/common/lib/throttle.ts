/**
 * Runs the first of several quick taps and drops the others. Half a second outlasts a double tap and the drawing of
 * the next page, and is over before anyone can come back and tap again.
 */
export function $throTtle<This, Args extends unknown[]>(
  method: (this: This, ...args: Args) => unknown,
  interval = 500,
): (this: This, ...args: Args) => void {
  let last = -Infinity
  return function (...args) {
    const now = performance.now()
    if (now - last < interval) return
    last = now
    method.apply(this, args)
  }
}
