/*
 * Holds what the approval kinds for posts, comments and replies have in common: how a decision is
 * sent, and what the review blocks show.
 */
import { readStored } from '@/platform/phone/storage'
import type { Reviewed } from '@/records/community'
import type { ApprovalKind, Decided, Review } from '../kind'

type Content = Reviewed & Decided & { id: string }

/** Posts ("1"), comments ("2") and replies ("3") are decided by one call. */
export const contentDecision = (type: '1' | '2' | '3') =>
  ({
    handsOver: 'decided',
    auditPath: '/context/mobile/conInformation/audit',
    // The reviewer is read at the moment of the decision; without a stored user, `orgCode` and
    // `registerId` are undefined.
    auditBody({ id, auditLevel }) {
      const user = readStored('userData')
      return { id, auditLevel, orgCode: user?.orgCode, registerId: user?.registerUserId, type }
    },
  }) satisfies Partial<ApprovalKind<Content>>

export const contentReview = ({ applyName, applyPhone, auditRecordList }: Reviewed, time: string): Review => ({
  time,
  name: applyName,
  phone: applyPhone,
  history: auditRecordList,
})
