import type { Row } from '../support/row'

const tasks = '/pages_A/vivew/taskManage'
const as = '13800000006'

export default [
  { route: `${tasks}/taskUnfinish/taskUnfinishaddCoach`, as, query: { id: 'CA3' }, shows: ['13800000008', '不通过'] },
  { route: `${tasks}/taskFinish/taskFinishaddCoach`, as, query: { id: 'CA2' }, shows: ['审核详情', '证书已过有效期'] },
] satisfies Row[]
