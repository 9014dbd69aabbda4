import { useTemplateRef } from 'vue'
import type { CountHost } from '@/common/lib/clacSendPage'

export interface HomeHost extends CountHost {
  /** Reads the works again. */
  anewWriteList: () => unknown
}

/** What a route offers on behalf of its `<HomePage ref="home" />`. */
export function useHomeHost(): HomeHost {
  const home = useTemplateRef<HomeHost>('home')
  return {
    anewWriteList: () => home.value?.anewWriteList(),
    calCountCB: (event) => home.value?.calCountCB(event),
  }
}
