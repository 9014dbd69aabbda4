import { useTemplateRef } from 'vue'
import type { CountHost } from '@/common/lib/clacSendPage'
import { isCode } from '@/common/lib/codes'
import { calCountCBList } from '@/common/lib/counts'
import type { Post } from '@/records/community'

export interface StreamHost extends CountHost {
  /** Takes out a post that its author has deleted. */
  dropPost: (id: string) => void
}

/** What a page offers that lists posts. */
export const postsHost = (list: { rows: Post[]; drop: (isGone: (post: Post) => boolean) => void }): StreamHost => ({
  calCountCB: (event) => calCountCBList(event, list.rows),
  dropPost: (id) => list.drop((post) => isCode(post.id, id)),
})

/** What a route offers on behalf of its `<StreamPage ref="stream" />`. */
export function useStreamHost(): StreamHost {
  const stream = useTemplateRef<StreamHost>('stream')
  return {
    calCountCB: (event) => stream.value?.calCountCB(event),
    dropPost: (id) => stream.value?.dropPost(id),
  }
}
