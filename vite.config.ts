import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vite'
import { rpx } from './build/rpx.ts'
import { startChunk } from './build/startChunk.ts'
import { vantIcons } from './build/vantIcons.ts'
import { ensureSettings } from './build/settings.ts'

ensureSettings()

export default defineConfig({
  plugins: [vue({ template: { transformAssetUrls: false } }), vantIcons(), components({ dts: false, dirs: [], resolvers: [VantResolver()] })],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [rpx()] } },
  build: {
    target: 'es2022',
    rolldownOptions: {
      output: {
        codeSplitting: { groups: [{ name: startChunk() }, { name: 'home', test: /src\/components\/home\/modules\// }] },
      },
    },
  },
})
