import { onScopeDispose, ref } from 'vue'

// All count-downs on screen read one clock, so they move together.
const now = ref(0)
let readers = 0
let ticking: ReturnType<typeof setInterval> | undefined

export function useClock() {
  now.value = Date.now()
  if (!readers++) ticking = setInterval(() => (now.value = Date.now()), 1000)
  onScopeDispose(() => --readers || clearInterval(ticking))
  return now
}
