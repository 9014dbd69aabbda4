/*
 * Turns a signup record into labelled rows, one list about the team and one about its order. Both
 * pass through the same filter, so a builder hides a row by giving it an empty text and keeps it
 * with '-'. The youth flag picks the rows and, for the order, the field behind the payment time.
 */
import { moneyText } from '@/common/lib/numbers'
import type { SignupRecord } from '@/records/games'
import type { Amount } from '@/records/orders'

/** A row of a registration: a text or a picture. */
interface Fact {
  label: string
  value?: string | null
  picture?: string | null
  tone?: 'money'
}

/**
 * A '-' counts as filled, so a missing team name still shows its row, while a missing clothing
 * size drops out.
 */
const filled = (facts: Fact[]) => facts.filter(({ value, picture }) => value || picture)

/** The row is there whenever the record has the field. */
const jersey = ({ clothsNumber }: SignupRecord): Fact => ({
  label: '球衣号码',
  value: clothsNumber === undefined || clothsNumber === null ? '' : String(clothsNumber || '-'),
})

export function teamFacts(info: SignupRecord, youth: boolean): Fact[] {
  const name = { label: '球队名称', value: info.teamName || '-' }
  const logo = { label: '球队LOGO', picture: info.teamLogo || info.idPhotoUrl }
  if (youth) {
    return filled([
      logo,
      name,
      { label: '领队姓名', value: info.teamLeaderUserName },
      { label: '副领队姓名', value: info.assTeamUserName },
      { label: '副领队联系方式', value: info.assTeamUserPhoneNumber },
      jersey(info),
      { label: '领队衣服尺码', value: info.clothingSize },
    ])
  }
  return filled([
    name,
    logo,
    { label: '队长证件照', picture: info.idPhotoUrl },
    { label: '队长身高', value: info.height ? `${info.height} CM` : '-' },
    { label: '队长体重', value: info.weight ? `${info.weight} KG` : '-' },
    jersey(info),
    { label: '队长衣服尺码', value: info.clothingSize },
  ])
}

/**
 * Zero, negative, missing and non-numeric amounts give an empty text, which removes the row.
 */
const money = (amount?: Amount | null, sign = '') => (Number(amount) > 0 ? `${sign}¥${moneyText(amount)}` : '')

/**
 * Youth orders go without 报名时间, because its empty text is filtered out.
 */
export const orderFacts = (info: SignupRecord, youth: boolean): Fact[] =>
  filled([
    { label: '订单编号', value: info.orderNo },
    { label: '订单金额', value: money(info.orderAmt) },
    { label: '优惠金额', value: money(info.discountAmt, '-'), tone: 'money' },
    { label: '支付金额', value: money(info.payAmt), tone: 'money' },
    { label: '创建时间', value: info.createdTime },
    { label: '报名时间', value: youth ? '' : info.signTime },
    { label: '支付时间', value: youth ? info.lastPayTime : info.payCreateTime },
  ])
