/*
 * Opens a PDF in a worker and hands its readable pages to the view. While pdf.js draws, it gets
 * further files by name through `askFor`.
 */
import { getDocument, GlobalWorkerOptions, VerbosityLevel } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { h } from 'vue'
import type { Job } from '../../protocol'
import { askFor, defineView, startWorker } from '../view'
import PdfView from './PdfView.vue'

class BinaryDataFactory {
  fetch = async ({ filename }: { filename: string }) => new Uint8Array(await askFor(filename))
}

function loadFile(job: Job) {
  const worker = startWorker(job)
  // pdf.js takes the port when `getDocument` runs, so it must be set by then.
  GlobalWorkerOptions.workerPort = worker
  const { promise } = getDocument({
    data: job.bytes,
    BinaryDataFactory,
    useWorkerFetch: false,
    isEvalSupported: false,
    verbosity: VerbosityLevel.ERRORS,
  })
  // A worker that breaks would leave the document's promise pending for ever, so its error ends
  // the wait.
  return Promise.race([promise, new Promise<never>((_, reject) => (worker.onerror = ({ message }) => reject(message)))])
}

defineView(async (job) => {
  const file = await loadFile(job)
  // One damaged page takes nothing from the others.
  const pages = await Promise.all(
    Array.from({ length: file.numPages }, (_, at) => file.getPage(at + 1).catch(console.error)),
  )
  // A page that failed is undefined here, since that is what `console.error` returns.
  const readable = pages.filter((page) => page !== undefined)
  if (!readable.length) throw new Error('The file holds no page.')
  return h(PdfView, { pages: readable, fitted: job.fitted })
})
