import type { TeamInvitation } from '@/records/home'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { gameDetail, groupRecord } from '../../world/game-records'
import { competitions, groupById, youthGames, type GameEvent } from '../../world/games'
import { isEntered, teamByNo } from '../../world/teams'

const detail = (events: readonly GameEvent[], id?: string) =>
  gameDetail(events.find(({ goodsId }) => goodsId === id) ?? refuse('该赛事不存在'))

export default area(({ get, post }) => {
  get('/koru/mobile/ththGoodsInfo/detail/:id', ({ params }) => detail(competitions, params.id))
  get('/koru/mobile/qxGoodsInfo/detail/:id', ({ params }) => detail(youthGames, params.id))

  get('/koru/mobile/ththGoodsInfo/getGoodsAttrInfo/:id', ({ params }) =>
    groupRecord(groupById(params.id)?.group ?? refuse('该组别不存在')),
  )

  post<TeamInvitation>('/koru/mobile/qxSignupInfo/scanCheck', ({ user, body }) => {
    void user
    const team = teamByNo(body.teamSignNo)
    if (!team || !isEntered(team)) refuse('该球队不存在或已停止招募')
    return { goodsId: team.event.goodsId, attrId: team.group.attrId }
  })
})
