import type { Member } from './mine'
import type { RegionFields } from './places'

/** A youth player (`koruUserMember`) as the account that registers it reads and writes it. */
export interface PlayerRecord extends Omit<Member, 'merchNo' | 'merchName' | 'userIndentityList'> {
  /** Empty, like `userId`, until the server has stored the player. */
  id: string
  orgCode: string
  lastName: string
  firstName: string
  enName?: string
  /** The campus where the player trains. */
  merchSubNo: string
  merchSubName: string
}

/** A branch of a site (`koruExamSubMerch`). */
export interface Campus extends RegionFields {
  merchSubNo: string
  merchSubName: string
  merchNo: string
  merchName: string
  detailAddr: string
  /** "1" in service, "0" not. */
  status: '0' | '1'
}

export interface CampusQuery {
  orgCode: string
  merchNo: string
  merchSubName: string
  provinceCode: string
  cityCode: string
}
