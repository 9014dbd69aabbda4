import { readJsonRecord } from '@/common/lib/json'
import type { RequestOptions } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import { withLoading } from '@/platform/ui'

/** The whole record of the list row that a page was opened with. A row without its `key` has one without values. */
export const useRowRecord = <Whole extends object>(
  key: 'id' | 'userId',
  ask: (key: string, options: RequestOptions) => Promise<Partial<Whole> | null>,
) =>
  useLoaded<Partial<Whole> | null>(async ({ row }, options) => {
    const value = readJsonRecord<Partial<Record<typeof key, string>>>(row)?.[key]
    return value ? withLoading(() => ask(value, options)) : {}
  })
