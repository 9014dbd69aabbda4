/*
 * Describes the scoring pages: the games, the schedule to choose from and the console itself.
 */
import type { Row } from '../support/row'

const folder = '/pages_A/vivew/timeScoring'
const as = '13800000004'

/**
 * Without scheId no event is sent, and the console asks for a schedule. With 'RG101-1-7' it opens
 * on 场次：7. controlIdentity '1' shows as 主控 and '0' as 客控.
 */
const scoring = (gameId: string, controlIdentity: string, scheId?: string) =>
  ({
    route: `${folder}/schedule/scheduleDetail`,
    as,
    query: { gameId, controlIdentity },
    events: scheId ? { consoleChoice: { scheId, terminalNo: '' } } : {},
  }) as const

export default [
  { route: `${folder}/index`, as, shows: ['朝阳区少儿篮球技巧挑战赛(U10组)', '技巧挑战赛/团体赛', '比赛中', '已结束'] },
  {
    route: `${folder}/schedule/chooseSchedule`,
    as,
    query: { gameId: 'RG101', controlIdentity: '1' },
    shows: ['半决赛', '09:10', 'A1', 'VS', /\d\d\.\d ?- ?\d\d\.\d/, '到底了'],
  },
  { ...scoring('RG108', '1'), variant: 'no schedule', shows: ['切记分板', '北京赛区选拔赛', '主控', '请选择赛程'] },
  { ...scoring('RG101', '1', 'RG101-1-7'), variant: 'host', shows: ['赛段：小组赛', '场次：7', '开始', '绕桩运球'] },
  { ...scoring('RG102', '0', 'RG102-1-1'), variant: 'guest, by member', shows: ['客控', '结束', /\d分/, '传球过圈'] },
] satisfies Row[]
