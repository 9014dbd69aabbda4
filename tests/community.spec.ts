/*
 * Drives the community pages in a browser and checks that the pages, the server and the page
 * history agree. Tests set up posts and decisions with direct calls, open a page with `app.start`,
 * and then go by taps and `page.goBack()`. Pages left underneath stay in the history, so many
 * checks come after going back: a change made above has to show below as well. A fault is queued
 * just before the action that should meet it, and is used up by one request. With the kind `lose`
 * the server acts, but its answer doesn't arrive.
 */
import type { Locator } from '@playwright/test'
import { unconfirmedPaths } from '@/config/unconfirmedPaths'
import type { Post, PostComment } from '@/records/community'
import type { App } from './support/app'
import { choose, plain } from './support/files'
import { lostAnswers } from './support/lost'
import { newMember, signIn, withProfile } from './support/people'
import { expect, test } from './test'

const STREAM = '/pages/realTimeList/realTimeList'
const DETAIL = '/pages_C/vivew/realTime/realTime'
const VIDEO = '/pages_C/vivew/videoInfo/videoInfo'
const HOME = '/pages_C/vivew/myHomePages'
const POSTS = '/context/mobile/conInformation'

// Set for the whole file, because tests throughout it lose answers on purpose.
test.use({ expectedError: lostAnswers })

/**
 * The name has to be exact: 关注 is also part of 已关注, so a loose match would find the button in
 * either state.
 */
const button = (within: Locator, name: string) => within.getByRole('button', { name, exact: true })
const cards = (app: App) => app.top.locator('.post-card')
const box = (app: App) => app.page.getByPlaceholder('评论千万条,友善第一条')
/**
 * Posts and comments are decided by the same request, so this takes the id of either. The refused
 * video below uses it with '3' and a reason.
 */
const approve = (app: App, id: string) => app.desk('POST', 'decide', { id, auditStatus: '2' })
const readPost = (app: App, id: string) => app.call<Post>(undefined, 'POST', `${POSTS}/detail`, { id })

/** An idea in the stream, by a member who has nothing else. */
async function newPost(app: App, subTitle: string) {
  const author = await withProfile(app, newMember(), '王', '明')
  const form = { createStyle: '1', status: 1, subTitle, contentCategory: '1' }
  const { id } = await app.call<Post>(author, 'POST', `${POSTS}/save`, form)
  await approve(app, id)
  // The post is read again once it is approved. Comments are listed by its `informationNo`, not by
  // its `id`, so tests need the whole record.
  return { author, ...(await readPost(app, id)) }
}

test('a reader likes, collects, shares and follows, and the pages below keep in step', async ({ app, page }) => {
  const { id } = await newPost(app, '今晚加练罚球')
  await app.start({ as: newMember(), at: STREAM })
  // A locator is resolved anew at each use. This one finds the card in the stream, and later the
  // card of the same post among the collected ones.
  const card = cards(app).filter({ hasText: '今晚加练罚球' })
  await card.getByText('今晚加练罚球').click()
  await app.isAt(DETAIL, { type: 'idea', id })

  await button(app.top, '点赞').click()
  await expect(button(app.top, '点赞')).toContainText('1')
  await button(app.top, '收藏').click()
  await button(app.top, '分享').click()
  await app.tap('微信')
  await expect(page.getByLabel('模拟微信')).toContainText(`realTime?type=idea&id=${id}`)
  await app.tap('发送')
  await expect(button(app.top, '分享')).toContainText('1')

  await app.top.locator('.who').click()
  await app.isAt(`${HOME}/othersIndex`)
  // Only the first tap is refused. The second finds the button still saying 关注, which shows that
  // the refusal left the mark alone.
  await app.fault({ path: '/context/mobile/conEntUserAcc/saveFocus', kind: 'refuse', msg: '操作太频繁' })
  await app.tap('关注')
  await app.says('操作太频繁')
  await app.tap('关注')
  await expect(button(app.top, '已关注')).toBeVisible()
  await page.goBack()
  await app.isAt(DETAIL)
  // The follow was made on the home page above, so this page has to take it over without being
  // opened again.
  await expect(button(app.top, '已关注')).toBeVisible()
  await page.goBack()
  for (const name of ['点赞', '收藏', '分享']) await expect(button(card, name)).toContainText('1')

  await app.tap('我的主页')
  await app.tap(/1\s*收藏/)
  // A card that is no longer collected stays in the open list with its button released, so the tap
  // can still be undone there.
  await button(card, '收藏').click()
  await expect(button(card, '收藏')).toHaveAttribute('aria-pressed', 'false')
  await page.goBack()
  await app.tap(/1\s*关注/)
  await app.tap('已关注')
  await app.tap('取消')
  await app.says('取消操作')
  await app.tap('已关注')
  await app.tap('确定')
  await expect(button(app.top, '关注')).toBeVisible()
})

test('a comment waits for approval, and the author answers it from the messages', async ({ app, page }) => {
  const { id, informationNo, author } = await newPost(app, '谁来一起练运球')
  const reader = '13800000008'
  await app.start({ as: reader, at: DETAIL, query: { id } })
  await app.tap('写评论...')
  await app.tap('发表')
  await app.says('请输入内容')
  await box(app).fill('算我一个')
  await app.fault({ path: unconfirmedPaths.addComment, kind: 'lose' })
  await page.getByRole('button', { name: '发表' }).dblclick()
  // A list with one pattern demands exactly one comment. Neither the second click nor the lost
  // answer may add another.
  await expect(app.top.locator('.comment')).toHaveText([/算我一个.*审核中/])
  // The comment still waits for approval, so it is read as its own writer.
  const [comment] = await app.call<PostComment[]>(reader, 'POST', `${POSTS}Comment/list`, { informationNo })
  await approve(app, comment!.id)

  await app.start({ as: author, at: `${HOME}/personIndex` })
  await expect(app.top.locator('.van-badge--dot')).toBeVisible()
  await app.tap(/消息/)
  await app.tap(/算我一个/)
  await box(app).fill('周六见')
  await app.fault({ path: `${POSTS}CommentReply/addCommentReplyInfo`, kind: 'refuse', msg: '请稍后再试' })
  await app.tap('发表')
  await app.says('请稍后再试')
  // A refused reply stays in the box, and the next tap sends it without typing it again.
  await expect(box(app)).toHaveValue('周六见')
  await app.fault({ path: `${POSTS}CommentReply/addCommentReplyInfo`, kind: 'lose' })
  await app.tap('发表')
  await app.tap(/已回复.*回复：周六见/)

  await app.isAt(`${HOME}/groupPage/myComment`, { informationNo })
  await expect(button(app.top, '删除回复')).toBeVisible()
  // The author of the post may take back the reply, but the comment belongs to the reader.
  await expect(button(app.top, '删除评论')).toBeHidden()
  await app.fault({ path: `${POSTS}CommentReply/deleteCommentReplyInfo`, kind: 'lose' })
  await app.tap('删除回复')
  await app.tap('确定')
  await expect(app.top.getByText('周六见')).toBeHidden()
  await page.goBack()
  // With the reply deleted, the message below has to offer 回复 again in place of 已回复.
  await expect(app.top.getByText('回复', { exact: true })).toBeVisible()
  await page.goBack()
  await app.isAt(`${HOME}/personIndex`)
  await expect(app.top.locator('.van-badge--dot')).toBeHidden()
})

test('the owner changes the background and deletes a work', async ({ app, page }) => {
  const { author } = await newPost(app, '发错了')
  await app.start({ as: author, at: STREAM, stored: { uploadsExplained: true } })
  // Makes the last check of this test mean something: it would also pass if the stream had never
  // shown the post.
  await expect(app.top.getByText('发错了')).toBeVisible()
  await app.tap('我的主页')
  await choose(app, button(app.top, '更换背景图片'), '从相册中选择', [await plain('court.jpg', 1500, 1000)])
  await page.locator('.crop-frame').waitFor()
  await app.tap('确定')
  await expect(app.top.locator('.backdrop > img')).toHaveAttribute('src', /personsource/)

  await app.tap('删除')
  await expect(page.getByText('确定删除该想法吗？')).toBeVisible()
  await app.fault({ path: `${POSTS}/delete`, kind: 'lose' })
  await app.tap('确定')
  await app.tap('快来创建你的作品')
  await app.tap('短视频')
  await app.isAt('/pages_C/vivew/submitIdea/submitIdea', { type: 'shortVideo' })
  await page.goBack()
  await app.isAt(`${HOME}/personIndex`)
  await page.goBack()
  await app.isAt(STREAM)
  await expect(app.top.getByText('发错了')).toBeHidden()
})

// Builds a history of home page, collected posts, post, and the same home page again. The deletion
// happens on top, and each step back then meets a page that was loaded while the post existed.
test('a post that is deleted over its own page is gone from the pages below', async ({ app, page }) => {
  const { author } = await newPost(app, '照片发错了')
  await app.start({ as: author, at: `${HOME}/personIndex` })
  // The author collects the post too, so that it can be opened from the collected ones.
  await button(cards(app), '收藏').click()
  await expect(button(cards(app), '收藏')).toContainText('1')
  await app.top.locator('.counter', { hasText: '收藏' }).click()
  await app.isAt(`${HOME}/groupPage/myCollect`)
  await app.top.getByText('照片发错了').click()
  await app.isAt(DETAIL)
  await app.top.locator('.who').click()
  await app.isAt(`${HOME}/personIndex`)
  await app.tap('删除')
  await app.tap('确定')
  await expect(app.top.getByText('快来创建你的作品')).toBeVisible()
  await page.goBack()
  await app.shows('内容不存在或已删除')
  await page.goBack()
  await app.shows('暂无数据')
  await page.goBack()
  await expect(app.top.getByText('快来创建你的作品')).toBeVisible()
})

test('after a lost answer the pages show what the server has', async ({ app }) => {
  const { id } = await newPost(app, '投篮机到了')
  await app.start({ as: newMember(), at: STREAM })
  const card = cards(app).filter({ hasText: '投篮机到了' })
  // Returns once the error is shown. The checks that follow expect the new state all the same,
  // because the server did carry out the request: the like counts 1 although its answer was lost.
  const lose = async (path: string, tap: () => Promise<unknown>) => {
    await app.fault({ path, kind: 'lose' })
    await tap()
    await app.says('网络异常,请重试')
  }
  await lose(`${POSTS}/calCount`, () => button(card, '点赞').click())
  await expect(button(card, '点赞')).toContainText('1')
  await card.getByText('投篮机到了').click()
  await app.isAt(DETAIL, { type: 'idea', id })
  await lose('/context/mobile/conEntUserAcc/saveFocus', () => app.tap('关注'))
  await expect(button(app.top, '已关注')).toBeVisible()
})

test('two comments whose first answer is lost both stand, and the same one stands once', async ({ app }) => {
  const { id } = await newPost(app, '周六谁来')
  await app.start({ as: newMember(), at: DETAIL, query: { id } })
  await app.tap('写评论...')
  const send = async (text: string) => {
    await box(app).fill(text)
    await app.tap('发表')
  }
  const lose = async (text: string) => {
    await app.fault({ path: unconfirmedPaths.addComment, kind: 'lose' })
    // The list is refused too, so the page can't find out from it that the comment has arrived.
    await app.fault({ path: `${POSTS}Comment/list`, kind: 'refuse' })
    await send(text)
    await app.says('网络异常,请重试')
  }
  await lose('我来 ')
  // The same text again counts as a retry of the lost comment. The box is still open after a
  // failure, so it needs no tap on 写评论; after a success it does.
  await send('我来 ')
  await app.says('操作成功')
  await app.tap('写评论...')
  await lose('带上水')
  // Another text is a comment of its own, so the lost 带上水 has to stay beside it. The list below
  // has the newest first.
  await send('还有球')
  await expect(app.top.locator('.comment .words')).toHaveText(['还有球', '带上水', '我来'])
})

test('a home page whose head didn’t come shows no figures, and asks again', async ({ app }) => {
  // Queued before the start, so that the first load of the page meets it.
  await app.fault({ path: '/context/mobile/conEntUserAcc/getDetailByAcc', kind: 'refuse' })
  await app.start({ at: `${HOME}/othersIndex`, query: { conAccNo: 'CA800003' } })
  // Figures that aren't known are dashes. Zeros would claim that the member has no followers or
  // works.
  await expect(app.top.locator('.counter b')).toHaveText(['-', '-', '-'])
  await app.tap('加载失败，点此重试')
  await expect(button(app.top, '关注')).toBeVisible()
})

test('the author of a refused short video reads why', async ({ app }) => {
  const author = await withProfile(app, newMember(), '王', '明')
  // Borrows the content of an existing short video, but replaces its id and account, so that a new
  // post of this author is saved and not that one.
  const { id } = await app.call<Post>(author, 'POST', `${POSTS}/save`, {
    ...(await readPost(app, '5')),
    id: '',
    conAccNo: undefined,
    status: 1,
  })
  await app.desk('POST', 'decide', { id, auditStatus: '3', auditInfo: '画面不清晰' })
  await app.start({ as: author, at: `${HOME}/personIndex` })
  await app.top.locator('.video-cover').click()
  await app.isAt(VIDEO)
  await expect(app.top.getByText('审核失败：画面不清晰')).toBeVisible()
  await expect(button(app.top, '评论')).toBeHidden()
})

// Three reasons to be kept from the editor, with a text for each. `undefined` starts the app
// without a login. The dialogs close with different words, hence the pattern, and the stream must
// still be there afterwards.
for (const [who, as, text] of [
  ['a visitor', undefined, '您还未登录，是否去登录？'],
  ['a member without a profile', '13800000001', '您还未完善个人信息，请完善个人信息后再进行操作'],
  ['a muted member', '13800000010', '您的账号存在违规已被禁言至2099-12-31 23:59:59'],
] as const)
  test(`${who} doesn't get to the editor`, async ({ app, page }) => {
    await app.start({ as, at: STREAM })
    await app.tap('发布')
    await app.tap('发想法')
    await expect(page.getByText(text)).toBeVisible()
    await app.tap(/取消|确认/)
    await app.isAt(STREAM)
  })

test('who was muted writes again once that has ended', async ({ app }) => {
  const { communityInfo } = await app.loginOf('13800000002')
  // The stored record still carries the status of a muted member, and only its end has passed. A
  // check of the status alone would keep the member out.
  const muted = { ...(communityInfo as object), permissionStatus: '1', unblockTime: '2026-01-01 00:00:00' }
  await app.start({ as: '13800000002', at: STREAM, stored: { communityInfo: muted } })
  await app.tap('发布')
  await app.tap('发想法')
  await app.isAt('/pages_C/vivew/submitIdea/submitIdea')
})

test('a login without its community account gets it where it is needed', async ({ app }) => {
  const account = '/context/mobile/conEntUserAcc/getAccByRegisterUserId'
  const login = async () => {
    const wish = { phone: '13800000002', withoutAccount: true }
    // The desk calls it `token`, but the app's storage expects `Token`. The other records are
    // stored under the names they come with.
    const { token: Token, ...records } = await app.desk<{ token: string }>('POST', 'sign-in', wish)
    return { Token, ...records }
  }
  await app.start({ at: STREAM, stored: await login() })
  await app.fault({ path: account, kind: 'refuse', msg: '社区账号暂不可用' })
  await app.tap('我的主页')
  await app.says('社区账号暂不可用')
  await app.tap('我的主页')
  await app.isAt(`${HOME}/personIndex`)
  await app.shows('一诺妈妈')

  // Here the home page is opened directly, so the failure shows as a retry on the page itself and
  // not as a message over the stream.
  await app.fault({ path: account, kind: 'refuse' })
  await app.start({ at: `${HOME}/personIndex`, stored: await login() })
  await app.tap('加载失败，点此重试')
  await app.shows('一诺妈妈')
})

test('the follow mark is read again after a login', async ({ app }) => {
  await app.start({ at: `${HOME}/othersIndex`, query: { conAccNo: 'CA800003' } })
  await app.tap('关注')
  await app.tap('确定')
  await signIn(app, '13800000002')
  await app.isAt(`${HOME}/othersIndex`)
  // Nobody taps 关注 after the login. The page was loaded for a visitor, and has to ask again what
  // this member follows.
  await expect(button(app.top, '已关注')).toBeVisible()
})

test('the message of an approval opens its post', async ({ app }) => {
  await app.start({ as: '13800000003', at: '/pages/my/my' })
  await app.tap('消息')
  await app.top.getByText('孩子学篮球的第一年').click()
  await app.isAt('/pages_A/vivew/message/detail')
  await app.tap(/孩子学篮球的第一年/)
  await app.isAt(DETAIL, { id: '3', type: 'article' })
  await expect(app.top.getByText('兴趣比动作重要')).toBeVisible()
})

test('an article’s HTML runs nothing', async ({ app, page }) => {
  // Two ways for HTML to run a script: when the image has loaded, and when the link is clicked.
  // Either would change the page's title, which is read at the end.
  const content = `<p>正文</p><img src="/static/img/zw_2.png" onload="document.title='hacked'"><a href="javascript:document.title='hacked'">点我</a>`
  await app.answer(`${POSTS}/detail`, { ...(await readPost(app, '3')), content })
  await app.start({ at: DETAIL, query: { id: '3' } })
  await app.top.getByText('点我').click()
  // Waits until the image has finished loading, because its `onload` could otherwise still come
  // after the title is read.
  await expect(app.top.locator('.rich-text img')).toHaveJSProperty('complete', true)
  expect(await page.title()).not.toBe('hacked')
})

test('short videos play one at a time, keep their place, and have their comments', async ({ app, page }) => {
  await app.start({ as: '13800000008', at: STREAM })
  await cards(app).filter({ hasText: '体前变向' }).first().locator('.video-cover').click()
  await app.isAt(VIDEO)
  const video = app.top.locator('video')
  const played = () => video.evaluate((film: HTMLVideoElement) => film.currentTime)
  await expect.poll(played).toBeGreaterThan(0)
  const first = await video.getAttribute('src')

  // Slides that aren't on show are inert, so the one without the attribute is the current one.
  const current = app.top.locator('.reel > section:not([inert])')
  await app.top
    .locator('.reel > section')
    .nth(2)
    .evaluate((slide) => slide.scrollIntoView())
  // The film must have changed before the title is read, or the title could still be that of the
  // first slide.
  await expect(video).not.toHaveAttribute('src', first!)
  const title = await current.locator('p').innerText()
  await current.locator('.who').click()
  // Looks in the whole page and not in `app.top`, because the video now lies below the home page
  // that was opened over it.
  await expect(page.locator('video')).toHaveJSProperty('paused', true)
  await page.goBack()
  await expect(current.getByText(title)).toBeInViewport()
  await expect(video).toHaveJSProperty('paused', false)

  await button(current, '评论').click()
  await app.tap('写评论...')
  await box(app).fill('这个动作真漂亮')
  await app.tap('发表')
  await expect(app.top.getByText('这个动作真漂亮')).toBeVisible()
  // Open comments take a step of the history: going back closes them and leaves the video page
  // where it is.
  await page.goBack()
  await expect(app.top.getByText('这个动作真漂亮')).toBeHidden()
  await app.isAt(VIDEO)
})

test('the stream scrolls to its end, and is where it was after a post', async ({ app, page }) => {
  await app.start({ at: STREAM })
  const footer = app.top.getByRole('status')
  // Showing the footer brings the next posts, which push it down again. The scroll is therefore
  // repeated, with short waits, until the footer says that the end is reached.
  await expect(async () => {
    await footer.evaluate((end) => end.scrollIntoView())
    await expect(footer).toHaveText('—— 到底了 ——', { timeout: 100 })
  }).toPass({ intervals: [50] })
  // Counted from zero, so this is the 191st card. It lies far down, and can only be in view again
  // if the page kept both its posts and its position.
  const card = cards(app).nth(190)
  await card.locator('p, h3').first().click()
  // Posts open on different pages, so this waits for any route but the stream's. Going back too
  // early would leave the stream itself.
  await expect(app.top).not.toHaveAttribute('data-route', STREAM)
  await page.goBack()
  await expect(card).toBeInViewport()
})
