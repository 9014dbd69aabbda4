import type { ApplicantFields } from './applications'
import type { Maybe, PageQuery } from './envelope'
import type { Certificate, Member } from './mine'

/** "1" player, "2" coach, "3" examiner. */
export type MemberKind = '1' | '2' | '3'

/** A player, coach or examiner in the office's lists (`koruUserMember`). */
export interface MemberRow extends Pick<
  Member,
  'userId' | 'name' | 'nameSpell' | 'sex' | 'idPhotoUrl' | 'merchNo' | 'merchName'
> {
  id: string
  registerUserId: string
  age?: Maybe<number | string>
  /** The name of the level reached last. */
  userTypeNewLever: string
  /** By "IDType" and the kind: the names of all levels, joined by "、". */
  identityTypeMap?: Maybe<Partial<Record<`IDType${MemberKind}`, Maybe<string>>>>
  merchSubName: string
}

type CertificateLists = Partial<Record<`${'player' | 'coach' | 'exam'}CertificateList`, Maybe<Certificate[]>>>

export interface MemberDetail extends MemberRow, ApplicantFields, CertificateLists {
  birthday: string
}

export interface MemberQuery extends PageQuery {
  /** Part of a name or of its pinyin. */
  queryKeyWord: string
  userType: MemberKind
  orgCode: string
  /** The `userType` of who asks. */
  officeUserType: string
  userTypeLevel: string
  userMerchNo: string
  userSubMerchNo?: string
  /** "1": only those who hold a certificate. */
  isHaveCertificate?: '1'
  /** "1": only those whose signature is on file. */
  isHaveSignPhoto?: '1'
}
