/*
 * Turns a post into a share card that leads to the app's page or to a web page.
 */
import { common } from '@/common/lib/request'
import type { ShareCard } from '@/composables/share'
import type { Post } from '@/records/community'
import { authorOf, coverOf, nameOf, pageOfPost } from './posts'

export function cardOfPost(post: Post): ShareCard {
  const { id } = post
  const link = new URLSearchParams({ urlType: '1', orgCode: post.orgCode || common.orgCode, id })
  // Title and picture fall back in turn, so a post without either shows its author's name and
  // portrait.
  return {
    title: post.title || post.subTitle || `${nameOf(authorOf(post))}的想法`,
    path: pageOfPost(post),
    webUrl: `${common.baseUrlShareHtml}/share/vivew/reaInfoDetitel.html?${link}`,
    picture: coverOf(post, '?type=1&size=512') || authorOf(post).userHeadImg,
  }
}
