import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vite'
import { oldestBrowsers } from './build/browsers.ts'
import { chunks } from './build/chunks.ts'
import { packageLists } from './build/packageLists.ts'
import { rpx } from './build/rpx.ts'
import { standalone } from './build/standalone.ts'
import { vantIcons } from './build/vantIcons.ts'
import { ensureSettings } from './build/settings.ts'

ensureSettings()

const vantStyles = readdirSync('node_modules/vant/es')
  .filter((name) => existsSync(`node_modules/vant/es/${name}/style/index.mjs`))
  .map((name) => `vant/es/${name}/style/index`)

export default defineConfig({
  plugins: [
    vue({ template: { transformAssetUrls: false }, features: { optionsAPI: false } }),
    vantIcons(),
    packageLists(),
    standalone(),
    components({ dts: false, dirs: [], resolvers: [VantResolver()] }),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  // Vant's widgets come in while a page is compiled, which would be too late to prepare them without a reload. The last
  // one is overlooked when the sources are searched.
  optimizeDeps: { include: ['vant/es', ...vantStyles, 'hls.js/light'] },
  css: { postcss: { plugins: [rpx()] } },
  build: {
    target: oldestBrowsers,
    // An announced file comes sooner, but WebKit never tries it again if it didn't come. There is a way around that for
    // what an HTML page starts with, the home tab's modules and the packages.
    modulePreload: {
      resolveDependencies: (file, needed, { hostType }) =>
        hostType === 'html' || /\/(home|pages)/.test(file) ? needed : [],
    },
    rolldownOptions: {
      // A package's pages are one file by design; their `import()` keeps development quick.
      checks: { ineffectiveDynamicImport: false },
      output: { codeSplitting: { groups: chunks() } },
    },
  },
})
