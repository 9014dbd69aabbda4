/*
 * Has a worker parse the workbook, then shows the sheets it answers with. A string in their place
 * is a failure's message; it is thrown only once the worker has been terminated.
 */
import { h } from 'vue'
import { defineView, startWorker } from '../view'
import type { Sheet } from './workbook'
import WorkbookView from './WorkbookView.vue'

defineView(async (job) => {
  const worker = startWorker(job)
  const workbook = await new Promise<Sheet[] | string>((resolve) => {
    worker.onmessage = ({ data }) => resolve(data)
    worker.onerror = ({ message }) => resolve(String(message))
    // The buffer is transferred, not copied, so `job.bytes` is empty afterwards.
    worker.postMessage(job.bytes, [job.bytes])
  })
  worker.terminate()
  if (typeof workbook === 'string') throw new Error(workbook)
  if (!workbook.length) throw new Error('The file holds no sheet.')
  return h(WorkbookView, { workbook })
})
