/*
 * Describes the editor, topic choice, draft box and enterprise pages. Drafts reach the editor
 * through the events of a row, beside the query; the objects below build on one draft, so they
 * share its id and title.
 */
import type { Row } from '../support/row'

const as = '13800000002'
const editor = '/pages_C/vivew/submitIdea/submitIdea'
const enterprise = '/pages_C/vivew/myHomePages/groupPage/enterpriseSGS'
const thumbnail = '/files/sample/still/1.jpg,/files/sample/court/2.jpg'
/**
 * content is null here, which is how the idea is reopened; article fills it in, and video drops
 * the pictures and adds a videoUrl.
 */
const draft = { id: '1', subTitle: '周末的第一场比赛', thumbnail, contentCategory: '2', content: null }
const article = {
  ...draft,
  content: '<p>孩子们<strong>拼到了</strong>最后一秒。</p><p><img src="/files/sample/still/3.jpg"></p>',
}
const video = { ...draft, thumbnail: null, videoUrl: '/files/sample/video/1.mp4' }

/**
 * draftId repeats the id in draft. The title is expected in each reopened draft, so callers name
 * just the texts peculiar to their type.
 */
const reopened = (type: string, setDraft: object, ...shows: string[]): Row => ({
  route: editor,
  variant: type,
  as,
  query: { type, draftId: '1' },
  events: { setDraft },
  shows: [draft.subTitle, '删除', ...shows],
})

export default [
  { route: editor, variant: 'new', as, query: { type: 'shortVideo' }, shows: ['存草稿', '建议视频不超过100MB'] },
  reopened('idea', draft, '发想法'),
  reopened('article', article, '拼到了'),
  reopened('shortVideo', video, '视频封面图(非必填)'),
  {
    route: '/pages_C/vivew/selectTopic/selectTopic',
    as,
    query: { type: 'article' },
    events: { setDraft1: { data: article, contentCategory: [{ dictValue: '2', dictName: '比赛现场' }] } },
    shows: ['替换', '左标题右图片', '比赛现场', '发表'],
  },
  { route: '/pages_C/vivew/myHomePages/groupPage/draftBox', as, shows: ['3篇草稿', /短视频 · \d天前/] },
  { route: enterprise, variant: 'new', as, shows: ['您可认证为企业机构', '陈静', '提交申请'] },
  { route: enterprise, variant: 'pending', as: '13800000011', shows: ['待审核', '天山雄鹰', '撤回申请'] },
  { route: enterprise, variant: 'rejected', as: '13800000008', shows: ['授权书缺少企业公章', '重新编辑'] },
  { route: enterprise, variant: 'approved', as: '13800000009', shows: '广州星火体育文化有限公司' },
] satisfies Row[]
