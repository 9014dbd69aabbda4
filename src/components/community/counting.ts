/*
 * Sends views, likes, collects and shares of a post to the server and passes on what it has taken.
 * A like or collect goes through the account gate, then to the server, and only then to `report`
 * and the other pages. A failed call therefore changes no count on screen. If the answer is lost,
 * the post is read again and the difference is told.
 */
import { clacSendPage } from '@/common/lib/clacSendPage'
import { isCode } from '@/common/lib/codes'
import type { CountEvent } from '@/common/lib/counts'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useSubmit } from '@/composables/submit'
import { usePage } from '@/platform/pages'
import { toast, withLoading } from '@/platform/ui'
import type { Post } from '@/records/community'
import { useStore } from '@/store'
import { accountGate, myAccNo } from './gates'
import { readPost } from './posts'

type CountType = CountEvent['countType']

export const isLiked = ({ likeStatus }: Post) => isCode(likeStatus, 1)
export const isCollected = ({ collectStatus }: Post) => isCode(collectStatus, 1)

function sendCount({ id, informationNo }: Post, countType: CountType, options?: RequestOptions) {
  // Empty for a visitor, whose views are counted too.
  const registerUserId = useStore().userInfo.user?.registerUserId ?? ''
  const who = { registerUserId, createdBy: registerUserId, currentConAccNo: myAccNo(), orgCode: common.orgCode }
  return $H.load('post', '/context/mobile/conInformation/calCount', { id, informationNo, countType, ...who }, options)
}

/** A view that goes uncounted is no matter for the reader. */
export const countView = (post: Post): void => void sendCount(post, 1, { toast: false }).catch(() => {})

/** Likes, collects and shares of one post. What the server has taken goes to `report` and to the pages below. */
export function useCounting(post: () => Post, report: (event: CountEvent) => void) {
  const page = usePage()

  function tell(countType: CountType) {
    const event = { id: post().id, countType }
    report(event)
    clacSendPage(event, page)
  }

  async function calCount(countType: CountType) {
    await sendCount(post(), countType)
    tell(countType)
  }

  /** The server may have counted what got no answer. */
  async function readAgain() {
    // Tells only what differs from the post as shown, so nothing is counted twice. If a like
    // arrived but its answer didn't, `fresh` is liked and the shown post isn't, and 3 is told.
    const fresh = await readPost(post().id, { silent: true })
    if (!fresh) return
    if (isLiked(fresh) !== isLiked(post())) tell(isLiked(fresh) ? 3 : 4)
    if (isCollected(fresh) !== isCollected(post())) tell(isCollected(fresh) ? 5 : 6)
  }

  const { submit: mark } = useSubmit(async (countType: CountType) => {
    if (!(await accountGate())) return
    // Only adding to the collection needs an approved post; taking it out, 6, passes in any state.
    if (countType === 5 && !isCode(post().auditStatus, 2)) return toast('审核通过后,才可收藏')
    await withLoading(() => calCount(countType))
  }, readAgain)

  return {
    // The post's present mark picks the code: a liked post sends 4, any other 3.
    like: () => mark(isLiked(post()) ? 4 : 3),
    collect: () => mark(isCollected(post()) ? 6 : 5),
    // Sharing asks for no account and doesn't pass through `mark`.
    countShare: () => calCount(2),
  }
}
