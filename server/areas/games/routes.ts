/*
 * Serves the event lists of two families, competitions and youth games, through one shared search.
 * Each handler passes its own events and the request body to `found`, which has `needsOf` choose
 * the required fields for the kind of page that asks. It then filters the raw events, turns the
 * matches into records and leaves `merchNo` and `status` to `select` before paging.
 */
import type { GameSearch } from '@/records/games'
import { area } from '../../core/area'
import { paged } from '../../core/envelope'
import { fits, mentions } from '../../core/filters'
import { needs, present } from '../../core/forms'
import { select, statusOf } from '../../world/calendar'
import { gameRecord } from '../../world/game-records'
import { competitions, youthGames, type GameEvent } from '../../world/games'
import { orgCode } from '../../world/sample-people'

/** The hubs say whether they want recommendations, the home tab that it asks; a site's page wants its open games. */
function needsOf({ isHome, orderByType, recommend }: Partial<GameSearch>) {
  // Compared with `undefined` because 0 is also an answer: a hub that sends `recommend: 0` has to
  // land here and not among the site pages.
  if (recommend !== undefined) return { orderByType: 1, recommend: [0, 1] }
  return isHome || orderByType ? { orderByType: 1, isHome: 1 } : { status: 5 }
}

/** A query for recommendations gets the events outside its region that can still be entered. */
function found(events: readonly GameEvent[], query: Partial<GameSearch>) {
  needs(query, { orgCode, merchNo: present, ...needsOf(query) })
  const { provinceCode, cityCode, goodsLevel, goodsType = '', goodsTime, keywords, merchNo, status } = query
  const isInRegion = (event: GameEvent) => fits(provinceCode, event.provinceCode) && fits(cityCode, event.cityCode)
  // With `recommend` at 1, an event inside the asked region is dropped and one outside stays only
  // at status 4 or 5. With 0 or nothing the region has to match. A missing `goodsTime` becomes '',
  // with which every start time begins.
  const asked = events.filter(
    (event) =>
      (query.recommend ? !isInRegion(event) && ['4', '5'].includes(statusOf(event)) : isInRegion(event)) &&
      fits(goodsLevel, event.goodsLevel) &&
      fits(String(goodsType), event.goodsType) &&
      event.useStartTime.startsWith(goodsTime ?? '') &&
      mentions(keywords, event.goodsName, event.goodsShortName),
  )
  return paged(select(asked.map(gameRecord), { merchNo, status }), query)
}

const lists = (family: string) => [`/koru/mobile/${family}/list`, `/koru/mobile/${family}/newList`]

export default area(({ post }) => {
  post<GameSearch>(lists('ththGoodsInfo'), ({ body }) => found(competitions, body))
  post<GameSearch>(lists('qxGoodsInfo'), ({ body }) => found(youthGames, body))
})
