/*
 * Follows tasks through their review: a submission is made by a direct server call, a reviewer
 * decides it in the browser, and the outcome is checked on a page or at the server. walkRoads
 * takes one entry for each kind of task, whose apply creates the task and returns the headline
 * that identifies it together with an effect to check. The other tests cover refusals, lost
 * answers, competing reviewers, missing rights and the task list. Where two reviewers compete, the
 * order matters: the page has to show the task as open before the colleague's call decides it.
 */
import { unconfirmedPaths } from '@/config/unconfirmedPaths'
import { finishedPage, pendingPage } from '@/pages_A/components/approvals/pages'
import type { Post, PostComment } from '@/records/community'
import type { App } from './support/app'
import { COMMITTEE, decide, openTask, OPERATIONS, taskCard, walkRoads } from './support/approvals'
import { bar, sent, sentTo } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { fromOffice } from './support/office'
import { newMember, withProfile } from './support/people'
import { pullDown } from './support/scroll'
import { expect, test } from './test'

/**
 * Stands for the colleague who decides by a server call while another reviewer has the list or the
 * task open.
 */
const ADMIN = '13800000005'
const coaches = '/koru/mobile/koruCoachApply'
const posts = '/context/mobile/conInformation'
const picture = '/files/sample/certificate/1.jpg'

const member = (app: App, firstName: string) => withProfile(app, newMember(), '司马', firstName)

/**
 * The headline joins the surname and the first name, so '退回' gives 司马退回. Each test passes a first
 * name of its own to tell its card from the others in the shared list.
 */
async function applyAsCoach(app: App, firstName: string) {
  const as = await member(app, firstName)
  const form = { idPhotoUrl: picture, certSource: '1', certLevel: '2', certImg: picture }
  return { as, id: await app.call<string>(as, 'POST', `${coaches}/apply`, form), headline: `司马${firstName}` }
}

async function publish(app: App, form: Partial<Post>) {
  // form comes last and may replace the defaults, as the article below does with createStyle '2'.
  const post = { createStyle: '1', contentCategory: '1', status: 1, ...form }
  return (await app.call<Post>(await member(app, '作者'), 'POST', `${posts}/save`, post)).id
}

/**
 * Comments and replies are checked on the page of their post, so the post itself must have been
 * approved first.
 */
async function approvedPost(app: App) {
  const id = await publish(app, { subTitle: '周末约球' })
  await app.desk('POST', 'decide', { id, auditStatus: '2' })
  return id
}

/**
 * The comment refers to its post by 'IN' and the id, so id 57 would be sent as IN57. A new member
 * writes each one.
 */
const comment = async (app: App, id: string, commentInfo: string) =>
  app.call<PostComment>(await member(app, '读者'), 'POST', unconfirmedPaths.addComment, {
    informationNo: `IN${id}`,
    commentInfo,
  })

/** What someone finds on a page. */
const sees = (app: App, text: string | RegExp, opening: Parameters<App['start']>[0]) => async () => {
  // Nothing runs until the returned function is called. The check then opens the app anew, as the
  // person and at the page given in opening.
  await app.start(opening)
  await app.shows(text)
}

/**
 * The reader is a fixed account and not the new member who wrote the text, so a pass does not rest
 * on authors seeing their own words.
 */
const anyoneReads = (app: App, id: string, text: string) =>
  sees(app, text, { as: '13800000001', at: '/pages_C/vivew/realTime/realTime', query: { id } })

walkRoads([
  {
    tab: '教练员',
    page: 'addCoach',
    async apply(app) {
      const { as, headline } = await applyAsCoach(app, '教头')
      // The certificate page is addressed by the member's userId, which differs from the
      // application's id returned by apply.
      const { userId } = await app.call<{ userId: string }>(as, 'GET', '/koru/mobile/userLogin/getUserInfo')
      // certSource '1' and certLevel '2', as sent by applyAsCoach, are shown as 中国篮协教练员证书 D级.
      return {
        headline,
        effect: sees(app, '中国篮协教练员证书 D级', {
          as,
          at: '/pages/my/certificate',
          query: { userId, isPlayer: '0' },
        }),
      }
    },
  },
  {
    tab: '归属站点',
    page: 'addToSite',
    async apply(app) {
      const as = await member(app, '归队')
      await app.call(as, 'POST', '/koru/mobile/koruUserMerchApply/saveJoinMerchApply', {
        applyType: '1',
        merchNo: 'M2002',
      })
      // This effect asks the server for the member's sites instead of reading a page.
      async function effect() {
        const sites = await app.call(as, 'POST', '/koru/mobile/koruUserMerchApply/queryIdentityMerchRef')
        expect(sites).toMatchObject([{ merchNo: 'M2002' }])
      }
      return { headline: '司马归队', effect }
    },
  },
  {
    tab: '推荐方',
    page: 'addChannel',
    async apply(app) {
      const as = await member(app, '伯乐')
      await app.call(as, 'POST', '/koru/mobile/koruChnMerchApply/apply', {
        merchType: '0',
        merchName: '司马伯乐',
        countryCode: '702',
        countryName: '新加坡',
        areaCode: '110105',
        detailAddr: '工体北路1号',
        corId: 'E1234567',
        corIdFrontUrl: picture,
        corIdBackUrl: picture,
      })
      return {
        headline: '司马伯乐',
        effect: sees(app, '推广海报', { as, at: '/pages_A/vivew/mobileoffice/mobileoffice' }),
      }
    },
  },
  {
    tab: '社区内容',
    page: 'unitCont',
    async apply(app) {
      const headline = '第一次摸到篮板'
      await publish(app, { subTitle: headline })
      // No member is given here, so the list is opened without naming an account.
      return { headline, effect: sees(app, headline, { at: '/pages_C/vivew/realTimeList/realTimeList' }) }
    },
  },
  {
    tab: '评论',
    page: 'unitComment',
    async apply(app) {
      const id = await approvedPost(app)
      const headline = '带上我家老二'
      await comment(app, id, headline)
      return { headline, effect: anyoneReads(app, id, headline) }
    },
  },
  {
    tab: '回复',
    page: 'Reply',
    async apply(app) {
      const id = await approvedPost(app)
      const headline = '九点东门集合'
      const { id: commentId } = await comment(app, id, '几点？')
      // The comment is approved at the desk beforehand, which leaves the reply as the task that is
      // still to be decided.
      await app.desk('POST', 'decide', { id: commentId, auditStatus: '2' })
      const as = await member(app, '队长')
      await app.call(as, 'POST', `${posts}CommentReply/addCommentReplyInfo`, { commentId, replyInfo: headline })
      return { headline, effect: anyoneReads(app, id, headline) }
    },
  },
])

test('a rejection needs its note, outlasts a refusal, is sent once, and is read by the applicant', async ({ app }) => {
  const { as, id, headline } = await applyAsCoach(app, '退回')
  await openTask(app, OPERATIONS, headline)
  // Collects from here on, so the later comparison with exactly two bodies also proves that the
  // blank note and the cancelled approval sent nothing.
  const bodies = sentTo(app, '/audit')
  await app.top.getByPlaceholder('请输入审核说明').fill('  ')
  await app.tap('不通过')
  await app.says('请输入审核说明')
  await app.tap('通过')
  await app.tap('取消')

  await app.fault({ path: `${coaches}/audit`, kind: 'refuse', msg: '系统繁忙' })
  // The spaces around the note must be gone in the body that is sent.
  await decide(app, '不通过', ' 证书缺少年审页 ')
  await app.says('系统繁忙')
  // The delay leaves half a second in which both buttons can be seen disabled. The note is not
  // typed again: it has to outlast the refusal.
  await app.fault({ path: `${coaches}/audit`, kind: 'delay', ms: 500 })
  await app.tap('不通过')
  await app.tap('确定')
  await expect(bar(app).getByRole('button', { disabled: true })).toHaveCount(2)
  await app.isAt(pendingPage('list'))
  const body = { id, permission: 'koru:apply:coach', auditStatus: '3', auditInfo: '证书缺少年审页' }
  expect(bodies).toEqual([body, body])

  await app.start({ as, at: '/pages_A/vivew/coach/addCoach', query: { id, operator: 'detail' } })
  await app.shows('证书缺少年审页')
})

test('the second of two reviewers is refused, and then finds the decision of the first', async ({ app }) => {
  const { id, headline } = await applyAsCoach(app, '同时')
  await openTask(app, OPERATIONS, headline)
  // The details must be on screen before the colleague decides, or the page would open as already
  // finished and there would be nothing to refuse.
  await app.shows('申请信息')
  await app.call(ADMIN, 'POST', `${coaches}/audit`, { id, auditStatus: '2', auditInfo: '先到一步' })
  await decide(app, '不通过', '材料不全')
  await app.says('该申请已处理，请勿重复审核')
  await app.isAt(finishedPage('addCoach'), { id })

  await app.page.goBack()
  await expect(taskCard(app, headline)).toHaveCount(0)
  // A message may still point to the pending page after the decision. Opening it has to lead to
  // the finished page with the first reviewer's note.
  await app.push({ url: `${pendingPage('addCoach').slice(1)}?id=${id}`, extrasMap: {} })
  await app.isAt(finishedPage('addCoach'), { id })
  await app.shows('先到一步')
  await app.page.goBack()
  await app.isAt(pendingPage('list'))
})

test('a task that a colleague has decided since the list was read shows that, and leaves the list', async ({ app }) => {
  const { id, headline } = await applyAsCoach(app, '先手')
  await fromOffice(app, OPERATIONS, '未完成')
  // The card has to be drawn before the colleague decides, so that the tap meets a list that is
  // out of date.
  await taskCard(app, headline).waitFor()
  await app.call(ADMIN, 'POST', `${coaches}/audit`, { id, auditStatus: '2' })
  await taskCard(app, headline).click()
  await app.isAt(finishedPage('addCoach'))
  await app.page.goBack()
  await app.isAt(pendingPage('list'))
  await expect(taskCard(app, headline)).toHaveCount(0)
})

test.describe('without an answer', () => {
  test.use({ expectedError: lostAnswers })

  test('a decision that was taken leads on as any other', async ({ app }) => {
    const { headline } = await applyAsCoach(app, '失联')
    await openTask(app, OPERATIONS, headline)
    // The decision reaches the server but its answer is lost, and the detail request that could
    // confirm it is dropped. The reviewer therefore decides a second time.
    const faults = { [`${coaches}/audit`]: 'lose', [`${coaches}/detail`]: 'drop' } as const
    await tapAgain(app, faults, () => decide(app, '不通过', '材料不全'))
    await app.isAt(pendingPage('list'))
    await app.shows('暂无数据')
  })

  test("a colleague's rejection is not told as the reviewer's own", async ({ app }) => {
    const { id } = await applyAsCoach(app, '撞车')
    await app.start({ as: OPERATIONS, at: pendingPage('addCoach'), query: { id } })
    await app.shows('申请信息')
    await app.call(ADMIN, 'POST', `${coaches}/audit`, { id, auditStatus: '3', auditInfo: '照片模糊' })
    // Both decisions are rejections with status '3', so the status alone does not tell whose it
    // is. The notes differ, and the page must report the failure and then show 照片模糊.
    await app.fault({ path: `${coaches}/audit`, kind: 'lose' })
    await decide(app, '不通过', '材料不全')
    await app.says('网络异常,请重试')
    await app.isAt(finishedPage('addCoach'))
    await app.shows('审核意见：照片模糊')
  })
})

test('without the right there is no button, and the server takes no decision', async ({ app }) => {
  const { as, id } = await applyAsCoach(app, '越权')
  // A hidden bar would also pass before the menu has arrived, so its answer is awaited before the
  // bar is checked. The wait is set up before the start, which triggers the request.
  const menu = app.page.waitForResponse(/getSysMenuTreeDataApp/)
  await app.start({ as, at: pendingPage('addCoach'), query: { id } })
  await menu
  await app.shows('审核说明')
  await expect(bar(app)).toBeHidden()

  await app.start({ as: COMMITTEE, at: pendingPage('addCoach'), query: { id } })
  await app.says('没有权限查看')
  // Hiding the button is not enough: the server itself must refuse the applicant as well as the
  // committee member.
  for (const who of [as, COMMITTEE])
    await expect(app.call(who, 'POST', `${coaches}/audit`, { id, auditStatus: '2' })).rejects.toThrow('您暂无权限')
})

test('a new task leaves its reviewer a message, whose decision leads to the pending list', async ({ app }) => {
  const { id } = await applyAsCoach(app, '来信')
  await app.start({ as: OPERATIONS, at: '/pages_A/vivew/message/list' })
  await app.top.getByText('司马来信提交了教练员申请').click()
  // The browser loses a tap now and then that comes while this page is being drawn.
  await app.isAt('/pages_A/vivew/message/detail')
  await app.tap(/请及时处理/)
  // massage holds a JSON text, so the quotes around xi are part of the expected value.
  await app.isAt(pendingPage('addCoach'), { id, massage: '"xi"' })
  await decide(app, '通过')
  await app.isAt(pendingPage('list'))
  // The list has taken the place of the decided task in the history, so one step back reaches the
  // message.
  await app.page.goBack()
  await app.isAt('/pages_A/vivew/message/detail')
})

test('an article runs nothing before its reviewer, who can decide it with no list beneath', async ({ app, page }) => {
  // The content has two ways to run code, an onload attribute and a script element, and either
  // would set the title to 1. The test looks for both in the page and checks the title at the end.
  const content =
    '<p>正文</p><img src="/static/img/zw_2.png" onload="document.title=1"><script>document.title=1</script>'
  const id = await publish(app, { createStyle: '2', subTitle: '别有用心', content, thumbnail: picture })
  await app.start({ as: OPERATIONS, at: pendingPage('unitCont'), query: { id } })
  await app.shows(/正文.*文章封面图/)
  await expect(app.top.locator('[onload], script')).toHaveCount(0)
  const body = sent(app, '/audit')
  await decide(app, '不通过', '含有脚本')
  expect(await body).toMatchObject({ id, type: '1', auditLevel: '1', registerId: '800006', orgCode: '10000001' })
  // The task was opened by its address, with no list to return to, so the decision leads home.
  await app.isAt('/pages/index/index')
  expect(await page.title()).not.toBe('1')
})

test('the rows are those of the lit tab, however late another one answers', async ({ app }) => {
  await fromOffice(app, OPERATIONS, '未完成')
  await expect(app.top.locator('.task-card', { hasText: '推荐方申请' }).first()).toBeAttached()
  // Holds back the answer for 推荐方 while 教练员 is tapped. The later wait of 800 ms outlasts these 600
  // ms, so rows that arrive late would be caught by the last check.
  await app.fault({ path: '/koru/mobile/applyResult/list', kind: 'delay', ms: 600 })
  await app.tab('推荐方')
  await app.tab('教练员')
  await app.shows('欧阳杰')
  await app.page.waitForTimeout(800)
  await expect(app.top.locator('.task-card', { hasNotText: '教练员申请' })).toHaveCount(0)
})

test('a search stays over tabs and outlasts a failure, and a pull returns to all tasks', async ({ app }) => {
  await fromOffice(app, OPERATIONS, '未完成')
  await app.shows('到底了')
  await app.top.getByPlaceholder('请输入名称').fill('欧阳杰')
  await app.fault({ path: '/koru/mobile/applyResult/list', kind: 'refuse', msg: '系统繁忙' })
  await app.tab('教练员')
  await app.top.getByText('加载失败，点此重试').click()
  // An array with one pattern demands exactly one row. The search word must therefore have gone
  // along with both the change of tab and the retry.
  await expect(app.top.locator('.task-card')).toHaveText([/欧阳杰/])
  // Emptying the field is enough to bring the other rows back, without tapping 搜索.
  await app.top.getByPlaceholder('请输入名称').fill('')
  await expect(app.top.locator('.task-card', { hasNotText: '欧阳杰' }).first()).toBeVisible()
  await app.top.getByPlaceholder('请输入名称').fill('欧阳杰')
  await app.tap('搜索')
  await expect(app.top.locator('.task-card')).toHaveText([/欧阳杰/])

  // While the menu cannot be loaded, a pull clears the search but stays on 教练员. The next pull,
  // with the menu answering again, returns to 全部.
  await app.fault({ path: '/koru/mobile/userLogin/getSysMenuTreeDataApp', kind: 'refuse' })
  await pullDown(app)
  await expect(app.top.locator('.task-card', { hasNotText: '欧阳杰' }).first()).toBeVisible()
  await expect(app.top.getByRole('tab', { selected: true })).toHaveText('教练员')

  await pullDown(app)
  await expect(app.top.getByRole('tab', { selected: true })).toHaveText('全部')
  await app.shows('推荐方申请')
})
