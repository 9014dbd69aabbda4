/*
 * Loads one sign-up and turns its codes into what the office reads: a result label, a score with
 * its unit and the rows about the person. Missing values become no label or empty text.
 */
import { isCode, type Code } from '@/common/lib/codes'
import { $H } from '@/common/lib/request'
import { slashTime } from '@/common/lib/time'
import type { StatusLabel } from '@/components/events/texts'
import { useLoaded } from '@/composables/loaded'
import { withLoading } from '@/platform/ui'
import type { SignupDetail } from '@/records/officeSignups'
import type { RecordRow } from '../record'

/** None for who hasn't been assessed yet. */
export function resultLabel(result: Code): StatusLabel | undefined {
  // 1 is a pass and any other positive number a fail, so 2 reads "未通过"; 0, null and an empty
  // string give no label.
  if (isCode(result, 1)) return { text: '通过' }
  return Number(result) > 0 ? { text: '未通过', quiet: true } : undefined
}

/**
 * A score of 0 is a real one and reads "0分", since the text "0" is truthy; null stays empty.
 */
export const scoreText = (score: Code): string => String(score ?? '') && `${score}分`

/** The sign-up whose `id` a page was opened with. */
export const useSignupDetail = () =>
  useLoaded(({ id }, options) =>
    withLoading(() => $H.record<SignupDetail>('/koru/mobile/koruSignupInfo/detail', id, options)),
  )

/** Who has signed up. */
export const personRows = ({ koruSignupInfo: signup }: SignupDetail): RecordRow[] => [
  { label: '姓名', value: signup?.realName },
  { label: '性别', value: signup && (isCode(signup.sex, 1) ? '男' : '女') },
  { label: '姓名拼音', value: signup?.nameSpell },
  { label: '国家或地区', value: signup?.countryName },
  { label: '证件号码', value: signup?.idCard },
  { label: '出生日期', value: slashTime(signup?.birthday) },
]
