import type { Certificate, Member } from './mine'

export type Holder = Pick<Member, 'userId' | 'name' | 'nameSpell' | 'sex'>

export interface HolderQuery {
  orgCode: string
  /** A name, its pinyin, an ID number or a certificate's number. */
  queryKeyWord: string
}

/** A certificate as anyone can look it up. */
export interface IssuedCertificate extends Omit<Holder, 'userId'>, Pick<Certificate, 'certImgUrl' | 'awardDate'> {
  certLevelName: string
  officialCertNo: string
}
