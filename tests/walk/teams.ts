/*
 * Describes team and registration pages by who looks at them: one team may be opened by its
 * leader, a player's mother or a visitor, and the texts tell the views apart.
 */
import type { Row } from '../support/row'

const mother = '13800000002'
const coach = '13800000003'
/**
 * The name fits TT2007 and TT2008; in TT2010 this login is a member, and veteran manages the team.
 */
const captain = '13800000008'
const veteran = '13800000011'
const team = '/pages_D/vivew/playerManagement/playerManagement'
const youthTeam = '/pages_D/vivew/youthGame/playerManagement/playerManagement'
const youthDetails = '/pages_D/vivew/youthGame/registrationDetails/registrationDetails'

/**
 * The team travels as teamSignNo alone. The player row spreads the result and then replaces query,
 * so it has to repeat that number.
 */
const row = (route: Row['route'], variant: string, as: string, teamSignNo: string, shows: Row['shows']): Row => ({
  route,
  variant,
  as,
  shows,
  query: { teamSignNo },
})

/**
 * Visitor rows name no login and expect the offer to log in.
 */
export default [
  row(team, 'forming', captain, 'TT2007', ['星火飞鹰', /入队倒计时 \d\d 时 \d\d 分/, '组队中 2/4', '查看组队邀请码']),
  row(team, 'formed', veteran, 'TT2010', ['管理队员', '天山雪豹篮球战队', '欧阳杰', '长按并拖动']),
  row(team, 'member', captain, 'TT2010', ['查看队员', '天山雪豹篮球战队', '如需退出球队，请联系队长']),
  row(youthTeam, 'forming', coach, 'QT2001', ['领队及教练', '周立群', '副领队', /还差 ?1 ?人组队成功/, '入队倒计时']),
  row(youthTeam, 'failed', coach, 'QT2004', ['组队失败', '林一诺']),
  {
    ...row(youthTeam, 'player', mother, 'QT2002', ['查看球队', '组队成功', '林一诺']),
    query: { teamSignNo: 'QT2002', teamManage: 'look' },
  },
  {
    route: '/pages_D/vivew/registrationDetails/registrationDetails',
    as: captain,
    query: { teamSignNo: 'TT2008' },
    shows: ['星火飞鹰', /队长身高 \d+ CM/, 'KO2008', '¥600'],
  },
  row(youthDetails, 'team', coach, 'QT2002', ['朝阳小飞侠', '副领队联系方式', '¥360']),
  row(youthDetails, 'refunded', coach, 'QT2004', ['朝阳小飞侠', '退款成功']),
  row(youthDetails, 'player', mother, 'QT2006', ['林一诺', '球衣号码', '申请退款']),
  { route: youthTeam, variant: 'visitor', query: { teamSignNo: 'QT2002' }, shows: '去登录' },
  { route: youthDetails, variant: 'visitor', query: { teamSignNo: 'QT2002' }, shows: '去登录' },
] satisfies Row[]
