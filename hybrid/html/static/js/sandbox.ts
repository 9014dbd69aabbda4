import { download } from './download'
import type { Job, Report } from './protocol'

/** The addresses of what draws a format. */
export interface Handler {
  script: string
  worker?: string
  /** All that the view may ask for while it draws, by name. */
  resources?: () => Promise<Map<string, string>>
}

export interface View {
  drawn: Promise<void>
  release: () => void
}

const fetched = new Map<string, Promise<Blob>>()

function fetchOnce(address: string): Promise<Blob> {
  const file = fetched.get(address) ?? download(address)
  fetched.set(address, file)
  file.catch(() => fetched.delete(address))
  return file
}

export const fetchHandler = ({ script, worker }: Handler) =>
  Promise.all([fetchOnce(script).then((file) => file.text()), worker ? fetchOnce(worker) : undefined])

/**
 * A page that can reach no network and runs one script: the text of the first message, which then takes the second.
 * Whatever else finds its way into it lacks the nonce.
 */
function emptyPage(): string {
  const nonce = crypto.getRandomValues(new Uint32Array(4)).join('')
  const policy = [
    "default-src 'none'",
    `script-src 'nonce-${nonce}' 'wasm-unsafe-eval'`,
    "style-src 'unsafe-inline'",
    ...['worker', 'child', 'media'].map((kind) => `${kind}-src blob:`),
    ...['img', 'font'].map((kind) => `${kind}-src blob: data:`),
  ].join('; ')
  return `<!doctype html>
    <html lang="zh-CN">
    <meta http-equiv="Content-Security-Policy" content="${policy}">
    <div id="app"></div>
    <script nonce="${nonce}">
      onmessage = ({ source, data }) => {
        if (source !== parent) return
        onmessage = ({ ports }) => ports[0].postMessage({ failure: 'The view did not start.' })
        const script = document.createElement('script')
        script.nonce = document.scripts[0].nonce
        script.text = data
        document.head.append(script)
      }
    </script>`
}

async function resourceOf({ resources }: Handler, name: string) {
  const address = (await resources?.())?.get(name)
  return address ? (await fetchOnce(address)).arrayBuffer() : undefined
}

/**
 * Draws a file in a frame of its own, without the app's origin. This page fetches all that the frame needs and posts
 * it in, so no host has to answer a request from nowhere. With the frame go its layout, workers and memory.
 */
export function drawInSandbox(handler: Handler, file: Omit<Job, 'worker'>, container: HTMLElement): View {
  const frame = Object.assign(document.createElement('iframe'), { title: '文件内容', allow: 'fullscreen *' })
  frame.sandbox.add('allow-scripts')
  frame.srcdoc = emptyPage()
  const loaded = new Promise((resolve) => (frame.onload = resolve))
  container.append(frame)
  const { port1: reports, port2 } = new MessageChannel()

  async function draw() {
    const [[script, worker]] = await Promise.all([fetchHandler(handler), loaded])
    frame.contentWindow?.postMessage(script, '*')
    frame.contentWindow?.postMessage({ ...file, worker } satisfies Job, '*', [port2, file.bytes])
    await new Promise<void>((resolve, reject) => {
      reports.onmessage = async ({ data, ports: [asker] }: MessageEvent<Report>) => {
        if ('drawn' in data) resolve()
        else if ('failure' in data) reject(new Error(data.failure))
        else asker?.postMessage(await resourceOf(handler, data.resource).catch(console.error))
      }
    })
  }

  return {
    drawn: draw(),
    release() {
      reports.close()
      container.remove()
    },
  }
}
