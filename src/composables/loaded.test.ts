/*
 * Checks how `useLoaded` holds a single record: failure and retry, overlapping reloads, and
 * answers with nothing in them. The tests start each load themselves, as `onLoad` does nothing
 * here.
 */
import { expect, test, vi } from 'vitest'
import { computed, effectScope } from 'vue'
import { ToldFailure } from '@/platform/ui/told'
import { useLoaded } from './loaded'

vi.mock('@/platform/pages', () => ({ usePage: () => ({ query: { id: '7' } }), onLoad() {} }))
vi.mock('@/common/lib/session', () => ({}))

function coachPage() {
  // The name carries the id, so `coach 7` also proves that the page's query reached the call.
  const ask = vi.fn(async ({ id }: { id?: string }) => ({ name: `coach ${id}` }))
  return { ask, coach: effectScope().run(() => useLoaded(ask))! }
}

test("the record of the page's query comes at the second try, and changes to it redraw", async () => {
  const { ask, coach } = coachPage()
  ask.mockRejectedValueOnce(new ToldFailure())
  await coach.reload()
  expect(coach).toMatchObject({ failed: true, loading: false })
  await coach.next()
  const drawn = computed(() => coach.data?.name)
  expect([drawn.value, coach.failed]).toEqual(['coach 7', false])
  coach.data!.name = 'renamed'
  expect(drawn.value).toBe('renamed')
})

test('a reload drops the answer that was still under way', async () => {
  const { ask, coach } = coachPage()
  // The timer lets this first answer arrive after the second one, and awaiting both reloads gives
  // it the chance to overwrite the newer record.
  ask.mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 0, { name: 'older' })))
  await Promise.all([coach.reload(), coach.reload()])
  expect(coach.data).toEqual({ name: 'coach 7' })
})

test.each([null, undefined])('an answer of %s is nothing to show', async (answer) => {
  const record = effectScope().run(() => useLoaded(async () => answer))!
  // Before an answer has come, having no record doesn't count as empty yet.
  expect(record.isEmpty).toBe(false)
  await record.reload()
  expect(record.isEmpty).toBe(true)
})
