import { reactive } from 'vue'
import type { PageOfList } from '@/composables/list'

/** The `text` of a list's search box. */
export function useKeyword() {
  let searched = ''
  const keyword = reactive({
    text: '',
    /** What a page is asked for by: further pages are those of the search that was made, whatever has been typed since. */
    of({ pageNum }: PageOfList) {
      if (pageNum === 1) searched = keyword.text.trim()
      return searched
    },
    clear() {
      keyword.text = searched = ''
    },
  })
  return keyword
}
