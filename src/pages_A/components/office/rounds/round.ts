import { withTexts } from '@/common/lib/codes'
import { paramsBelow } from '@/common/lib/paramLists'
import type { RequestOptions } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import { readStored } from '@/platform/phone/storage'
import type { TestForm, TestLevel } from '@/records/testApplications'
import { rightsAt } from '../menu'
import { roundRights } from './rules'

export const roundPath = '/koru/mobile/koruExamApply'

/** The list below the form. */
export interface RoundList {
  reloadRounds: () => unknown
}

/** The form below the choice of an examiner. */
export interface ExaminerHost {
  form: Pick<TestForm, 'examinerUserId' | 'examinerUserName'>
}

/** What the user may do with applications. A message leads past the office, which would have stored their rights. */
export function useRoundRights() {
  const rights = useLoaded(async ({ massage }, options) =>
    massage ? rightsAt('mobileoffice/roundapply/roundapplyList', options) : readStored('permissionsList'),
  )
  return (action: keyof typeof roundRights) => rights.data?.includes(roundRights[action])
}

/** The levels that a test can have. */
export async function serchGroup(options: RequestOptions): Promise<TestLevel[]> {
  const levels = await paramsBelow<TestLevel>('identityType1', options)
  return levels.map((level) => withTexts(level, ['paramName', 'value1']))
}
