import { mergeConfig } from 'vite'
import app from '../vite.config.ts'

/** The web pages that travel with the app stand alone: sharing code with it would cut the app's start into pieces. */
export default mergeConfig(app, {
  publicDir: false,
  build: {
    emptyOutDir: false,
    assetsDir: 'hybrid/assets',
    rolldownOptions: { input: ['index', 'index1', 'web/viewer'].map((page) => `hybrid/html/${page}.html`) },
  },
})
