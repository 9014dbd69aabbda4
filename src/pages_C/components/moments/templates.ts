import { readJsonList } from '@/common/lib/json'
import type { Size } from '@/components/upload/geometry'
import type { TemplateEntry } from '@/records/moments'
import { clacTextSizeAndLine, cutLine, type Measure } from './canvasText'

/** What a poster says. */
export interface CardInfo {
  name: string
  /** The event. */
  bsName: string
  /** "2023.05.20" */
  time: string
}

declare module '@/platform/pages/types' {
  interface PageEvents {
    /** To the poster maker: the chosen photo, and what the poster says of it. */
    selectImage: { url: string; imageData: CardInfo }
  }
}

/** A text in the template's own pixels; `y` is its first baseline. */
interface PosterText {
  text: string
  size: number
  color: string
  x: number
  y: number
  align?: CanvasTextAlign
  maxWidth?: number
  /** It shrinks down to this size and then takes a second line, in place of being cut. */
  minSize?: number
  /** Degrees, about `x` and `y`. */
  turn?: number
  /** From one baseline to the next. */
  leading?: number
}

/** `width` and `height` are those of the finished poster. */
interface Layout extends Size {
  modelSize: Size
  /** Where the frame lets the photo through. */
  clipperPostion: Record<'left' | 'right' | 'top' | 'bottom', string>
  texts: (card: CardInfo) => PosterText[]
}

export type Template = Layout & TemplateEntry

const firstFour = (name: string) => [...name].slice(0, 4).join('')

const layouts: Partial<Record<string, Layout>> = {
  '001': {
    width: 650,
    height: 1153,
    modelSize: { width: 750, height: 1331 },
    clipperPostion: { left: '0', right: '0', top: '0', bottom: '0' },
    texts: ({ name, bsName, time }) => [
      { text: name, size: 88, minSize: 65, color: '#4DE8F0', x: 375, y: 395, maxWidth: 524, align: 'center' },
      { text: bsName, size: 40, color: '#ffffff', x: 28.5, y: 1177, maxWidth: 548.5 },
      { text: time, size: 69, color: '#ffffff', x: 102.5, y: 1256 },
    ],
  },
  '002': {
    width: 650,
    height: 1156,
    modelSize: { width: 750, height: 1334 },
    clipperPostion: { left: '10%', right: '10%', top: '25%', bottom: '32%' },
    texts: ({ name, bsName, time }) => [
      { text: firstFour(name), size: 60, color: '#ED2D0A', x: 540, y: 1066, align: 'center' },
      { text: bsName, size: 44, color: '#000000', x: 94, y: 1003, maxWidth: 588.5 },
      { text: time, size: 44, color: '#000000', x: 148, y: 1064 },
    ],
  },
  '003': {
    width: 650,
    height: 1153,
    modelSize: { width: 750, height: 1334 },
    clipperPostion: { left: '5.5%', right: '5.5%', top: '28.5%', bottom: '26%' },
    texts: ({ name, bsName, time }) => [
      { text: firstFour(name), size: 88, color: '#00A5B2', x: 256, y: 1106, align: 'center' },
      { text: bsName, size: 44, color: '#FFFFFF', x: 375, y: 1194, maxWidth: 588.5, align: 'center' },
      {
        text: time.replace('.', '\n'),
        size: 42,
        color: '#000000',
        x: 616,
        y: 898,
        align: 'center',
        turn: -24,
        leading: 87,
      },
    ],
  },
}

/** The templates that the organisation offers, in its order. One that this app doesn't know is left out. */
export const readTemplates = (modelValue: string | undefined): Template[] =>
  readJsonList<TemplateEntry>(modelValue).flatMap((entry) => {
    const layout = layouts[entry.modelId]
    return layout ? [{ ...entry, ...layout }] : []
  })

// Phones have this face, or one very like it; as a file it would weigh more than the whole app.
const FAMILY = '"Source Han Sans CN", "Noto Sans CJK SC", "Noto Sans SC", "PingFang SC", sans-serif'

function fit(measure: Measure, { text, size, minSize, maxWidth = Infinity }: PosterText) {
  if (minSize) return clacTextSizeAndLine(measure, text, { size, minSize, maxWidth, maxLines: 2 })
  return { textList: text.split('\n').map((line) => cutLine(measure, line, size, maxWidth)), fontSize: size }
}

/** Draws a template's texts, for the preview and for the poster alike. */
export function drawTexts(context: CanvasRenderingContext2D, template: Template, card: CardInfo): void {
  const setSize = (size: number) => (context.font = `bold ${size}px ${FAMILY}`)
  const measure: Measure = (text, size) => (setSize(size), context.measureText(text).width)
  // A shadow is measured in the canvas's pixels, whatever its scale.
  const scale = context.getTransform().a

  for (const each of template.texts(card)) {
    const { textList, fontSize } = fit(measure, each)
    const { color, x, y, align = 'left', turn = 0, leading = fontSize * 1.1 } = each
    context.save()
    setSize(fontSize)
    context.fillStyle = color
    context.textAlign = align
    context.shadowColor = 'rgba(0, 0, 0, 0.5)'
    context.shadowOffsetX = context.shadowOffsetY = 3 * scale
    context.shadowBlur = 4 * scale
    context.translate(x, y)
    context.rotate((turn * Math.PI) / 180)
    textList.forEach((line, at) => context.fillText(line, 0, at * leading))
    context.restore()
  }
}
