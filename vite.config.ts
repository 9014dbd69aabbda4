import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vite'
import { packageLists } from './build/packageLists.ts'
import { rpx } from './build/rpx.ts'
import { standalone } from './build/standalone.ts'
import { startChunk } from './build/startChunk.ts'
import { vantIcons } from './build/vantIcons.ts'
import { ensureSettings } from './build/settings.ts'

ensureSettings()

const vantStyles = readdirSync('node_modules/vant/es')
  .filter((name) => existsSync(`node_modules/vant/es/${name}/style/index.mjs`))
  .map((name) => `vant/es/${name}/style/index`)

export default defineConfig({
  plugins: [
    vue({ template: { transformAssetUrls: false } }),
    vantIcons(),
    packageLists(),
    standalone(),
    components({ dts: false, dirs: [], resolvers: [VantResolver()] }),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  // Vant's widgets come in while a page is compiled, which would be too late to prepare them without a reload.
  optimizeDeps: { include: ['vant/es', ...vantStyles] },
  css: { postcss: { plugins: [rpx()] } },
  build: {
    target: 'es2022',
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: startChunk(), debugName: 'start' },
            { name: 'home', test: /src\/components\/home\/modules\// },
          ],
        },
      },
    },
  },
})
