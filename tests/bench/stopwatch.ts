import type { Locator } from '@playwright/test'

export interface Opened {
  route: string
  /** A text that only the filled page has. */
  shows: string
}

/** Runs in the browser. Counts from the moment the finger leaves the glass to the end of a frame's drawing. */
function watchOpening({ route, shows }: Opened) {
  const view = () => document.querySelector(`.page-view[data-route="${route}"]:not(.page-covered)`)

  // Looking in every frame would have the browser draw frames that it otherwise skips.
  const drawnWith = (isThere: () => unknown) =>
    new Promise<number>((resolve) => {
      const observer = new MutationObserver(() => {
        if (!isThere()) return
        observer.disconnect()
        // What is posted while a frame is prepared arrives once it is painted.
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () => resolve(performance.now())
        requestAnimationFrame(() => port2.postMessage(0))
      })
      observer.observe(document.body, {
        subtree: true,
        childList: true,
        characterData: true,
        attributeFilter: ['class'],
      })
    })

  /** How long at least one call was under way, of those that were answered in this time. */
  function waitedForServer(from: number, to: number) {
    let waited = 0
    let until = from
    for (const { name, startTime, duration } of performance.getEntriesByType('resource')) {
      const end = startTime + duration
      if (!name.includes('/gateway/') || startTime < from || end > to || end < until) continue
      waited += end - Math.max(startTime, until)
      until = end
    }
    return waited
  }

  async function count() {
    const { timeStamp: tapped } = await new Promise<Event>((resolve) =>
      addEventListener('touchend', resolve, { capture: true, once: true, passive: true }),
    )
    const [frame, content] = await Promise.all([drawnWith(view), drawnWith(() => view()?.textContent.includes(shows))])
    return { frame: frame - tapped, content: content - tapped, waited: waitedForServer(tapped, content) }
  }

  return { times: count() }
}

/** Taps with a finger, and gives the milliseconds to the next page's frame, to its content, and the server's part of those. */
export async function timeTap(target: Locator, { route, shows }: Opened) {
  const page = target.page()
  // Looking for the target is done with before the clock runs.
  await target.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  await page.waitForTimeout(400)
  const { x, y, width, height } = (await target.boundingBox())!
  const watch = await page.evaluateHandle(watchOpening, { route, shows })
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  const givenUp = new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error(`${route} doesn't show "${shows}".`)), 30_000).unref()
  })
  return Promise.race([watch.evaluate(({ times }) => times), givenUp])
}
