import { withTexts } from '@/common/lib/codes'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { readStored } from '@/platform/phone/storage'
import type { TestForm, TestLevel } from '@/records/testApplications'
import { roundRights } from './rules'

export const roundPath = '/koru/mobile/koruExamApply'

/** The form below the choice of an examiner. */
export interface ExaminerHost {
  form: Pick<TestForm, 'examinerUserId' | 'examinerUserName'>
}

/** By the rights of the office entry that was opened last. */
export const may = (action: keyof typeof roundRights) =>
  readStored('permissionsList')?.includes(roundRights[action]) ?? false

/** The levels that a test can have. */
export async function serchGroup(options: RequestOptions): Promise<TestLevel[]> {
  const body = { orgCode: common.orgCode, parentParamCode: 'identityType1' }
  const levels = await $H.load<TestLevel[] | null>('post', '/system/mobile/param/getparameters', body, options)
  return (levels ?? []).map((level) => withTexts(level, ['paramName', 'value1']))
}
