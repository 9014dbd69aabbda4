import { fileURLToPath } from 'node:url'
import type { Plugin } from 'vite'

const ours = fileURLToPath(new URL('../src/styles/vantIcons.css', import.meta.url))

/** Vant's icon font weighs more than all its other styles; ours has the signs that its widgets show. */
export const vantIcons = (): Plugin => ({
  name: 'vant-icons',
  enforce: 'pre',
  async resolveId(source, importer, options) {
    if (!source.endsWith('index.css') || !importer?.includes('/vant/')) return null
    const found = await this.resolve(source, importer, { ...options, skipSelf: true })
    return found?.id.includes('/vant/es/icon/index.css') ? ours : found
  },
})
