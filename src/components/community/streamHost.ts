import { useTemplateRef } from 'vue'
import type { CountHost } from '@/common/lib/clacSendPage'

export interface StreamHost extends CountHost {
  /** Takes out a post that its author has deleted. */
  dropPost: (id: string) => void
}

/** What a route offers on behalf of its `<StreamPage ref="stream" />`. */
export function useStreamHost(): StreamHost {
  const stream = useTemplateRef<StreamHost>('stream')
  return {
    calCountCB: (event) => stream.value?.calCountCB(event),
    dropPost: (id) => stream.value?.dropPost(id),
  }
}
