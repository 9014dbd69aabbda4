import { defineConfig } from '@playwright/test'
import { browserOptions, phone } from './tests/support/browser'

export default defineConfig({
  testDir: 'tests',
  testMatch: '**/*.spec.ts',
  fullyParallel: true,
  workers: 4,
  retries: process.env.CI ? 1 : 0,
  timeout: 30_000,
  expect: { timeout: 7_000 },
  reporter: [['list']],
  use: {
    ...phone,
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: browserOptions,
    screenshot: 'only-on-failure',
  },
})
