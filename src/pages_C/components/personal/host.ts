import { useTemplateRef } from 'vue'
import type { StreamHost } from '@/components/community/streamHost'
import type { WorksHost } from '../posting/draft'

export type HomeHost = StreamHost & WorksHost

/** What a route offers on behalf of its `<HomePage ref="home" />`. */
export function useHomeHost(): HomeHost {
  const home = useTemplateRef<HomeHost>('home')
  return {
    anewWriteList: () => home.value?.anewWriteList(),
    calCountCB: (event) => home.value?.calCountCB(event),
    dropPost: (id) => home.value?.dropPost(id),
  }
}
