import { expect, test, vi } from 'vitest'
import { useSubmit } from './submit'

test('a second tap sends nothing, and a failure frees the button', async () => {
  const work = vi.fn(() => Promise.reject(new Error('refused')))
  const { busy, submit } = useSubmit(work)
  const taps = Promise.allSettled([submit(), submit()])
  expect(busy.value).toBe(true)
  await taps
  expect([work.mock.calls.length, busy.value]).toEqual([1, false])
  await expect(submit()).rejects.toThrow('refused')
})
