import { isCode } from '@/common/lib/codes'
import type { DeskDefaults } from '@/records/cards'
import type { Box, Job } from './jobs'

/** A form as it was confirmed. */
interface Confirmed {
  modelNo: string
  amount: string
  validity: string
  ticked: readonly Box[]
}

export const defaultsOf = (entries: readonly DeskDefaults[], modelNo: string) =>
  entries.find((entry) => isCode(entry.modelNo, modelNo))

/** A site's defaults with what the ticked boxes keep. The rest of the model's entry stays, and so does its place. */
export function withDefaults(job: Job, entries: readonly DeskDefaults[], form: Confirmed): DeskDefaults[] {
  const { modelNo, amount, validity, ticked } = form
  const old = defaultsOf(entries, modelNo)
  const marksModel = ticked.includes('model')
  const entry: DeskDefaults = {
    modelNo,
    ...(job.busiType === '1' && { default: marksModel ? 1 : (old?.default ?? 0) }),
    ...(job.validities && { validity: ticked.includes('validity') ? validity : (old?.validity ?? '') }),
    [job.amountField]: ticked.includes('amount') ? amount : (old?.[job.amountField] ?? ''),
  }
  const merged = entries.map((each) => (each === old ? entry : marksModel ? { ...each, default: 0 } : each))
  return old ? merged : [...merged, entry]
}
