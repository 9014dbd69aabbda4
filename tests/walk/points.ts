/*
 * Opens the points account for four members and the points history of one player.
 */
import type { Row } from '../support/row'

/**
 * The login follows from the last two digits of userId: '800011' gives '13800000011', and the
 * digits before them don't count.
 */
const account = (variant: string, userId: string, currentText: string, shows: Row['shows']): Row => ({
  route: '/pages_B/vivew/integral/integralPoints',
  as: `138000000${userId.slice(-2)}`,
  variant,
  query: { userId, currentText },
  shows,
})

export default [
  account('exchangeable', '800002', 'my', ['1,280', '抵扣报名费']),
  account('none', '800001', 'my', ['可兑换积分', '暂无数据']),
  account('one kind', '800003', 'integral', ['8,650', '全省排名', '执教训练课', '有效期至']),
  account('two kinds', '800011', 'integral', ['3X3积分', '教练员积分', '有效期至']),
  {
    route: '/pages_B/vivew/integral/integralList',
    as: '13800000002',
    query: { userId: 'P800021' },
    shows: ['2,360', '少年3X3积分', /第\d+名/, '历史积分转入'],
  },
] satisfies Row[]
