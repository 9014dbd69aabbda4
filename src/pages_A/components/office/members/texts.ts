import { isCode, type Code } from '@/common/lib/codes'
import { placeNames } from '@/common/lib/text'
import type { MemberDetail } from '@/records/members'
import type { RecordRow } from '../record'

/** Any code but "0" is male; empty where the record has none. */
export const sexText = (sex: Code): string => (String(sex ?? '') ? (isCode(sex, 0) ? '女' : '男') : '')

/** Where a coach or an examiner lives and works. */
export const whereabouts = (member: Partial<MemberDetail>): RecordRow[] => [
  { label: '所在地区', value: member.areaName && placeNames(member).join(' ') },
  { label: '详细地址', value: member.fullAddress },
  { label: '所属站点', value: member.merchName },
]
