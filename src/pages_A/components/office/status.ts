import type { Code } from '@/common/lib/codes'
import type { StatusLabel } from '@/components/events/texts'

const labels: Partial<Record<string, StatusLabel>> = { 0: { text: '停用', quiet: true }, 1: { text: '正常' } }

/** Whether a campus, an exam site or a recommender is in service. */
export const serviceLabel = (status: Code): StatusLabel | undefined => labels[String(status)]
