/*
 * Lists the approval pages, for tasks still waiting and for those finished. Some rows name their
 * task by a fixed id; the others look it up in `prepare`, where `from` asks the server for a list
 * and turns the last fitting task into the query. If no task fits, `prepare` throws before the
 * page is opened.
 */
import type { Task } from '@/records/tasks'
import type { App } from '../support/app'
import type { Row } from '../support/row'

/**
 * A prefix and not a route of its own: with 'list' added it ends in
 * 'taskUnfinish/taskUnfinishlist'.
 */
const pending = '/pages_A/vivew/taskManage/taskUnfinish/taskUnfinish'
const finished = '/pages_A/vivew/taskManage/taskFinish/taskFinish'
/**
 * `from` asks for its lists as this account, and the rows that use it must open the page as the
 * same one.
 */
const as = '13800000006'

/** Opens the page with the oldest task of a list that `fits`. */
const from =
  (path: string, body: object, fits: (task: Task) => boolean = () => true) =>
  async (app: App) => ({ query: { id: (await app.call<Task[]>(as, 'POST', path, body)).findLast(fits)!.id } })

/**
 * The server narrows the list by `applyCate`, and `fits` then chooses among the tasks that come
 * back. Left out, it lets any task through, so the last in the list is taken.
 */
const waiting = (applyCate: string, fits?: (task: Task) => boolean) =>
  from('/koru/mobile/applyResult/list', { applyCate }, fits)
const content = (auditCate: string) => from('/context/mobile/conInformation/getFinish', { auditCate })
/**
 * Posts share one category and differ only in `createStyle`: '1' is used for the idea, '2' for the
 * article and '3' for the video.
 */
const post = (style: string) => waiting('con:info', ({ createStyle }) => createStyle === style)
const recommender = (kind: string) => waiting('koru:apply:chnMerch', ({ merchType }) => merchType === kind)

export default [
  { route: `${pending}list`, as, shows: ['全部', '欧阳杰', '乌鲁木齐天山雄鹰'] },
  { route: `${pending}list`, variant: 'committee', as: '13800000007', shows: ['朝阳周末专场晋级测试', 'U4-U9'] },
  { route: `${finished}list`, as, shows: ['站点终审', 'KORU朝阳训练中心'] },
  {
    route: `${finished}list`,
    variant: 'posts',
    as,
    act: (app) => app.tab('社区内容'),
    shows: ['手感终于回来了', '短视频'],
  },
  { route: `${pending}addCoach`, as, query: { id: 'CA3' }, shows: ['13800000008', '不通过'] },
  { route: `${finished}addCoach`, as, query: { id: 'CA2' }, shows: ['审核详情', '证书已过有效期'] },
  { route: `${pending}addToSite`, as, query: { id: 'JA2' }, shows: ['解绑申请', '欧阳杰', '不通过'] },
  { route: `${finished}addToSite`, as, query: { id: 'JA1' }, shows: ['中级教练员', '名额已满'] },
  { route: `${pending}addChannel`, as, prepare: recommender('企业'), shows: ['上海灌篮少年', '营业执照', '不通过'] },
  { route: `${pending}addChannel`, variant: 'person', as, prepare: recommender('个人'), shows: ['证件照', '武汉市'] },
  {
    route: `${finished}addChannel`,
    as,
    prepare: from('/koru/mobile/koruChnMerchApply/getFinishList', {}),
    shows: ['周立群', '审核通过'],
  },
  { route: `${pending}unitCont`, variant: 'idea', as, prepare: post('1'), shows: ['个人', '不通过'] },
  { route: `${pending}unitCont`, variant: 'article', as, prepare: post('2'), shows: ['文章封面图', '不通过'] },
  { route: `${pending}unitCont`, variant: 'video', as, prepare: post('3'), shows: ['00:30', '不通过'] },
  { route: `${finished}unitCont`, as, query: { id: '208' }, shows: ['一诺妈妈', '图片与篮球无关'] },
  { route: `${pending}unitComment`, as, prepare: waiting('con:info:comment'), shows: ['评论信息审批', '不通过'] },
  { route: `${finished}unitComment`, as, prepare: content('2'), shows: ['评论者', '提交申请'] },
  { route: `${pending}Reply`, as, prepare: waiting('con:info:comment:reply'), shows: ['回复信息审批', '不通过'] },
  { route: `${finished}Reply`, as, prepare: content('3'), shows: ['回复者', '提交申请'] },
] satisfies Row[]
