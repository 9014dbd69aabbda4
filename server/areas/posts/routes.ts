/*
 * Serves the lists of posts, single posts, the reviewers' decisions, the counters and an account's
 * collection. A single post is fetched through `postShownTo`, which decides whether the caller may
 * see it, whereas the list makes that test in its own filter. Views, shares, likes and collectors
 * are changed directly on the shared post records, so the next answer already shows them.
 */
import type { PostQuery } from '@/records/community'
import { area } from '../../core/area'
import { pagedAs, refuse } from '../../core/envelope'
import { fits } from '../../core/filters'
import { filled, needs, textOf } from '../../core/forms'
import { hearAccountNo } from '../../core/sessions'
import { auditCall, isReviewer } from '../../world/applications'
import {
  collectionOf,
  commentApplications,
  contentKindOf,
  informationNoOf,
  isPublic,
  postApplications,
  postRecord,
  posts,
  postShownTo,
  publishTimeOf,
  replyApplications,
  reviewedFields,
  statusOf,
} from '../../world/posts'
import type { KeptPost } from '../../world/posts'
import { orgCode } from '../../world/sample-people'
import { addSamples } from './samples'

// Runs once as the module loads, so the samples exist before the first call is answered.
addSamples()

export default area(({ post }) => {
  post<PostQuery>('/context/mobile/conInformation/queryConInfoListOfMobile', ({ body, visitor, token }) => {
    // Several states may be asked for together, and the lowest decides the order: '1,2' sorts by
    // creation, '2' alone by publication.
    const states = textOf(body.status).split(',')
    // A call without author and style is for the general stream and has to ask for approved posts.
    const isStream = !body.conAccNo && !body.createStyle
    needs(body, {
      status: filled,
      orgCode,
      currentConAccNo: hearAccountNo(token, body.currentConAccNo),
      auditStatus: isStream ? 2 : '',
    })
    // Drafts are listed by their author alone, so the account number asked for must be the
    // caller's own.
    if (states.includes('0')) needs(body, { conAccNo: visitor?.community.conAccNo })
    // Drafts go by their last change, the stream by its approvals, an author's own works by their making.
    const timeOf = (each: KeptPost) =>
      states.includes('0') ? each.updatedTime : states.includes('1') ? each.createdTime : publishTimeOf(each)
    // Authors get their own posts in any state asked for, others only public ones. The filter
    // returns a new array, so sorting it leaves the shared `posts` in their order; the swapped
    // comparison puts the newest first.
    const found = posts
      .filter(
        (each) =>
          states.includes(String(statusOf(each))) &&
          fits(textOf(body.conAccNo), each.author.community.conAccNo) &&
          fits(textOf(body.createStyle), each.form.createStyle) &&
          (each.author === visitor || isPublic(each)),
      )
      .sort((one, other) => timeOf(other).localeCompare(timeOf(one)))
    return pagedAs(found, body, (each) => postRecord(each, visitor))
  })

  post('/context/mobile/conInformation/detail', ({ body, visitor, token }) => {
    // This comes before the form is checked, so a post hidden from the caller is refused whatever
    // else was sent.
    const found = postShownTo(visitor, body.id)
    const { application } = found
    const reviews = isReviewer(visitor, 'post')
    // The pages of approvals send the `id` alone.
    if (!reviews) needs(body, { id: found.id, orgCode, currentConAccNo: hearAccountNo(token, body.currentConAccNo) })
    // Spreading a falsy value adds nothing, so the reviewed fields, the author's phone among them,
    // reach only reviewers, and only if there is an application.
    return { ...postRecord(found, visitor), ...(application && reviews && reviewedFields(application)) }
  })

  post('/context/mobile/conInformation/audit', (call) => {
    const kinds = { post: postApplications, comment: commentApplications, reply: replyApplications }
    // `auditCall` makes a handler for one kind of application. The kind is known only from the
    // body, so the handler is made within the call and run at once.
    return auditCall<unknown>(kinds[contentKindOf(call.body.type)])(call)
  })

  post('/context/mobile/conInformation/calCount', (call) => {
    // The post number goes before the id, which is used only if the number is null or missing.
    const found = postShownTo(call.visitor, call.body.informationNo ?? call.body.id)
    const countType = Number(call.body.countType)
    // Only collecting waits for approval; the other counters work on any post that the caller may
    // see.
    if (countType === 5 && !isPublic(found)) refuse('审核通过后,才可收藏')
    needs(call.body, {
      id: found.id,
      informationNo: informationNoOf(found),
      orgCode,
      currentConAccNo: hearAccountNo(call.token, call.body.currentConAccNo),
      registerUserId: call.visitor?.registerUserId,
      createdBy: call.visitor?.registerUserId,
    })
    // Views and shares grow with each call. Likes and collections are kept by account, so a second
    // like changes nothing and a second collecting only renews the time. Just these read
    // `call.user`; the first two do without an account.
    if (countType === 1) found.views += 1
    else if (countType === 2) found.shares += 1
    else if (countType === 3) found.likes.add(call.user)
    else if (countType === 4) found.likes.delete(call.user)
    else if (countType === 5) found.collectors.set(call.user, Date.now())
    else if (countType === 6) found.collectors.delete(call.user)
    else refuse('未知的操作')
  })

  post('/context/mobile/conInformation/getLikeCollection', ({ body, user }) => {
    // The account number must be the caller's own, and the collection is then taken from the
    // account itself, not from the body.
    needs(body, { businessType: '2', orgCode: user.orgCode, conAccNo: user.community.conAccNo })
    return pagedAs(collectionOf(user), body, (each) => postRecord(each, user))
  })
})
