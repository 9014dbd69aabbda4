import { computed, onScopeDispose, ref } from 'vue'

/**
 * Seconds left until an end time: a phone that slept in between still shows the right figure.
 * `unit` is the length of what is counted, where that isn't seconds.
 */
export function useCountdown(unit = 1000) {
  const end = ref(0)
  const now = ref(Date.now())
  let timer: ReturnType<typeof setInterval> | undefined

  const stop = () => clearInterval(timer)
  onScopeDispose(stop)

  const left = computed(() => Math.max(0, Math.ceil((end.value - now.value) / unit)))

  /** `target` is a point in time, in milliseconds. */
  const start = (target: number) => {
    stop()
    end.value = target
    now.value = Date.now()
    timer = setInterval(() => {
      now.value = Date.now()
      if (!left.value) stop()
    }, unit)
  }
  return { left, start, stop }
}
