/*
 * Checks on a fake clock that a call within the interval is dropped and that `this` and the
 * argument reach the method.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { $throTtle } from './throttle'

afterEach(() => void vi.useRealTimers())

it('opens one page on a double tap, and the next one when the user is back', () => {
  vi.useFakeTimers()
  const opened: string[] = []
  const page = {
    folder: '/pages/',
    open: $throTtle(function (this: { folder: string }, name: string) {
      opened.push(this.folder + name)
    }),
  }
  page.open('a')
  vi.advanceTimersByTime(300)
  page.open('a')
  vi.advanceTimersByTime(300)
  // 600 ms after the first tap: the dropped one at 300 didn't restart the wait.
  page.open('b')
  expect(opened).toEqual(['/pages/a', '/pages/b'])
})
