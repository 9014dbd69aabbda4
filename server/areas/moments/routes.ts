/*
 * Groups the events of one of the caller's own players by month and makes up sample pictures for
 * each event.
 */
import type { PlayerMoments } from '@/records/moments'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { appearancesOf, type Appearance } from '../../world/achievements'
import { playersOf } from '../../world/players'

/**
 * Cuts year and month out of the date text, so 2025-05-18 becomes 2025年05月.
 */
const monthOf = ({ cardInfo: { useEndTime } }: Appearance) => `${useEndTime.slice(0, 4)}年${useEndTime.slice(5, 7)}月`

function eventOf({ signNo, place, cardInfo: { goodsName, useEndTime } }: Appearance) {
  // Takes the last six digits of the sign-up number, so the same event keeps its pictures.
  // S5006P800021 gives 800021, whose remainder by 5 is 1, hence two pictures: reel 800021 and
  // still 800022.
  const number = Number(signNo.replace(/\D/g, '').slice(-6))
  const photo = (_: unknown, at: number) => `/files/sample/${at % 2 ? 'still' : 'reel'}/${number + at}.jpg`
  return { ...place, useEndTime, goodsShortName: goodsName, imageList: Array.from({ length: 1 + (number % 5) }, photo) }
}

export default area(({ get }) => {
  get('/koru/mobile/moment/playerMoment/:userId', ({ user, params }): PlayerMoments => {
    const { userId, name } = playersOf(user).find((each) => each.userId === params.userId) ?? refuse('球员不存在')
    const events = appearancesOf(userId)
    // The set keeps the first occurrence of each month, so the months follow the order of the
    // events.
    const datas = [...new Set(events.map(monthOf))].map((time) => ({
      time,
      goodsInfos: events.filter((event) => monthOf(event) === time).map(eventOf),
    }))
    return { userInfo: { name }, datas }
  })
})
