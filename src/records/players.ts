import type { Member } from './mine'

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
