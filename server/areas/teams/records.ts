/*
 * Turns a stored team into the reply that one viewer may see, in an adult and a youth form. Both
 * forms take the general fields from teamRecord and build the player rows through teammates, which
 * adds what was paid when the viewer leads the team. The youth form puts staff rows in front and
 * then filters the joined list by status. Nothing here changes the team, and whether the viewer
 * belongs to it has to be settled before the call.
 */
import type { OwnTeam, Teammate } from '@/records/teams'
import { pick } from '../../../src/common/lib/pick'
import { entryOrder } from '../../world/entries'
import { memberRecords, teamRecord } from '../../world/game-records'
import { personByPhone, type Person } from '../../world/people'
import { refundFields } from '../../world/refunds'
import { athleteOf, leads, staffOf, type Team, type TeamPlayer } from '../../world/teams'

/**
 * A player without a known order counts as not waiting, so the stored status is then shown as it
 * is.
 */
export function awaitsRefund({ orderId }: TeamPlayer) {
  const order = entryOrder(orderId)
  return !!order && refundFields(order).refundStatus === '3'
}

/** What each has paid is for the leaders to know. */
const teammates = (team: Team, players: TeamPlayer[], viewer: Person): Teammate[] =>
  memberRecords(team, players).map((member, at) => {
    // Rows and players are paired by index, so memberRecords has to return one row per player in
    // the order given.
    const player = players[at]!
    // For a viewer who does not lead, the order stays undefined, and with it orderNo and
    // koruOrderInfo. The waiting refund still shows to that viewer as status '4', since it is
    // worked out apart from this lookup.
    const order = leads(team, viewer) ? entryOrder(player.orderId) : undefined
    return {
      ...member,
      ...pick(athleteOf(player), 'sex', 'birthday', 'cityName', 'height', 'weight'),
      clothingSize: player.clothingSize,
      status: awaitsRefund(player) ? '4' : player.status,
      orderNo: order?.orderId,
      koruOrderInfo: order && { payAmt: order.payAmt },
    }
  })

// Of whoever has the number, only the own row tells: a leader can type any number.
const staffRecords = ({ staff, teamSignNo }: Team, viewer: Person): Teammate[] =>
  staff.map(({ id, name, phoneNumber, level }, at) => {
    // The level '1' row is looked up for any viewer, another row just when its number is the
    // viewer's own. A row that is not looked up has the same blank userId and photo as a number
    // without an account, so the reply does not tell the two apart.
    const account = level === '1' || phoneNumber === viewer.phoneNumber ? personByPhone(phoneNumber) : undefined
    // Order in the staff array decides both sort, counted from 1, and userPosition: indexes 0 to 3
    // get '0' and later ones '1'. Moving the fifth row to the front therefore also pushes the
    // fourth into '1'.
    return {
      id,
      teamSignNo,
      userName: name,
      clothsNumber: '',
      status: '1',
      sort: at + 1,
      userId: account?.userId ?? '',
      idPhotoUrl: account?.idPhotoUrl ?? '',
      sex: account?.sex,
      isLeader: level === '1' ? 1 : 0,
      userTeamIdentity: '1',
      userTeamIdentityLevel: level,
      userPosition: at < 4 ? '0' : '1',
    }
  })

const staying = ({ players }: Team) => players.filter(({ status }) => status !== '2')

export const adultTeam = (team: Team, viewer: Person): OwnTeam => ({
  ...teamRecord(team),
  isLeader: Number(leads(team, viewer)),
  ththTeamUserList: teammates(team, staying(team), viewer),
})

/** Those who have yet to pay or have left are shown to leaders and coaches only; who has left stands last. */
export function youthTeam(team: Team, viewer: Person, wanted: string[]): OwnTeam {
  const own = staffOf(team, viewer)
  // A viewer outside the staff who asks for '0,1,2,4' is left with '1' and '4', while staff get
  // exactly the states they asked for.
  const states = wanted.filter((status) => own || status === '1' || status === '4')
  const players = [...staying(team), ...team.players.filter(({ status }) => status === '2')]
  const members = [...staffRecords(team, viewer), ...teammates(team, players, viewer)]
  // The filter sees the status of the finished row, not the stored one: a player stored as '1'
  // whose refund waits is '4' by now and drops out unless '4' was wanted. Staff rows carry '1', so
  // they need '1' among the states.
  return {
    ...teamRecord(team),
    userTeamIdentity: own ? '1' : '3',
    userTeamIdentityLevel: own?.level ?? '5',
    qxTeamUserList: members.filter(({ status }) => states.includes(status)),
  }
}
