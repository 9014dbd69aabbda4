import { useTemplateRef } from 'vue'
import type { CountHost } from '@/common/lib/clacSendPage'
import type { WorksHost } from '../posting/draft'

export type HomeHost = CountHost & WorksHost

/** What a route offers on behalf of its `<HomePage ref="home" />`. */
export function useHomeHost(): HomeHost {
  const home = useTemplateRef<HomeHost>('home')
  return {
    anewWriteList: () => home.value?.anewWriteList(),
    calCountCB: (event) => home.value?.calCountCB(event),
  }
}
