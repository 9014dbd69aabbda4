interface Grip {
  x: number
  y: number
  /** Distance between two fingers. */
  spread: number
}

interface Gesture {
  start: () => void
  /** What was at `from` is now at `to`, and grew by `ratio`. Positions count from where the touched element lay at first. */
  move: (from: Grip, to: Grip, ratio: number) => void
  end: () => void
}

/** Listeners that follow one or two fingers; a finger may join or leave on the way. Use them with `v-on`. */
export function followFingers({ start, move, end }: Gesture) {
  const fingers = new Map<number, { x: number; y: number }>()
  let origin = { x: 0, y: 0 }

  const grip = (): Grip => {
    const [first = { x: 0, y: 0 }, second = first] = fingers.values()
    return {
      x: (first.x + second.x) / 2,
      y: (first.y + second.y) / 2,
      spread: Math.hypot(first.x - second.x, first.y - second.y),
    }
  }

  const touch = ({ pointerId, clientX, clientY }: PointerEvent) =>
    fingers.set(pointerId, { x: clientX - origin.x, y: clientY - origin.y })

  const lift = ({ pointerId }: PointerEvent) => {
    if (fingers.delete(pointerId) && !fingers.size) end()
  }

  return {
    pointerdown: (event: PointerEvent) => {
      const { currentTarget } = event
      if (!(currentTarget instanceof Element)) return
      // A finger on a corner moves the corner, not also the photo below.
      event.stopPropagation()
      if (!fingers.size) {
        origin = currentTarget.getBoundingClientRect()
        start()
      }
      currentTarget.setPointerCapture(event.pointerId)
      touch(event)
    },
    pointermove: (event: PointerEvent) => {
      if (!fingers.has(event.pointerId)) return
      const from = grip()
      touch(event)
      const to = grip()
      move(from, to, from.spread && to.spread ? to.spread / from.spread : 1)
    },
    pointerup: lift,
    pointercancel: lift,
  }
}
