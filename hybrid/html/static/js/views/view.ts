import { createApp, type VNode } from 'vue'
import '../../css/page.css'
import type { Job, Report } from '../protocol'

let page: MessagePort | undefined

const report = (message: Report, ports: MessagePort[] = []) => page?.postMessage(message, ports)

/** Makes a script the view of its frame: `draw` gets the file, and what it gives is shown. */
export function defineView(draw: (job: Job) => Promise<VNode> | VNode): void {
  onmessage = async ({ source, data, ports }: MessageEvent<Job>) => {
    if (source !== parent) return
    onmessage = null
    page = ports[0]
    try {
      const content = await draw(data)
      const app = createApp(() => content)
      app.config.throwUnhandledErrorInProduction = true
      app.mount('#app')
      report({ drawn: true })
    } catch (error) {
      report({ failure: String(error) })
    }
  }
}

export function startWorker({ worker = new Blob() }: Job): Worker {
  return new Worker(URL.createObjectURL(new Blob([worker], { type: 'text/javascript' })))
}

/** One of the files that travel with the view; the frame itself can fetch nothing. */
export function askFor(resource: string): Promise<ArrayBuffer> {
  const { port1, port2 } = new MessageChannel()
  report({ resource }, [port2])
  return new Promise((resolve, reject) => {
    port1.onmessage = ({ data }: MessageEvent<ArrayBuffer | undefined>) => {
      port1.close()
      if (data) resolve(data)
      else reject(new Error(`No resource ${resource}`))
    }
  })
}
