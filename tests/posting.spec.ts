/*
 * Writes posts for the community stream, saves, publishes, loses and resumes them, and ends with
 * an enterprise application. write and reopen bring a new member to the editor, and ownPosts then
 * asks the server what exists, which tells one record from two. The fault "lose" stores a request
 * but withholds the answer, while "drop" keeps it from the server, and the app has to cope without
 * knowing which. Text that isn't saved is expected back after a reload and after a new start, and
 * endLogin cuts the session off at a chosen step.
 */
import { readFileSync } from 'node:fs'
import type { Post } from '@/records/community'
import type { EnterpriseDetail } from '@/records/enterprise'
import type { UserRecord } from '@/records/account'
import type { App } from './support/app'
import { choose, plain, type ChosenFile } from './support/files'
import { pick, sent, sentTo } from './support/forms'
import { lostAnswers, tapAgain } from './support/lost'
import { newMember, withProfile } from './support/people'
import { expect, test } from './test'

const STREAM = '/pages/realTimeList/realTimeList'
const OTHER_STREAM = '/pages_C/vivew/realTimeList/realTimeList'
const EDITOR = '/pages_C/vivew/submitIdea/submitIdea'
const TOPICS = '/pages_C/vivew/selectTopic/selectTopic'
const DRAFTS = '/pages_C/vivew/myHomePages/groupPage/draftBox'
const LIST = '/context/mobile/conInformation/queryConInfoListOfMobile'
const SAVE = '/context/mobile/conInformation/save'
const stored = { uploadsExplained: true }

test.use({ expectedError: lostAnswers })

const body = (app: App) => app.top.getByRole('textbox', { name: '请输入正文' })
const title = (app: App) => app.top.getByPlaceholder('请输入标题')
const upload = (app: App, place: string, files: ChosenFile[]) =>
  choose(app, app.top.getByRole('button', { name: place }), '从相册选择', files)

/**
 * Leaves an empty editor in front and returns the account, which callers need to sign in again or
 * to list its posts. The member is new, so those lists hold just what the test wrote.
 */
async function write(app: App, kind: string) {
  const as = await withProfile(app, newMember(), '王', '明')
  await app.start({ as, stored, at: STREAM })
  await app.tap('发布')
  await app.tap(kind)
  await app.isAt(EDITOR)
  return as
}

async function reopen(app: App, draft: Partial<Post>) {
  const as = await withProfile(app, newMember(), '王', '明')
  // Saved before the app starts, so the draft box opens with this one row and 编辑 can't mean
  // another. A status in the draft would win over the 0.
  await app.call(as, 'POST', SAVE, { status: 0, ...draft })
  await app.start({ as, stored, at: DRAFTS })
  await app.tap(/编辑/)
  await app.isAt(EDITOR)
  return as
}

/**
 * The account number is read from the app's own storage, so the app must have been started with
 * the same account before. The status is a list with commas, where 0 means drafts and 1 what is
 * published; the newest post comes first, and one page of 20 has to suffice.
 */
async function ownPosts(app: App, as: string, status: string) {
  const { conAccNo } = await app.stored<{ conAccNo: string }>('communityInfo')
  return app.call<Post[]>(as, 'POST', LIST, { status, conAccNo, pageNum: 1, pageSize: 20 })
}

/** Saves a post, but the answer is lost, and so is what the app asks then. */
async function tapInVain(app: App, button: string) {
  // Both faults must be in place before the tap. If the list still answered, the app could find
  // the stored post and carry on as after a success, which other tests here rely on by losing the
  // save alone.
  await app.fault({ path: SAVE, kind: 'lose' })
  await app.fault({ path: LIST, kind: 'refuse' })
  await app.tap(button)
  await app.says('网络异常,请重试')
}

/** The next call of the page in front is the first to hear of it: the home tab below has loaded by then. */
async function endLogin(app: App, phone: string) {
  await app.page.waitForLoadState('networkidle')
  await app.desk('POST', 'end-login', { phone })
}

test('an article with pictures is left as a draft, reopened, published, approved and read', async ({ app }) => {
  await write(app, '写文章')
  await title(app).fill('第一次打全场')
  await body(app).click()
  await app.page.keyboard.insertText('\u3000\u3000开场很紧张，')
  await app.tap('加粗')
  await app.page.keyboard.insertText('后来放开了')
  await expect(app.top.getByRole('button', { name: '加粗' })).toHaveAttribute('aria-pressed', 'true')
  // The shortest side may be 128 but not 127, and the ending may be in capitals, so two of the
  // three pictures reach the body.
  const files = [plain('a.jpg', 400, 128), plain('small.jpg', 127, 300), plain('b.JPG', 300, 200)]
  await upload(app, '插入图片', await Promise.all(files))
  await app.says('图片最短边128像素')
  await expect(body(app).locator('img')).toHaveCount(2)

  // The back key ends the question, and throws nothing away.
  await app.tap('取消')
  await expect(app.page.getByText('是否保存为草稿')).toBeVisible()
  await app.page.goBack()
  await expect(app.page.getByText('是否保存为草稿')).toBeHidden()
  await app.tap('返回')
  await app.tap('保存')
  await app.isAt(STREAM)

  await app.open(DRAFTS)
  await app.tap(/第一次打全场/)
  await expect(body(app).locator('strong').first()).toHaveText('后来放开了')
  await app.tap('下一步')
  await app.isAt(TOPICS)
  await app.tap('发表')
  await app.says('至少选择一个话题')
  await app.tap('添加封面')
  await app.page.getByText('从正文提取').tap()
  await expect(app.top.getByText('替换')).toHaveCount(2)
  await app.top.getByText('左标题右图片').tap()
  await app.tap('比赛现场')

  // What was chosen lives on in the editor.
  await app.page.goBack()
  await app.isAt(EDITOR)
  await app.tap('下一步')
  await app.isAt(TOPICS)
  const published = sent(app, SAVE)
  await app.tap('发表')
  const post: Post = await published
  expect(post).toMatchObject({ status: 1, articleLayout: 1, contentCategory: '2' })
  expect(JSON.parse(post.thumbnail)).toMatchObject([{ width: 400, height: 128 }, { width: 300 }])
  expect(post.content).toContain(`<p style='font-size: 16px'>\u3000\u3000开场很紧张，<strong>后来放开了`)
  await app.isAt(DRAFTS)
  await expect(app.top.getByText('暂无数据')).toBeVisible()

  await app.desk('POST', 'decide', { id: post.id, auditStatus: '2' })
  await app.start({ at: STREAM })
  await app.top.getByText('第一次打全场').tap()
  await expect(app.top.locator('.rich-text img')).toHaveCount(2)
})

test('a short video is published as one record, however often it is saved', async ({ app }) => {
  const libraries: string[] = []
  // Listens from before the editor opens: a video needs no rich text, so the library for it must
  // not be fetched up to the end of the test.
  app.page.on('request', (request) => /quill/.test(request.url()) && libraries.push(request.url()))
  await write(app, '短视频')
  const saves = sentTo(app, SAVE)
  await title(app).fill('压哨三分')
  await app.tap('下一步')
  await app.says('请上传视频')
  // A real recording, because the size of 640 by 360 and the time of 30 expected below are read
  // from it.
  const buffer = readFileSync('server/files/sample.mp4')
  await upload(app, '添加视频', [{ name: 'shot.mp4', mimeType: 'video/mp4', buffer }])
  await app.top.getByRole('button', { name: '播放视频' }).waitFor()
  await app.tap('下一步')
  await app.isAt(TOPICS)
  await app.tap('保存')
  await app.says('保存成功')
  await app.page.goBack()
  await app.isAt(EDITOR)
  await app.tap('下一步')
  await app.tap('训练日常')
  await app.top.getByRole('button', { name: '发表' }).dblclick()
  await app.isAt(STREAM)
  // Matching an array also checks its length. Of three taps two requests remain: the draft without
  // an id, then one publication that carries the id from the first answer, double click or not.
  expect(saves).toMatchObject([
    { id: '', status: 0 },
    { id: expect.stringMatching(/\d/), status: 1, thumbnail: '', videoWidth: 640, videoHeight: 360, videoTime: 30 },
  ])
  expect(libraries).toEqual([])
})

test('reloads lose nothing that was written, and make no second record', async ({ app }) => {
  await write(app, '写文章')
  const saves = sentTo(app, SAVE)
  await title(app).fill('赛后总结')
  await body(app).fill('还没有保存')
  // What is typed reaches the history entry a little later, and a reload before that would find
  // the old state.
  await app.page.waitForFunction(() => JSON.stringify(history.state).includes('还没有保存'))
  await app.page.reload()
  await expect(title(app)).toHaveValue('赛后总结')
  await expect(body(app)).toHaveText('还没有保存')
  await app.tap('下一步')
  await app.isAt(TOPICS)
  await app.tap('训练日常')
  await app.top.getByText('左标题右图片').tap()
  await upload(app, '添加封面', [await plain('a.jpg', 300, 200)])
  await expect(app.top.getByText('替换')).toHaveCount(1)
  await app.page.reload()
  await expect(app.top.getByText('替换')).toHaveCount(1)
  await app.fault({ path: SAVE, kind: 'lose' })
  await app.tap('保存')
  await app.says('操作成功')
  await app.page.reload()
  await app.isAt(TOPICS)
  await app.page.goBack()
  await expect(title(app)).toHaveValue('赛后总结')
  await expect(body(app)).toHaveText('还没有保存')
  await app.tap('下一步')
  await app.isAt(TOPICS)
  await app.tap('发表')
  await app.says('发表成功')
  const chosen = { articleLayout: 1, contentCategory: '1', thumbnail: expect.stringContaining('url') }
  // The second request has an id although the first one's answer never came and the page was
  // reloaded in between, so the id was looked up and kept. Layout, topic and cover are the same in
  // both.
  expect(saves).toMatchObject([
    { id: '', ...chosen },
    { id: expect.stringMatching(/\d/), ...chosen },
  ])
})

test('a draft whose answer was lost stays one record, with all that was written since', async ({ app }) => {
  const as = await write(app, '发想法')
  const text = app.top.getByPlaceholder('这一刻的想法...')
  const own = async (status: string) => (await ownPosts(app, as, status)).map(({ subTitle }) => subTitle)
  await text.fill('第一句')
  await tapInVain(app, '存草稿')
  await text.fill('第一句，第二句')
  // The app never got the id of the first save. It must find that record and overwrite it; saving
  // anew would leave two drafts in the list.
  await app.tap('存草稿')
  await app.says('保存成功')
  expect(await own('0')).toEqual(['第一句，第二句'])

  await app.tap('下一步')
  await app.tap('训练日常')
  await app.fault({ path: SAVE, kind: 'lose' })
  await app.tap('发表')
  await app.isAt(STREAM)
  expect(await own('0')).toEqual([])
  expect(await own('1,2')).toEqual(['第一句，第二句'])
})

test('an article that the server never got isn’t taken for the one of the same title', async ({ app }) => {
  const as = await write(app, '写文章')
  await title(app).fill('周报')
  await body(app).fill('第一周')
  await app.tap('存草稿')
  await app.says('保存成功')
  await app.tap('取消')
  await app.tap('不保存')
  await app.tap('发布')
  await app.tap('写文章')
  await title(app).fill('周报')
  await body(app).fill('第二周')
  // The request never reaches the server, where 第一周 already stands under the same title. Taking
  // that one for the lost save would leave 第二周 unsaved or overwrite the older article.
  await tapAgain(app, { [SAVE]: 'drop' }, () => app.tap('存草稿'))
  await app.says('保存成功')
  const texts = (await ownPosts(app, as, '0')).map(({ content }) => content)
  expect(texts).toEqual([expect.stringContaining('第二周'), expect.stringContaining('第一周')])
})

/**
 * Each way ends on the topic page, where the shared test goes on to publish again. It gets the
 * account as well, since a new start has to sign in.
 */
const comingBack: Record<string, (app: App, as: string) => Promise<unknown>> = {
  'from another topic page': async (app) => {
    await app.page.goBack()
    await app.isAt(EDITOR)
    await app.tap('下一步')
  },
  'after a reload': (app) => app.page.reload(),
  'after a new start': async (app, as) => {
    await app.start({ as, at: STREAM })
    await app.tap('发布')
    await app.tap('继续编辑“赢了”')
    await app.isAt(EDITOR)
    await app.tap('下一步')
  },
}

for (const [way, comeBack] of Object.entries(comingBack))
  test(`a post whose answer was lost is published once, also ${way}`, async ({ app }) => {
    const as = await write(app, '发想法')
    // The space at the end belongs to the case: the stored text and the offer to continue read 赢了,
    // so a comparison with what was typed must not stumble over it.
    await app.top.getByPlaceholder('这一刻的想法...').fill('赢了 ')
    await app.tap('下一步')
    await app.tap('训练日常')
    await tapInVain(app, '发表')
    await comeBack(app, as)
    await app.isAt(TOPICS)
    await app.tap('发表')
    await app.isAt(STREAM)
    expect(await ownPosts(app, as, '0,1,2')).toMatchObject([{ subTitle: '赢了', status: 1 }])
  })

test('a publication without an answer that has arrived is done, also for “存草稿”', async ({ app }) => {
  const as = await write(app, '发想法')
  await app.top.getByPlaceholder('这一刻的想法...').fill('赢了')
  await app.tap('下一步')
  await app.tap('训练日常')
  await tapInVain(app, '发表')
  await app.page.goBack()
  await app.isAt(EDITOR)
  // The post is already out, so saving it as a draft would take it back. The app has to look
  // first, and the record keeps status 1.
  await app.tap('存草稿')
  await app.says('该内容已发布')
  await app.isAt(STREAM)
  expect(await ownPosts(app, as, '0,1,2')).toMatchObject([{ subTitle: '赢了', status: 1 }])
  await app.tap('发布')
  // With nothing unsaved, 发布 offers the kinds of post at once instead of asking whether to
  // continue.
  await expect(app.page.getByText('发想法')).toBeVisible()
})

test('a post that was mended after its publication goes out beside it once its writer knows', async ({ app }) => {
  const as = await write(app, '发想法')
  const text = app.top.getByPlaceholder('这一刻的想法...')
  await text.fill('赢了三分')
  await app.tap('下一步')
  await app.tap('训练日常')
  await tapInVain(app, '发表')
  await app.page.goBack()
  await text.fill('赢了五分')
  await app.tap('下一步')
  await app.isAt(TOPICS)
  await app.tap('发表')
  // The stored post says 三分 and the page now 五分, so the app may neither call the new text
  // published nor overwrite the old one. It sends nothing this time; once the writer has
  // confirmed, the next tap makes a second record.
  await expect(app.page.getByText('上一次的提交已成功，这一次未提交')).toBeVisible()
  await app.tap('确定')
  expect(await ownPosts(app, as, '0,1,2')).toMatchObject([{ subTitle: '赢了三分', status: 1 }])

  await app.fault({ path: SAVE, kind: 'lose' })
  await app.tap('发表')
  await app.isAt(STREAM)
  expect(await ownPosts(app, as, '0,1,2')).toMatchObject([{ subTitle: '赢了五分' }, { subTitle: '赢了三分' }])
})

test('a new start offers what is unsaved, and nothing else', async ({ app }) => {
  test.slow()
  const content = '<p><span style="font-size: 16px">第一稿</span></p>'
  let editorComes = false
  // As long as editorComes is false the route is neither continued nor aborted, so the request for
  // the editor hangs and the page stays without its body.
  await app.page.route(/quill/, (route) => (editorComes ? route.continue() : undefined))
  const as = await reopen(app, { createStyle: '2', subTitle: '赛后总结', content, contentCategory: '99,2' })
  const startAgain = async () => {
    await app.start({ as, at: DRAFTS })
    await app.tap(/编辑/)
  }
  await app.page.waitForFunction(() => JSON.stringify(history.state).includes('editorKey'))
  editorComes = true
  // The draft was opened but not changed, and the first time its editor never came. Neither visit
  // may count as unsaved work, so both starts lead straight to the draft.
  await startAgain()
  await expect(body(app)).toHaveText('第一稿')
  await startAgain()
  await app.isAt(EDITOR)

  await body(app).fill('第二稿 ')
  await app.tap('下一步')
  // The editor has a button "保存" too.
  await app.shows('发表')
  await app.tap('保存')
  await app.says('保存成功')
  await app.page.reload()
  await app.page.goBack()
  // A regular expression is matched without the trimming that a plain string gets, so this shows
  // that the typed space is still there.
  await expect(body(app)).toHaveText(/^第二稿\s$/)
  await startAgain()
  await expect(body(app)).toHaveText('第二稿')

  await body(app).fill('第三稿')
  await startAgain()
  await app.tap('打开已保存的草稿')
  await expect(body(app)).toHaveText('第二稿')
  // Saving the stored draft must not settle 第三稿, which was set aside when that draft was opened:
  // the next start still offers it.
  await app.tap('保存')
  await app.says('保存成功')
  await startAgain()
  await app.tap('继续编辑“赛后总结”')
  await expect(body(app)).toHaveText('第三稿')

  await startAgain()
  await app.tap('打开已保存的草稿')
  await body(app).fill('第四稿')
  await app.tap('保存')
  await app.says('保存成功')
  await startAgain()
  await expect(body(app)).toHaveText('第四稿')
})

test('two unsaved posts stay kept until each is saved, whichever comes first', async ({ app }) => {
  const as = await withProfile(app, newMember(), '王', '明')
  await app.start({ as, stored })
  const { registerUserId } = await app.stored<UserRecord>('userData')
  // As an earlier version of the app has kept it.
  const article = { type: 'article', createStyle: '2', content: '<p>写了一个晚上 &amp; 一个早上</p>' }
  await app.start({ at: STREAM, stored: { unsavedPosts: { [registerUserId]: article } } })
  await app.tap('发布')
  // The article has no title, so the offer quotes its text, without the tags and with the entity
  // read as one sign, cut after 12 characters.
  await app.tap('继续编辑“写了一个晚上 & 一个早…”')
  await expect(body(app)).toHaveText('写了一个晚上 & 一个早上')
  await app.push({ url: OTHER_STREAM.slice(1), extrasMap: {} })
  await app.isAt(OTHER_STREAM)
  await app.page.reload()
  await app.tap('发布')
  await app.tap('发想法')
  await app.top.getByPlaceholder('这一刻的想法...').fill('赢了')

  await app.start({ at: STREAM })
  await app.tap('发布')
  await app.tap('写新内容')
  await app.tap('取消')
  await app.tap('发布')
  await app.tap(/继续编辑“写了/)
  await title(app).fill('赛季总结')
  await app.tap('存草稿')
  await app.says('保存成功')
  await app.start({ at: STREAM })
  await app.tap('发布')
  // Saving settles the article alone; the thought, which came later and was never saved, is still
  // offered.
  await expect(app.page.getByText('赛季总结')).toBeHidden()
  await app.tap('继续编辑“赢了”')
  await expect(app.top.getByPlaceholder('这一刻的想法...')).toHaveValue('赢了')
})

test('a login that ends with the tap on 存草稿 leaves the article on the phone, for its writer alone', async ({
  app,
}) => {
  const as = await write(app, '写文章')
  await title(app).fill('赛季总结')
  await body(app).fill('写了一个晚上')
  // The session ends before the tap, so the save is what finds out, and the app falls back to the
  // home page with the text unsaved.
  await endLogin(app, as)
  await app.tap('存草稿')
  await app.isAt('/pages/index/index')

  await app.start({ as: '13800000008', at: STREAM })
  await app.tap('发布')
  await expect(app.page.getByText('发想法')).toBeVisible()

  await app.start({ as, at: STREAM })
  await app.tap('发布')
  await expect(app.page.getByText('上次的内容尚未保存，是否继续编辑？')).toBeVisible()
  await app.tap('继续编辑“赛季总结”')
  await app.isAt(EDITOR)
  await expect(title(app)).toHaveValue('赛季总结')
  await expect(body(app)).toHaveText('写了一个晚上')
  await app.tap('存草稿')
  await app.says('保存成功')
  await app.page.goBack()
  await app.tap('不保存')
  await app.tap('发布')
  await expect(app.page.getByText('发想法')).toBeVisible()
})

test('what is written outlives a login that has ended while its page wasn’t set up', async ({ app }) => {
  const as = await write(app, '发想法')
  await app.top.getByPlaceholder('这一刻的想法...').fill('写到一半')
  await app.tap('下一步')
  await app.isAt(TOPICS)
  await app.tap('训练日常')
  await endLogin(app, as)
  // The page starts over with a session that has already ended, so it has to leave before its
  // content is back. The text and the chosen topic must not be overwritten by that empty state.
  await app.page.reload()
  await app.isAt('/pages/index/index')
  await app.start({ as, at: '/pages_C/vivew/myHomePages/personIndex' })
  await app.tap('发布')
  await app.tap('继续编辑“写到一半”')
  await expect(app.top.getByPlaceholder('这一刻的想法...')).toHaveValue('写到一半')
  await app.tap('下一步')
  await expect(app.top.getByRole('button', { name: '训练日常' })).toHaveAttribute('aria-pressed', 'true')
})

test('what was written to a draft that another phone has published or deleted becomes a new one', async ({ app }) => {
  const as = await withProfile(app, newMember(), '王', '明')
  const draft = { createStyle: '1', status: 0, subTitle: '旧稿', contentCategory: '1' }
  const { id } = await app.call<Post>(as, 'POST', SAVE, draft)
  await app.start({ as, stored, at: DRAFTS })
  await app.tap(/旧稿/)
  const text = app.top.getByPlaceholder('这一刻的想法...')
  await text.fill('第二稿')
  await endLogin(app, as)
  await app.tap('保存')
  await app.isAt('/pages/index/index')
  // Acts as the other phone and publishes the old text under the same id, while 第二稿 waits unsaved
  // on this one. Saving it must then create a new draft and leave the post alone.
  await app.call(as, 'POST', SAVE, { ...draft, id, status: 1 })
  await app.start({ as, at: STREAM })
  await app.tap('发布')
  await app.tap('继续编辑“第二稿”')
  await app.tap('保存')
  await app.isAt(STREAM)

  await app.open(DRAFTS)
  await app.tap(/第二稿/)
  await text.fill('第三稿')
  const [second] = await ownPosts(app, as, '0')
  // The same again with a deletion: the id the editor holds leads nowhere now, and 第三稿 has to be
  // saved as new.
  await app.call(as, 'GET', `/context/mobile/conInformation/delete/${second!.id}`)
  await app.tap('保存')
  await app.isAt(DRAFTS)

  // Deleting a draft deletes no post that is out.
  await app.tap(/第三稿/)
  const [third] = await ownPosts(app, as, '0')
  await app.call(as, 'POST', SAVE, { ...draft, subTitle: '第三稿', id: third!.id, status: 1 })
  await app.tap('删除')
  await app.tap('确定')
  await app.says('该内容已发布')
  await app.isAt(DRAFTS)
  expect(await ownPosts(app, as, '0,1,2')).toMatchObject([{ subTitle: '第三稿' }, { subTitle: '旧稿' }])
})

test('an old row of the draft box opens the draft as it is now, and none that is published', async ({ app }) => {
  const as = await withProfile(app, newMember(), '王', '明')
  const draft = { createStyle: '1', status: 0, subTitle: '旧稿', contentCategory: '1' }
  const { id } = await app.call<Post>(as, 'POST', SAVE, draft)
  await app.start({ as, stored, at: DRAFTS })
  await app.shows('旧稿')
  // The row is on the screen by now and keeps its old text, so the tap that follows tests whether
  // the editor reads the draft afresh.
  await app.call(as, 'POST', SAVE, { ...draft, id, subTitle: '新稿' })
  await app.tap(/旧稿/)
  await expect(app.top.getByPlaceholder('这一刻的想法...')).toHaveValue('新稿')
  await app.page.goBack()
  await app.tap('不保存')
  await app.isAt(DRAFTS)
  await app.call(as, 'POST', SAVE, { ...draft, id, status: 1 })
  await app.tap(/旧稿/)
  await app.says('该草稿已发布或删除')
  await app.shows('暂无数据')
})

test('the back key ends the upload of all pictures that were picked', async ({ app }) => {
  await write(app, '写文章')
  const uploads = sentTo(app, '/filemanage/upload')
  // The delay of 2 seconds lets the back key fall into the first upload. Pictures go out one after
  // the other, and one request in the end means that the second was never begun.
  await app.fault({ path: '/filemanage/upload', kind: 'delay', ms: 2000 })
  await upload(app, '插入图片', [await plain('a.jpg', 300, 200), await plain('b.jpg', 300, 200)])
  await app.says('上传中')
  await app.page.goBack()
  await expect(app.page.getByText('上传中')).toBeHidden()
  // The next one would follow within a second.
  await app.page.waitForTimeout(1500)
  expect(uploads).toHaveLength(1)
  await app.isAt(EDITOR)
})

test('the toolbar keeps what an input method is composing, and pastes over a selection', async ({ app, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await write(app, '写文章')
  const browser = await context.newCDPSession(app.page)
  // Leaves a composition open, as an input method does before a word is confirmed; a further call
  // replaces the text in it, so touzhong turns into 投中.
  const compose = (text: string) =>
    browser.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  await app.page.evaluate(() => navigator.clipboard.writeText('三分'))
  await body(app).click()
  await compose('今天')
  await expect(body(app)).not.toHaveClass(/ql-blank/)
  await app.tap('加粗')
  await expect(app.top.getByRole('button', { name: '加粗' })).toHaveAttribute('aria-pressed', 'true')
  await compose('touzhong')
  await compose('投中')
  await app.tap('粘贴')
  // Neither tap on the toolbar may swallow the open word. 今天 precedes the bold, 投中 takes it, and
  // the pasted 三分 doesn't.
  await expect(body(app)).toHaveText('今天投中三分')
  await expect(body(app).locator('strong')).toHaveText('投中')
  await app.page.keyboard.press('ControlOrMeta+a')
  await app.tap('粘贴')
  await expect(body(app)).toHaveText('三分')
})

test('the toolbar stands above a keyboard that only covers the page', async ({ app, page }) => {
  await write(app, '写文章')
  await page.evaluate(() => {
    // Imitates a keyboard that shrinks the visible part but not the layout. The fixed value hides
    // the browser's own, and the event has to be sent by hand because nothing was really resized.
    Object.defineProperty(visualViewport, 'height', { value: 500 })
    visualViewport!.dispatchEvent(new Event('resize'))
  })
  const bottom = () => app.top.locator('.toolbar').evaluate((toolbar) => toolbar.getBoundingClientRect().bottom)
  await expect.poll(bottom).toBe(500)
})

test('a member muted since the login can open no draft', async ({ app }) => {
  await app.start({
    as: '13800000010',
    at: DRAFTS,
    stored: { communityInfo: { conAccNo: 'CA800010', permissionStatus: '0' } },
  })
  await app.tap(/编辑/)
  // The stored status dates from the login, so the ban has to come from a fresh answer; confirming
  // leaves the draft box in front.
  await expect(app.page.getByText('您的账号存在违规已被禁言至2099-12-31 23:59:59')).toBeVisible()
  await app.tap('确认')
  await app.isAt(DRAFTS)
})

test('hostile HTML in a draft does nothing and is not saved again; the rest of the draft is', async ({ app }) => {
  // Whatever runs this changes the page title, which is checked at the end. It is tried as two
  // event attributes, a link and a script element.
  const attack = `document.title='hacked'`
  const content = `<p onclick="${attack}">正文<a href="javascript:${attack}">链接</a></p><img src="x" onerror="${attack}"><script>${attack}</script><iframe src="/dev"></iframe>`
  const kept = { title: '别处的标题', contentCategory: '99,1' }
  await reopen(app, { createStyle: '2', subTitle: '旧稿', content, thumbnail: '/files/sample/still/1.jpg', ...kept })
  await body(app).getByText('正文链接').click()
  const saved = sent(app, SAVE)
  await app.tap('保存')
  const post: Post = await saved
  expect(post).toMatchObject({ ...kept, thumbnail: expect.stringContaining('still/1.jpg') })
  expect(post.content).not.toMatch(/hacked|<(a|img|script|iframe)/)
  expect(await app.page.title()).not.toBe('hacked')
  await app.isAt(DRAFTS)
})

test('a picture in the body is resized and removed, and a draft deleted', async ({ app }) => {
  await reopen(app, {
    createStyle: '2',
    subTitle: '配图',
    content: '<p><img src="/files/sample/still/1.jpg" width="200"></p>',
  })
  const picture = body(app).locator('img')
  await expect(picture).toHaveJSProperty('complete', true)
  await picture.click()
  await app.top.getByLabel('调整大小').dragTo(picture, { targetPosition: { x: 120, y: 20 } })
  // The handle is dropped 120 pixels from the picture's left edge, so the width falls from 200 to
  // about 120; 110 to 129 are accepted.
  await expect(picture).toHaveAttribute('width', /^1[12]\d$/)
  await app.tap('删除图片')
  await app.tap('保存')
  await app.says('请输入正文内容')
  await app.fault({ path: '/context/mobile/conInformation/delete', kind: 'lose' })
  await app.tap('删除')
  await app.tap('确定')
  await app.isAt(DRAFTS)
  await expect(app.top.getByText('暂无数据')).toBeVisible()
})

test.describe(() => {
  test.use({ expectedError: /Failed to load resource/ })

  test('a failed upload and a failed save lose nothing', async ({ app }) => {
    await write(app, '发想法')
    const text = app.top.getByPlaceholder('这一刻的想法...')
    const pictures = app.top.getByRole('button', { name: '查看图片' })
    await text.fill('雨天也要练球')
    await upload(app, '添加图片', [await plain('a.jpg', 300, 300)])
    await expect(pictures).toHaveCount(1)
    await app.fault({ path: '/filemanage/upload', kind: 'refuse', msg: '存储已满' })
    await upload(app, '添加图片', [await plain('b.jpg', 300, 300)])
    await app.says('存储已满')

    await app.fault({ path: SAVE, kind: 'error', msg: '服务端失败' })
    await app.tap('取消')
    await app.tap('保存')
    await app.says('服务端失败')
    await expect(text).toHaveValue('雨天也要练球')
    await expect(pictures).toHaveCount(1)
    await app.tap('存草稿')
    await app.says('保存成功')
    await app.tap('取消')
    await expect(app.page.getByText('是否保存本次修改')).toBeVisible()
    await app.tap('不保存')
    await app.isAt(STREAM)
  })
})

test('an enterprise application is sent, withdrawn, sent again and approved', async ({ app }) => {
  const path = '/context/mobile/conEntAccountApply'
  const as = await withProfile(app, newMember(), '王', '明')
  await app.start({ as, stored, at: '/pages_C/vivew/myHomePages/groupPage/enterpriseSGS' })
  const bodies = sentTo(app, `${path}/apply`)
  await app.tap('提交申请')
  await app.says('请输入企业机构名称')
  const texts = {
    企业机构名称: '北京飞鹰体育有限公司',
    简称: '飞鹰',
    详细地址: '东四北大街1号',
    统一信用代码: '91110101MA01ABCD2X',
  }
  for (const [label, text] of Object.entries(texts)) await app.top.getByPlaceholder(`请输入${label}`).fill(text)
  await pick(app, '所在地')
  for (let done = 1; done <= 5; done++) {
    await choose(app, app.top.getByLabel('点击上传').first(), '从手机相册选择', [await plain('a.jpg', 300, 200)])
    // A filled place changes its label, so the first match is the next free one. Waiting for the
    // count keeps the next round from hitting a place whose upload is still under way.
    await expect(app.top.getByLabel('查看图片')).toHaveCount(done)
  }
  await app.fault({ path: `${path}/apply`, kind: 'refuse', msg: '系统繁忙' })
  await app.tap('提交申请')
  await app.says('系统繁忙')
  await app.fault({ path: `${path}/apply`, kind: 'lose' })
  await app.tap('提交申请')
  await app.fault({ path: `${path}/cancel`, kind: 'lose' })
  // Offered although the answer to the application was lost, so the app has found out that it
  // arrived. The withdrawal loses its answer too and is found out the same way.
  await app.tap('撤回申请')
  await app.tap('确定')
  await app.tap('重新编辑')
  await app.tap('提交申请')
  await expect(app.top.getByText('待审核')).toBeVisible()
  // One body for each of the three tries: refused, answer lost, and sent again after the
  // withdrawal.
  expect(bodies.map(({ contactsTel }) => contactsTel)).toEqual(Array(3).fill(`+86${as}`))

  const { apply } = await app.call<EnterpriseDetail>(as, 'POST', `${path}/getDetail`, {})
  await app.desk('POST', 'decide', { id: apply!.id, auditStatus: '2' })
  await app.page.reload()
  await expect(app.top.getByText('北京飞鹰体育有限公司')).toBeVisible()
  await expect(app.top.locator('.footer-button')).toHaveCount(0)
})
