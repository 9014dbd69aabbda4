import { isCode } from '@/common/lib/codes'
import { isBlank, thousands } from '@/common/lib/numbers'
import type { AccountPoints, KindPoints, PlayerPoints } from '@/records/points'

export const pointsPath = '/koru/mobile/koruUserMemberIntegral'

/** A figure under the total. One with a `kind` chooses the flows of that kind. */
export interface Cell {
  figure: string
  label: string
  note?: string
  kind?: string
}

const labels: Partial<Record<string, string>> = {
  1: '3X3积分',
  2: '教练员积分',
  3: '少年3X3积分',
  4: '晋级测试积分',
  5: '挑战赛积分',
}

export const playerKinds = ['3', '4', '5']

const place = ({ userRank }: KindPoints) => `第${thousands(userRank || undefined)}名`

function kindCell({ integralType, integral }: KindPoints, note?: string): Cell {
  const kind = String(integralType)
  return { kind, note, figure: thousands(integral), label: labels[kind] ?? '' }
}

/** Several kinds have a cell each; a single one leaves room for its two places. */
export function accountCells({ userRegisterRankDetail, provinceName }: Partial<AccountPoints>): Cell[] {
  const entries = userRegisterRankDetail ?? []
  const kinds = entries.filter(({ integralType }) => !isCode(integralType, 0))
  const [only, second] = entries
  if (!only || second) return kinds.map((entry) => kindCell(entry, place(entry)))
  return [
    ...kinds.map((entry) => kindCell(entry)),
    { label: '全国排名', figure: String(only.userRank || '-') },
    { label: '全省排名', figure: String(only.userProvinceRank || '-'), note: provinceName || '-' },
  ]
}

/** Always all three kinds: those without points come last. */
export function playerCells({ userIntegralTypeRankDetail }: Partial<PlayerPoints>): Cell[] {
  const entries = userIntegralTypeRankDetail ?? []
  const lacking = playerKinds.filter((kind) => !entries.some(({ integralType }) => isCode(integralType, kind)))
  return [...entries, ...lacking.map((integralType): KindPoints => ({ integralType }))].map((entry) =>
    kindCell(entry, entry.userRank && !isBlank(entry.integral) ? place(entry) : undefined),
  )
}
