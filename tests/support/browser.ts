import { execFileSync } from 'node:child_process'
import type { LaunchOptions } from '@playwright/test'

/** Where the first of these programs is that this machine has. */
export function findProgram(...names: string[]): string | undefined {
  for (const name of names) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim()
    } catch {
      // Not under this name.
    }
  }
  return undefined
}

/** The Chromium of this machine, or the one that CHROMIUM names; without either, Playwright's own. */
const findChromium = () =>
  process.env.CHROMIUM ||
  // The headless shell opens no windows of its own, which makes the tests more than twice as fast.
  findProgram('chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome')

export const browserOptions: LaunchOptions = {
  executablePath: findChromium(),
  args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
}

/** A mid-range phone. */
export const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  reducedMotion: 'reduce',
} as const
