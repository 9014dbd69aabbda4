/*
 * Drives the guard with work that is refused every time.
 */
import { expect, test, vi } from 'vitest'
import { useSubmit } from './submit'

test('a second tap sends nothing, and a failure frees the button and has the page read again', async () => {
  const work = vi.fn(() => Promise.reject(new Error('refused')))
  const readAgain = vi.fn()
  const { busy, submit } = useSubmit(work, readAgain)
  // The second call finds `busy` set and resolves without a word; allSettled takes in the
  // rejection of the first.
  const taps = Promise.allSettled([submit(), submit()])
  expect(busy.value).toBe(true)
  await taps
  expect([work.mock.calls.length, busy.value, readAgain.mock.calls.length]).toEqual([1, false, 1])
  await expect(submit()).rejects.toThrow('refused')
})
