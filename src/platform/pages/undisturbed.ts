import { endWithFront } from './stack'

const holds = new Set<Promise<void>>()

/** For work that no page may open over unasked, such as a payment: until it is done, or its own page is left. */
export async function undisturbed<Result>(work: () => Promise<Result>): Promise<Result> {
  let release = () => {}
  const hold: Promise<void> = new Promise<void>((resolve) => (release = resolve)).then(() => void holds.delete(hold))
  holds.add(hold)
  const untie = endWithFront(release)
  try {
    return await work()
  } finally {
    untie()
    release()
  }
}

/** What comes from outside the app waits for this before it opens a page. */
export async function untilFree(): Promise<void> {
  while (holds.size) await Promise.all(holds)
}
