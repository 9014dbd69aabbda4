import type { Border, Element, Fill } from 'pptxtojson'
import { cleanHtml } from '../clean'

/** A deck measures in points. */
export const pt = (length: number) => `${length}pt`

export const inOrder = (elements: Element[]) => [...elements].sort((one, other) => one.order - other.order)

/** The parser makes every blank a fixed one, at which no line would wrap, and names fonts that phones lack. */
export const textHtml = (html: string) =>
  cleanHtml(html.replaceAll('&nbsp;', ' ').replace(/font-family: [^;]+/g, '$&, sans-serif'))

export const borderOf = (border?: Border) =>
  border && `${pt(border.borderWidth)} ${border.borderType} ${border.borderColor}`

export function backgroundOf(fill: Fill | null): string | undefined {
  switch (fill?.type) {
    case 'color':
      return fill.value
    case 'image':
      return `url("${fill.value.blob}") 0 0 / 100% 100%`
    case 'pattern':
      return fill.value.backgroundColor
    case 'gradient': {
      const { path, rot, colors } = fill.value
      const stops = colors.map(({ color, pos }) => `${color} ${pos}`).join()
      return path === 'line' ? `linear-gradient(${rot + 90}deg, ${stops})` : `radial-gradient(${stops})`
    }
  }
}

export const flipOf = ({ isFlipH, isFlipV }: { isFlipH: boolean; isFlipV: boolean }) =>
  `scale(${isFlipH ? -1 : 1}, ${isFlipV ? -1 : 1})`
