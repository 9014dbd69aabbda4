/*
 * Measures an element once on mounting and again whenever it is resized. Call it during a
 * component's setup, with a ref that is filled by mounting.
 */
import { onMounted, reactive, type Ref } from 'vue'

/** An element's inner size, kept up to date. */
export function useSize(element: Readonly<Ref<HTMLElement | null>>) {
  const size = reactive({ width: 0, height: 0 })
  onMounted(() => {
    const box = element.value!
    const measure = () => Object.assign(size, { width: box.clientWidth, height: box.clientHeight })
    measure()
    // Waiting for the next frame keeps a layout change out of the observer's own callback, where
    // it could set off a resize loop.
    new ResizeObserver(() => requestAnimationFrame(measure)).observe(box)
  })
  return size
}
