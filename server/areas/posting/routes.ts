/*
 * Saves posts as drafts, publishes them and deletes them. A save first builds and checks the form,
 * then checks the sender's details and the files named, and only then stores anything. Publishing
 * is the same save with two more conditions, a voice and a topic, followed by the handover for
 * approval.
 */
import type { Post, PostForm } from '@/records/community'
import { readJsonList } from '../../../src/common/lib/json'
import { area } from '../../core/area'
import { refuse, told } from '../../core/envelope'
import { filled, needs, rowsOf, textOf, textsOf } from '../../core/forms'
import { needsFolder } from '../../files/store'
import type { Person } from '../../world/people'
import { deletePost, ownPost, publishPost, requireVoice, saveDraft } from '../../world/posts'

const path = '/context/mobile/conInformation'

/**
 * Missing, unreadable and zero values all become '', since NaN and 0 are both falsy: '720' gives
 * 720, 'abc' gives ''.
 */
const measure = (value: unknown) => Number(textOf(value)) || ''

function formOf(body: Partial<Post>): PostForm {
  const createStyle = (['1', '2', '3'] as const).find((style) => style === textOf(body.createStyle))
  // Only the fields named here are taken over, so an author or audit status in the body doesn't
  // get into the post by way of the form.
  const form: Required<PostForm> = {
    ...textsOf(body, ['title', 'subTitle', 'content', 'thumbnail', 'contentCategory', 'videoUrl']),
    createStyle: createStyle ?? refuse('内容类型不正确'),
    articleLayout: Number(textOf(body.articleLayout) === '1'),
    videoWidth: measure(body.videoWidth),
    videoHeight: measure(body.videoHeight),
    videoTime: measure(body.videoTime),
  }
  // Spreading the text counts code points, so an emoji such as 🏀 counts once, where `length` would
  // count 2.
  if ([...form.subTitle].length > 100) refuse('内容不能超过100字')
  // Style 1 is content with either text or a picture. For the other styles `subTitle` is the title
  // and always required, along with the body text or the video.
  if (createStyle === '1' && !form.subTitle && !form.thumbnail) refuse('请编辑文字或图片')
  if (createStyle !== '1' && !form.subTitle) refuse('请输入标题')
  if (createStyle === '2' && !form.content) refuse('请输入正文')
  if (createStyle === '3' && !form.videoUrl) refuse('请上传视频')
  return form
}

/** The topic page, which publishes, says in addition who did so. */
function checkSaved({ orgCode, registerUserId, community }: Person, body: Partial<Post>) {
  const createdBy = textOf(body.status) === '1' ? registerUserId : ['', registerUserId]
  needs(body, { orgCode, createdBy, conAccNo: community.conAccNo, status: [0, 1], contentIsUrl: 0 })
  needsFolder('content', textOf(body.thumbnail), textOf(body.videoUrl))
  // The thumbnail field holds a JSON list as text, and each of its pictures must have a `url`.
  for (const picture of rowsOf(readJsonList<{ url: string }>(textOf(body.thumbnail)))) needs(picture, { url: filled })
}

export default area(({ get, post }) => {
  post<Post>(`${path}/save`, ({ user, body }) => {
    const form = formOf(body)
    checkSaved(user, body)
    // The id goes back to the app, which sends it with the next save; so the same draft is written
    // over instead of a second one being made.
    if (textOf(body.status) !== '1') return told('保存成功', { id: saveDraft(user, form, textOf(body.id)).id })
    // Who is muted while writing may still keep the draft.
    requireVoice(user)
    // Checked before the save, like the voice above, so a refused publication leaves the stored
    // draft as it was.
    if (!form.contentCategory) refuse('至少选择一个话题')
    const draft = saveDraft(user, form, textOf(body.id))
    publishPost(draft)
    return told('发表成功，请等待审核', { id: draft.id })
  })

  get(`${path}/delete/:id`, ({ user, params }) => {
    // `ownPost` has to come first: it refuses a post of another account before anything is
    // removed.
    deletePost(ownPost(user, params.id))
    return told('删除成功', true)
  })
})
