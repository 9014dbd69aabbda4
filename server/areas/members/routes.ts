/*
 * Lets an account list, read, add, edit and unbind its players. Requests about one existing player
 * first pass ownPlayer, which finds that player among those bound to the caller. New and edited
 * records go through readPlayer, which validates and normalises the form, and through checkRecord,
 * which sets the body against values worked out on the server. Only then do the functions of
 * world/players change anything.
 */
import type { BoundPlayer } from '@/records/mine'
import type { PlayerRecord } from '@/records/players'
import { birthdayOf, CHINA, sexOf } from '../../../src/common/lib/identity'
import { splitSpelling } from '../../../src/common/lib/names'
import { pick } from '../../../src/common/lib/pick'
import { playerRules } from '../../../src/pages_A/components/players/rules'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { checked, needs, present, textOf, textsOf } from '../../core/forms'
import { achievementsOf } from '../../world/achievements'
import { campusOf } from '../../world/campuses'
import type { Person } from '../../world/people'
import { bindPlayer, changePlayer, memberOf, playersOf, unbindPlayer, type PlayerFields } from '../../world/players'
import { orgCode } from '../../world/sample-people'
import { countryOf } from '../places/countries'

/**
 * An unknown player and one bound to another account get the same refusal. Callers use the result
 * at once, so they count on refuse not returning.
 */
const ownPlayer = (user: Person, userId: unknown) =>
  playersOf(user).find((each) => each.userId === userId) ?? refuse('球员不存在或已解绑')

const checkRecord = (body: Partial<PlayerRecord>) =>
  needs(body, {
    orgCode,
    countryName: countryOf(textOf(body.countryCode))?.countryName,
    merchSubName: campusOf(textOf(body.merchSubNo))?.merchSubName,
    ...splitSpelling(textOf(body.nameSpell)),
  })

function readPlayer(body: Partial<PlayerRecord>): Required<PlayerFields> {
  const given = textsOf(body, [
    ...(['name', 'lastName', 'firstName', 'enName', 'nameSpell', 'idPhotoUrl', 'merchSubNo'] as const),
    ...(['countryCode', 'countryName', 'idCard', 'birthday', 'sex'] as const),
  ])
  checked(given, playerRules(given.countryCode))
  // A campus number that is not found gives undefined here and is refused like a campus that is
  // closed.
  if (campusOf(given.merchSubNo)?.status !== '1') refuse('该校区不存在或已停用')
  const idCard = given.idCard.toUpperCase()
  // For China the card overrides the birthday and sex that were sent. For other countries the
  // birthday stays as given, and any sex but '0' becomes '1'.
  return given.countryCode === CHINA
    ? { ...given, idCard, birthday: birthdayOf(idCard), sex: sexOf(idCard) }
    : { ...given, idCard, sex: given.sex === '0' ? '0' : '1' }
}

/**
 * Reading and updating must build the id alike: P800021 gives RP800021, which the client sends
 * back with its edit.
 */
const recordId = (userId: string) => `R${userId}`

const path = '/koru/mobile/koruUserMember'

export default area(({ post, put }) => {
  post(`${path}/queryBindingPlayer`, ({ user, body }) => {
    const isPlayer = body.isPlayer === '1'
    needs(body, { isPlayer: ['0', '1'], queryRank: isPlayer ? '0' : '' })
    return isPlayer ? playersOf(user) : [memberOf(user)]
  })

  post(`${path}/queryMyPlayerNewGoodsInfo`, ({ user, body }): BoundPlayer[] => {
    needs(body, { merchNo: present, registerUserId: user.registerUserId })
    // The player is spread last, so its own fields win over those of the first achievement.
    // Without achievements nothing is added.
    return playersOf(user).map((player) => ({ ...achievementsOf(player.userId)[0], ...player }))
  })

  post(`${path}/queryUserMember`, ({ user, body }): PlayerRecord => {
    const player = ownPlayer(user, body.userId)
    return {
      ...player,
      orgCode,
      id: recordId(player.userId),
      merchSubName: campusOf(player.merchSubNo)?.merchSubName ?? '',
    }
  })

  post<PlayerRecord>(`${path}/addPlayerInfo`, ({ user, body }) => {
    const fields = readPlayer(body)
    checkRecord(body)
    return told('添加成功', bindPlayer(user, fields).userId)
  })

  // The stored country, card and birthday are laid over the body before readPlayer runs, so for a
  // Chinese card the sex follows the stored number too.
  put<PlayerRecord>(`${path}/updateUserMemberInfo`, ({ user, body }) => {
    const player = ownPlayer(user, body.userId)
    checkRecord(body)
    needs(body, { id: recordId(player.userId) })
    // Whom the record speaks of stays the same.
    changePlayer(player, readPlayer({ ...body, ...pick(player, 'countryCode', 'countryName', 'idCard', 'birthday') }))
    return told('保存成功', player.userId)
  })

  post(`${path}/unbindingUserMember`, ({ user, body }) => told('解绑成功', unbindPlayer(ownPlayer(user, body.userId))))
})
