/*
 * Chooses by file extension how a file is previewed. Each known format has a handler that names a
 * script, and for some a worker or further resources; `sandbox` fetches these and draws the file
 * with them. `prepareView` can start that fetch early, while `previewFile` does the drawing and
 * returns a view that the caller can release. An extension without a handler gets a notice in
 * place of a preview.
 */
import { drawInSandbox, fetchHandler, type Handler, type View } from './sandbox'
import docx from './views/docx.ts?standalone&url'
import pdf from './views/pdf/pdf.ts?standalone&url'
import pdfWorker from './views/pdf/pdfWorker.ts?standalone&url'
import picture from './views/picture.ts?standalone&url'
import sheet from './views/sheet/sheet.ts?standalone&url'
import sheetWorker from './views/sheet/sheetWorker.ts?standalone&url'
import slides from './views/slides/slides.ts?standalone&url'
import text from './views/text.ts?standalone&url'
import tiff from './views/tiff.ts?standalone&url'
import video from './views/video.ts?standalone&url'

/**
 * Imported on call, so the PDF resources are loaded only once a PDF asks for them.
 */
const pdfResources = async () => (await import('./pdfResources')).default

const previewHandlers: { accepts: string[]; handler: Handler }[] = [
  { accepts: ['docx'], handler: { script: docx } },
  { accepts: ['pptx'], handler: { script: slides } },
  { accepts: ['xlsx'], handler: { script: sheet, worker: sheetWorker } },
  { accepts: ['pdf'], handler: { script: pdf, worker: pdfWorker, resources: pdfResources } },
  { accepts: ['gif', 'jpg', 'jpeg', 'bmp', 'png', 'svg'], handler: { script: picture } },
  { accepts: ['tiff', 'tif'], handler: { script: tiff } },
  {
    accepts: ['txt', 'json', 'js', 'css', 'java', 'py', 'html', 'jsx', 'ts', 'tsx', 'xml', 'md', 'log'],
    handler: { script: text },
  },
  { accepts: ['mp4'], handler: { script: video } },
]

/**
 * Flattened to one entry for each extension; those of one row share the same handler object, so
 * `jpg` and `png` lead to one script.
 */
const handlers = new Map(previewHandlers.flatMap(({ accepts, handler }) => accepts.map((one) => [one, handler])))

/**
 * `a.tar.gz` gives `gz`. Without a dot `lastIndexOf` returns -1, and the whole name comes back.
 */
export const fileExtension = (name: string): string => name.slice(name.lastIndexOf('.') + 1)

/** Fetches a format's scripts while its file is still on the way. A failure shows when they are needed. */
export function prepareView(extension: string): void {
  const handler = handlers.get(extension)
  // The empty catch only keeps an early failure from becoming an unhandled rejection.
  if (handler) fetchHandler(handler).catch(() => {})
}

/**
 * For content that stands at once: `drawn` is already resolved, and releasing the view takes the
 * element itself out of the page.
 */
const wrapView = (element: HTMLElement): View => ({ drawn: Promise.resolve(), release: () => element.remove() })

function unsupported(extension: string, container: HTMLElement): View {
  const lines = [
    `不支持.${extension}格式的在线预览，请下载后预览或转换为支持的格式`,
    '支持docx, xlsx, pptx, pdf, 以及纯文本格式和各种图片格式的在线预览',
  ]
  container.className = 'unsupported'
  // Set as `textContent`, so an extension taken from a file's name shows as text and is never
  // parsed as markup.
  container.append(...lines.map((textContent) => Object.assign(document.createElement('p'), { textContent })))
  return wrapView(container)
}

/**
 * Returns at once in both cases; whoever needs the finished drawing waits for the view's `drawn`.
 */
export function previewFile(bytes: ArrayBuffer, extension: string, container: HTMLElement, fitted: boolean): View {
  const handler = handlers.get(extension)
  return handler ? drawInSandbox(handler, { bytes, extension, fitted }, container) : unsupported(extension, container)
}
