import type { GameQuery } from '@/records/events'
import { area } from '../../core/area'
import { paged } from '../../core/envelope'
import { select } from '../../world/calendar'
import { gameRecord } from '../../world/game-records'
import { competitions, youthGames } from '../../world/games'

export default area(({ post }) => {
  post<GameQuery>('/koru/mobile/ththGoodsInfo/list', ({ body }) =>
    paged(select(competitions.map(gameRecord), body), body),
  )
  post<GameQuery>('/koru/mobile/qxGoodsInfo/list', ({ body }) => paged(select(youthGames.map(gameRecord), body), body))
})
