import type { Member } from '@/records/mine'
import type { PlayerRecord } from '@/records/players'
import { thisYear } from './calendar'
import { birthdayOf, sexOf } from '../../src/common/lib/identity'
import { pick } from '../../src/common/lib/pick'
import { refuse } from '../core/envelope'
import { campusOf } from './campuses'
import { identitiesOf, type Person } from './people'

/** The account holder's own member record. */
export const memberOf = (person: Person): Member => ({
  ...pick(
    person,
    'userId',
    'name',
    'nameSpell',
    'sex',
    'birthday',
    'idPhotoUrl',
    'idCard',
    'countryCode',
    'countryName',
    'merchNo',
    'merchName',
  ),
  userIndentityList: identitiesOf(person),
})

/** What the registering account says of a player. */
export type PlayerFields = Omit<PlayerRecord, 'id' | 'userId' | 'orgCode' | 'merchSubName'>

/** A youth player: one live object, which outlasts its binding. Its site is that of its campus. */
export interface Player extends Member, PlayerFields {
  /** The account that it is bound to; empty once it has been unbound. */
  registerUserId: string
  /** Exchangeable points. */
  availableIntegral: number
}

function siteOfCampus(merchSubNo: string) {
  const { merchNo = '', merchName = '' } = campusOf(merchSubNo) ?? {}
  return { merchNo, merchName }
}

const player = (userId: string, registerUserId: string, fields: PlayerFields, availableIntegral = 0): Player => ({
  userId,
  registerUserId,
  availableIntegral,
  ...fields,
  ...siteOfCampus(fields.merchSubNo),
  userIndentityList: [],
})

type Sample = [lastName: string, firstName: string, nameSpell: string, idCard: string, merchSubNo: string]

const fieldsOf = ([lastName, firstName, nameSpell, idCard, merchSubNo]: Sample, portrait?: number): PlayerFields => ({
  lastName,
  firstName,
  nameSpell,
  idCard,
  merchSubNo,
  name: lastName + firstName,
  sex: sexOf(idCard),
  birthday: birthdayOf(idCard),
  countryCode: '156',
  countryName: '中国',
  idPhotoUrl: portrait ? `/files/sample/portrait/${portrait}.jpg` : '',
})

/** The sample children never grow out of their age groups. */
const idCardAt = (age: number, areaCode: string, rest: string) => `${areaCode}${thisYear() - age}${rest}`

const players: Player[] = [
  player(
    'P800021',
    '800002',
    fieldsOf(['林', '一诺', 'LIN YINUO', idCardAt(12, '110105', '06180024'), 'M100101'], 7),
    2360,
  ),
  player(
    'P800022',
    '800002',
    fieldsOf(['林', '一航', 'LIN YIHANG', idCardAt(10, '110105', '11020015'), 'M100102'], 14),
  ),
  // Taken over from old records, without photo and campus.
  player(
    'P800111',
    '800011',
    fieldsOf(['古丽米热·', '阿不都热合曼', 'GULIMIRE ABUDUREHEMAN', idCardAt(14, '650102', '03090046'), '']),
    1_286_400,
  ),
  player('P800112', '800011', fieldsOf(['艾', '力', 'AI LI', idCardAt(11, '650102', '07300031'), 'M890101'], 15), 80),
]

export const playersOf = ({ registerUserId }: Person): Player[] =>
  players.filter((each) => each.registerUserId === registerUserId)

/** Bound or not, the oldest record first. */
export const allPlayers = () => [...players]

/** Bound or not. */
export const playerById = (userId: string) => players.find((each) => each.userId === userId)

export const changePlayer = (of: Player, fields: PlayerFields) =>
  Object.assign(of, fields, siteOfCampus(fields.merchSubNo))

/** Registers a player for an account. One who has been unbound comes back with all their results. */
export function bindPlayer({ registerUserId }: Person, fields: PlayerFields): Player {
  const known = players.find(
    ({ idCard, countryCode }) => idCard === fields.idCard && countryCode === fields.countryCode,
  )
  if (!known) {
    players.push(player(`P${820_000 + players.length}`, registerUserId, fields))
    return players.at(-1)!
  }
  if (known.registerUserId)
    refuse(known.registerUserId === registerUserId ? '您已添加过该球员' : '该球员已被其他账号绑定')
  // The birthday decides the age group, and no edit changes it: neither does coming back.
  if (known.name !== fields.name || known.birthday !== fields.birthday) refuse('球员信息与该证件号已登记的信息不符')
  return Object.assign(changePlayer(known, fields), { registerUserId })
}

export const unbindPlayer = (of: Player) => void (of.registerUserId = '')

/** Records are open to the member and to the account that a player is bound to. */
export function ownMember(user: Person, userId = user.userId): string {
  const isOwn = userId === user.userId || playersOf(user).some((player) => player.userId === userId)
  return isOwn ? userId : refuse('没有权限查看')
}
