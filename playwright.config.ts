import { defineConfig } from '@playwright/test'
import { browserOptions, phone } from './tests/support/browser'

export default defineConfig({
  testDir: 'tests',
  // Each project starts servers of its own, so the walk and the links find the samples as no other test has left them.
  projects: [
    {
      name: 'roads',
      testMatch: '**/*.spec.ts',
      testIgnore: ['walk.spec.ts', 'webkitRows.spec.ts', 'links.spec.ts', 'starts.spec.ts'],
    },
    { name: 'walk', testMatch: 'walk.spec.ts' },
    { name: 'links', testMatch: 'links.spec.ts' },
    // Not part of `npm test`.
    { name: 'webkit', testMatch: 'webkitRows.spec.ts' },
    // Needs the production build in place of the tests' own: `npm run starts`.
    { name: 'starts', testMatch: 'starts.spec.ts' },
  ],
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
