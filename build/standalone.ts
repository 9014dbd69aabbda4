import vue from '@vitejs/plugin-vue'
import { basename } from 'node:path'
import { build, type Plugin } from 'vite'
import { oldestBrowsers } from './browsers.ts'

const SUFFIX = '?standalone&url'

async function bundle(entry: string): Promise<string> {
  const built = await build({
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    plugins: [vue({ features: { optionsAPI: false } })],
    define: { 'process.env.NODE_ENV': '"production"' },
    build: {
      write: false,
      target: oldestBrowsers,
      cssCodeSplit: true,
      lib: { entry, formats: ['iife'], name: 'view' },
    },
  })
  const [result] = [built].flat()
  if (!result || !('output' in result)) throw new Error(`Nothing was built of ${entry}`)
  return result.output[0].code
}

/**
 * `import address from './view.ts?standalone&url'` gives the address of one plain script that holds the module with
 * all its imports and styles, in development too. A frame without an origin can't load modules from a plain host.
 */
export function standalone(): Plugin {
  const served = new Map<string, string>()
  return {
    name: 'standalone',
    enforce: 'pre',

    async load(id) {
      if (!id.endsWith(SUFFIX)) return
      const entry = id.slice(0, -SUFFIX.length)
      const name = `${basename(entry, '.ts')}.js`
      if (this.environment.mode === 'dev') {
        served.set(`/@standalone/${name}`, entry)
        return `export default '/@standalone/${name}'`
      }
      const file = this.emitFile({ type: 'asset', name, source: await bundle(entry) })
      return `export default import.meta.ROLLUP_FILE_URL_${file}`
    },

    configureServer({ middlewares }) {
      middlewares.use(({ url = '' }, response, next) => {
        const entry = served.get(url)
        if (!entry) return next()
        bundle(entry).then((code) => response.setHeader('content-type', 'text/javascript').end(code), next)
      })
    },
  }
}
