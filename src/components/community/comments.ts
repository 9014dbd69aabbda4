/*
 * Loads a post's comments page by page and reloads them when the post or the member's account
 * changes.
 */
import { watch } from 'vue'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useList, type PageOfList } from '@/composables/list'
import type { PostComment } from '@/records/community'
import { myAccNo } from './gates'

export const queryComments = (informationNo: string | undefined, page: PageOfList, options: RequestOptions) =>
  $H.post<PostComment[]>(
    '/context/mobile/conInformationComment/list',
    { informationNo, orgCode: common.orgCode, ...page },
    options,
  )

/** The comments of a post, from the moment its number is known. `onDemand` as for any list. */
export function useComments(informationNo: () => string | undefined, { onDemand = false } = {}) {
  const list = useList<PostComment>((page, options) => queryComments(informationNo(), page, options), {
    pageSize: 20,
    onDemand,
    key: 'id',
  })
  // Without a number there is nothing to ask for, so no request goes out.
  const reload = () => (informationNo() ? list.reload() : undefined)
  // `immediate` covers a number that is known from the start. Watching `myAccNo` reads the list
  // anew after a login or a change of account.
  watch([informationNo, myAccNo], reload, { immediate: true })
  return { list, reload }
}

export const commenterOf = (comment: PostComment) => comment.commentUserNickName || comment.commentConAccNo
