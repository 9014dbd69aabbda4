import { pick } from '@/common/lib/pick'
import { navigateTo } from '@/platform/pages'
import type { Standing } from '@/records/schedules'
import type { ScheduleTwin } from './twins'

/** Under "胜率" and "胜负". */
export const winsOf = ({ teamWinRate, teamSucField, teamLoseField }: Standing): string[] => [
  `${teamWinRate ?? 0}%`,
  `${teamSucField ?? 0}/${teamLoseField ?? 0}`,
]

/** Opens the matches of a team. */
export const gotoItem = (twin: ScheduleTwin, team: Standing) =>
  navigateTo(`${twin.folder}/scheduleList/scheduleList`, pick(team, 'goodsId', 'attrId', 'teamSignNo'))
