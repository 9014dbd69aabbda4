/*
 * Sets up a paid team through the server's calls: the captain gets a profile, creates the entry
 * order and pays it. The result's `join` adds players by the team's `teamSignNo`, and its
 * `opening` can go straight to `app.start`.
 */
import type { EntryOrder } from '@/records/games'
import type { PaymentReply } from '@/records/orders'
import type { App } from './app'
import { withProfile } from './people'

const TEAM = '/pages_D/vivew/playerManagement/playerManagement'

const entry = {
  goodsId: 'T1037',
  attrId: 'T10371',
  height: '180',
  weight: '75',
  idPhotoUrl: '/files/sample/portrait/3.jpg',
}

/** A paid 3x3 team of its captain 王甲 alone. Its people's numbers begin with `digits`. */
export async function newTeam(app: App, digits: string) {
  const captain = await withProfile(app, `${digits}0`, '王', '甲')
  const teamName = `队${digits.slice(-3)}`
  const order = await app.call<EntryOrder>(captain, 'POST', '/koru/mobile/ththOrderInfo/ththCreate', {
    ...entry,
    teamName,
  })
  const { payInfo } = await app.call<PaymentReply>(captain, 'POST', '/koru/mobile/koruOrderInfo/payment', order)
  await app.page.request.post(app.address + JSON.parse(payInfo!).notifyUrl, { data: {} })
  const { teamSignNo } = order.ththTeamSignupInfo!
  // Lives on between calls of `join`, so numbers don't repeat: the captain's ends in 0, the first
  // players' in 1 and 2. A tenth player's number would be one digit longer.
  let count = 0
  async function join(...names: string[]) {
    for (const name of names) {
      const player = await withProfile(app, `${digits}${++count}`, '王', name)
      await app.call(player, 'POST', '/koru/mobile/ththTeamSignupInfo/joinTeam', { ...entry, teamSignNo })
    }
  }
  return { join, opening: { as: captain, at: TEAM, query: { teamSignNo } } }
}
