import { isCode } from '@/common/lib/codes'
import { $getDictName } from '@/common/lib/dict'
import { common } from '@/common/lib/request'
import type { FormStatus } from '@/records/audit'
import type { Maybe } from '@/records/envelope'

/** At either step of the review. */
export const isRejected = (auditStatus: Maybe<FormStatus>): boolean => isCode(auditStatus, 3, 4)

export const canSendAgain = (auditStatus: Maybe<FormStatus>): boolean => isCode(auditStatus, 3, 4, 5)

const names: Partial<Record<string, string>> = { 0: '待审核', 1: '待审核', 2: '审核通过', 5: '撤销', 6: '生效' }

/** To the applicant, a review of two steps is one. */
export const plainStateName = (auditStatus: Maybe<FormStatus>): string => names[String(auditStatus)] ?? ''

/** The organisation's own name for a state. */
export const stateName = (auditStatus: Maybe<FormStatus>): string =>
  $getDictName('merchAuditStatus', auditStatus, common.orgCode)

/** What a state means to the applicant; `var(--<tone>-color)` shows it. */
export function toneOf(auditStatus: Maybe<FormStatus>): 'danger' | 'warning' | 'secondary' | 'themes' {
  if (isRejected(auditStatus)) return 'danger'
  if (isCode(auditStatus, 0, 1)) return 'warning'
  return isCode(auditStatus, 5) ? 'secondary' : 'themes'
}
