import { computed, nextTick, onMounted, ref, type Ref } from 'vue'

const MOST = 5

interface Point {
  x: number
  y: number
}

function gripOf({ touches: [one, other] }: TouchEvent) {
  if (!one || !other) return undefined
  const span = Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY)
  return { span, x: (one.clientX + other.clientX) / 2, y: (one.clientY + other.clientY) / 2 }
}

/**
 * The scale at which a scrolling box shows its first child: `least` until two fingers or a double tap enlarge it.
 * Inside the app the browser's own zoom is off.
 */
export function useZoom(scroller: Readonly<Ref<HTMLElement | null>>, least: Readonly<Ref<number>>) {
  const chosen = ref(0)
  const scale = computed(() => Math.max(chosen.value, least.value))

  /** What lies under `point` stays there. */
  async function zoomTo(wanted: number, { x, y }: Point = { x: 0, y: 0 }) {
    const content = scroller.value!.firstElementChild!
    const before = content.getBoundingClientRect()
    chosen.value = wanted > least.value ? Math.min(wanted, Math.max(MOST * least.value, 2)) : 0
    await nextTick()
    const after = content.getBoundingClientRect()
    scroller.value!.scrollBy(
      after.left + ((x - before.left) * after.width) / before.width - x,
      after.top + ((y - before.top) * after.height) / before.height - y,
    )
  }

  onMounted(() => {
    const box = scroller.value!
    let scalePerSpan = 0
    const grasp = (event: TouchEvent) => (scalePerSpan = scale.value / (gripOf(event)?.span || Infinity))
    const pinch = (event: TouchEvent) => {
      const grip = gripOf(event)
      if (grip) void zoomTo(scalePerSpan * grip.span, grip)
    }
    box.addEventListener('touchstart', grasp, { passive: true })
    box.addEventListener('touchmove', pinch, { passive: true })
    box.addEventListener('dblclick', (point) => zoomTo(chosen.value ? 0 : 2 * least.value, point))
  })

  return { scale, zoomTo }
}
