import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { filled, needs, present, textOf } from '../../core/forms'
import { auditCall, isReviewer, type Application } from '../../world/applications'
import { gameDetail } from '../../world/game-records'
import { competitionApplications, gameApplicationRecord, youthGameApplications } from '../../world/gameApplications'
import { competitions, isYouth, youthGames, type GameEvent } from '../../world/games'
import { dictionaries } from '../settings/dictionaries'

const sides = [
  { path: '/koru/mobile/ththGoodsInfo', events: competitions, applications: competitionApplications },
  { path: '/koru/mobile/qxGoodsInfo', events: youthGames, applications: youthGameApplications },
]

/** Takes the level that a decision names, on the event's own scale. Only a youth game may go without one. */
function chooseLevel({ form: event }: Application<GameEvent>, body: { goodsLevel?: unknown }) {
  const level = textOf(body.goodsLevel) || event.goodsLevel
  const scale = !isYouth(event) ? 'goodsLevel' : event.goodsType === '3' ? 'ththLevel' : 'qxGoodsLevel'
  const isValid = level ? dictionaries[scale]!.some(({ dictValue }) => dictValue === level) : isYouth(event)
  if (!isValid) refuse('请选择赛事级别')
  needs(body, { goodsLevel: isYouth(event) ? present : filled })
  event.goodsLevel = level
}

export default area(({ get, post }) => {
  for (const { path, events, applications } of sides) {
    // By its `goodsId` the event, which is for everyone once it is approved; by the application's `id` that as well.
    get(`${path}/detail/:key`, (call) => {
      const { key } = call.params
      const event = events.find(({ goodsId }) => goodsId === key)
      if (event) return gameDetail(event)
      const found = applications.all.find(({ id, form }) => id === key || form.goodsId === key)
      const maySee = found && (found.applicant === call.visitor || isReviewer(call.visitor, found.kind))
      if (!maySee) refuse('该赛事不存在')
      return found.id === key ? gameApplicationRecord(found) : gameDetail(found.form)
    })

    post(`${path}/audit`, auditCall(applications, chooseLevel))
  }
})
