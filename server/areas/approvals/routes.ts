import type { PageQuery } from '@/records/envelope'
import { area } from '../../core/area'
import { pagedAs, refuse } from '../../core/envelope'
import { mentions } from '../../core/filters'
import { needs, present, textOf } from '../../core/forms'
import { latestFirst } from '../../core/lists'
import { beforeEachCall } from '../../core/upkeep'
import { applications, isReviewer, nextStep, taskOf, tasksAskedFor, type Application } from '../../world/applications'
import type { Person } from '../../world/people'
import { contentKindOf } from '../../world/posts'
import { mayTake, pendingTask, reviews, stepsOf, type Kind } from '../../world/reviews'
import { leaveSampleMessages } from './data'

beforeEachCall(leaveSampleMessages)

/** What has been decided at a step of a kind, for those who take that step. Without one, at the first that they take. */
function finished(user: Person, kind: Kind, at?: number) {
  const steps = stepsOf(kind)
  const step = at === undefined ? steps.find((each) => mayTake(user, each)) : steps[at]
  if (!step || !mayTake(user, step)) refuse('您暂无权限')
  const states = step === steps.at(-1) ? ['2', '3', '6'] : ['1', '2', '3', '4', '6']
  const found = applications.filter((each) => each.kind === kind && states.includes(each.auditStatus))
  // One answer may stand under the tabs of both steps, so its rows name neither.
  const caption = at === undefined && { applyCateName: reviews[kind].name }
  const rowOf = (application: Application) => ({ ...taskOf(application, step), ...caption })
  return { found: found.sort(latestFirst('applyTime')), rowOf }
}

/** How the app names a first and a last step. */
const stepCodes = { isCommit: ['0', '1'], auditType: ['1', '2'] }

type OwnList = Exclude<Kind, 'enterprise' | 'post' | 'comment' | 'reply'>

/** Where the finished list of each kind is, and what names its step. The community's lists stand below. */
const finishedLists: Record<OwnList, [record: string, by?: keyof typeof stepCodes]> = {
  site: ['koruExamMerchApply', 'isCommit'],
  level: ['koruExamMerchLevelApply', 'auditType'],
  coach: ['koruCoachApply'],
  recommender: ['koruChnMerchApply'],
  joining: ['koruUserMerchApply'],
  test: ['koruExamApply', 'auditType'],
  refund: ['koruRefundApply', 'auditType'],
  competition: ['ththGoodsInfo'],
  youthGame: ['qxGoodsInfo'],
}

/** The community's lists are of one reviewer, who gets all rows at once. */
const needsReviewer = (body: object, { registerUserId }: Person) =>
  needs(body, { pageNum: '1', pageSize: '500', registerId: registerUserId })

export default area(({ post }) => {
  post('/koru/mobile/applyResult/list', (call) => {
    const tasks = tasksAskedFor(call)
    needs(call.body, { name: present, pageNum: present, pageSize: present })
    return tasks
      .sort(latestFirst('applyTime'))
      .map((application) => {
        const step = nextStep(application)!
        return taskOf(application, step, pendingTask(step))
      })
      .filter(({ name = '', merchName = '', goodsName = '', title = '', authorName = '' }) =>
        mentions(call.body.name, name, merchName, goodsName, title, authorName),
      )
  })

  for (const kind of Object.keys(finishedLists) as OwnList[]) {
    const [record, by] = finishedLists[kind]
    post(`/koru/mobile/${record}/getFinishList`, ({ user, body }) => {
      if (by) needs(body, { [by]: stepCodes[by] })
      const { found, rowOf } = finished(user, kind, by && stepCodes[by].indexOf(textOf(body[by])))
      return found.map(rowOf)
    })
  }

  post<PageQuery & { auditCate: string }>('/context/mobile/conInformation/getFinish', ({ user, body }) => {
    const { found, rowOf } = finished(user, contentKindOf(body.auditCate))
    needsReviewer(body, user)
    return pagedAs(found, body, rowOf)
  })

  post('/context/mobile/conEntAccountApply/getFinish', ({ user, body }) => {
    const { found, rowOf } = finished(user, 'enterprise')
    needsReviewer(body, user)
    return pagedAs(found, body, rowOf)
  })

  post('/koru/mobile/koruAuditRecord/queryGoodsAuditRecord', ({ user, body }) => {
    const { applicant, kind, history } =
      applications.find(({ applyNo }) => applyNo === body.businessId) ?? refuse('申请不存在')
    needs(body, { auditCate: '7' })
    return applicant === user || isReviewer(user, kind) ? history : refuse('没有权限查看')
  })
})
