/*
 * Answers the calls around an author's account: the profile with its counts, the background
 * picture, following, and the lists of fans and followed authors. The profile compares the author
 * asked for with the visitor, and its numbers depend on whether they are the same person. The
 * other calls act on the user's own account and read or change the follow relations kept in the
 * world modules.
 */
import type { AccountDetail } from '@/records/community'
import { area } from '../../core/area'
import { pagedAs, refuse, told } from '../../core/envelope'
import { needs, textOf } from '../../core/forms'
import { sumOf } from '../../core/lists'
import { hearAccountNo } from '../../core/sessions'
import { needsFolder } from '../../files/store'
import { authorRecord, fansOf, follow, followedBy, follows, personByAccount, unfollow } from '../../world/follows'
import { collectionOf, commentsFor, isPublic, posts } from '../../world/posts'
import { orgCode } from '../../world/sample-people'

export default area(({ post }) => {
  post('/context/mobile/conEntUserAcc/getDetailByAcc', ({ body, visitor, token }): AccountDetail => {
    const author = personByAccount(body.conAccNo)
    needs(body, { orgCode, myConAccNo: hearAccountNo(token, body.myConAccNo) })
    const isOwn = author === visitor
    // Authors count their own works that have an application, while others count the public ones.
    // The likes are summed over the same selection, so count and belikeNum can both differ between
    // viewers.
    const works = posts.filter((each) => each.author === author && (isOwn ? each.application : isPublic(each)))
    const comments = commentsFor(author)
    return {
      acc: authorRecord(author, visitor),
      isFocus: follows(visitor, author) ? '1' : '0',
      count: works.length,
      fansNum: fansOf(author).length,
      focusNum: followedBy(author).length,
      belikeNum: sumOf(works, ({ likes }) => likes.size),
      commentNum: comments.length,
      collectNum: isOwn ? collectionOf(author).length : 0,
      noReadNum: isOwn ? comments.filter(({ form }) => !form.read).length : 0,
    }
  })

  // Despite its name, this call changes the account's background.
  post('/context/mobile/conEntUserAcc/addCommentInfo', ({ user, body }) => {
    const picture = textOf(body.userBackgroundImg) || refuse('请选择背景图片')
    needs(body, { orgCode: user.orgCode, conAccNo: user.community.conAccNo })
    // Checked before the assignment below, so a picture that fails here leaves the old background
    // in place.
    needsFolder('personsource', picture)
    user.community.userBackgroundImg = picture
  })

  post('/context/mobile/conEntUserAcc/saveFocus', ({ user, body }) => {
    const author = personByAccount(body.beFocusConAccNo)
    const focusType = textOf(body.focusType)
    const { orgCode, registerUserId, community } = user
    needs(body, { orgCode, createdBy: registerUserId, focusConAccNo: community.conAccNo, focusType: ['1', '2'] })
    // Anything but '1' unfollows; the values expected are named just above.
    if (focusType === '1') follow(user, author)
    else unfollow(user, author)
    return told(focusType === '1' ? '关注成功' : '已取消关注', true)
  })

  for (const [path, listOf] of Object.entries({ getMyFans: fansOf, getMyFocus: followedBy }))
    post(`/context/mobile/conEntUserAcc/${path}`, ({ user, body }) => {
      needs(body, { orgCode: user.orgCode, conAccNo: user.community.conAccNo })
      return pagedAs(listOf(user), body, (each) => authorRecord(each, user))
    })
})
