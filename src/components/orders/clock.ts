import { onScopeDispose, ref } from 'vue'
import { serverNow } from '@/common/lib/time'

// All count-downs on screen read one clock, so they move together. They run towards the server's times.
const now = ref(0)
let readers = 0
let ticking: ReturnType<typeof setInterval> | undefined

export function useClock() {
  now.value = serverNow()
  if (!readers++) ticking = setInterval(() => (now.value = serverNow()), 1000)
  onScopeDispose(() => --readers || clearInterval(ticking))
  return now
}
