import type { CoachApplication } from '@/records/mine'

/** By account, the current one first. */
export const coachApplications: Partial<Record<string, CoachApplication[]>> = {
  800003: [{ id: 'CA1', auditStatus: '2' }],
  800010: [{ id: 'CA2', auditStatus: '3' }],
}
