import { platform } from '../phone/system'
import { pressBack } from './stack'

const EDGE = 24
const FAR_ENOUGH = 72

/** On an iPhone, which has no back key, a swipe from the left edge goes back like the arrow. */
export function useSwipeBack(allowed: () => boolean) {
  let from: { x: number; y: number } | undefined
  return {
    start: ({ touches }: TouchEvent) => {
      const [touch] = touches
      from =
        platform === 'ios' && allowed() && touch && touch.clientX <= EDGE
          ? { x: touch.clientX, y: touch.clientY }
          : undefined
    },
    end: ({ changedTouches }: TouchEvent) => {
      const [touch] = changedTouches
      if (!from || !touch) return
      const across = touch.clientX - from.x
      if (across > FAR_ENOUGH && across > 2 * Math.abs(touch.clientY - from.y)) pressBack()
      from = undefined
    },
  }
}
