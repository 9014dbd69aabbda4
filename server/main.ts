/*
 * Serves the API and the pages from one port: `isService` sends each request to the services or to
 * `answerPage`, which is Vite under --dev and the built site otherwise. The server is created
 * first because push and Vite's hot reload attach to it. Listening comes last, so no request can
 * arrive before `answerPage` is set.
 */
import { getRequestListener } from '@hono/node-server'
import { createServer, type RequestListener } from 'node:http'
import type { AddressInfo } from 'node:net'
import { parseArgs } from 'node:util'
import { isService, services } from './app'
import { servePush } from './core/push'
import { terminal } from './core/terminal'

function readOptions() {
  // `parseArgs` throws on an unknown option or a missing value.
  try {
    return parseArgs({
      options: {
        dev: { type: 'boolean', default: false },
        port: { type: 'string', default: '8080' },
        host: { type: 'string', default: '127.0.0.1' },
      },
    }).values
  } catch {
    terminal.alarm('参数有误。请这样写：npm start -- --port 8099 --host 0.0.0.0')
    process.exit(1)
  }
}

const options = readOptions()
const isLocal = ['127.0.0.1', 'localhost', '::1'].includes(options.host)

const answerService = getRequestListener((await services({ developer: isLocal })).fetch)
let answerPage: RequestListener
const server = createServer((request, response) =>
  isService(request.url ?? '') ? answerService(request, response) : answerPage(request, response),
)
// Node ends a connection that rests for 5 seconds, and a call that comes just then is lost.
server.keepAliveTimeout = 60_000
servePush(server)

if (options.dev) {
  const { createServer: createVite } = await import('vite')
  const vite = await createVite({ server: { middlewareMode: true, hmr: { server } }, appType: 'spa' })
  answerPage = vite.middlewares
} else {
  const { builtApp, isBuilt } = await import('./core/site')
  if (!isBuilt()) {
    terminal.alarm('还没有可用的构建，请先运行 npm run build。')
    process.exit(1)
  }
  answerPage = getRequestListener(builtApp().fetch)
}

server.on('error', (error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error
  terminal.alarm(`端口 ${options.port} 已被占用，请用 --port 换一个。`)
  process.exit(1)
})
server.listen(Number(options.port), options.host, () => {
  // With `--port 0` the system picks the port, so the real one is read back here.
  const { port } = server.address() as AddressInfo
  const address = `http://${options.host}:${port}`
  // Tests read the address from this first line.
  terminal.say(`KORU篮球 ${address}`)
  terminal.say('用任意手机号登录，验证码显示在这里。')
  if (isLocal) terminal.say(`示例账号、验证码和推送：${address}/dev`)
})
