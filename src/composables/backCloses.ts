import type { Ref } from 'vue'
import { onBackPress } from '@/platform/pages'

/** The back key closes an open sheet in place of the page. */
export const useBackCloses = (open: Ref<boolean>): void =>
  onBackPress(() => {
    const wasOpen = open.value
    open.value = false
    return wasOpen
  })
