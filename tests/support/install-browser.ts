import { execFileSync } from 'node:child_process'
import { browserOptions } from './browser'

const run = (command: string, ...args: string[]) => execFileSync(command, args, { stdio: 'inherit' })

// The browser tests need a Chromium, and a font for the Chinese in their pictures.
if (!browserOptions.executablePath) {
  if (process.getuid?.() === 0) {
    run('apt-get', 'update', '-qq')
    run('apt-get', 'install', '-y', '-qq', 'chromium-headless-shell', 'fonts-noto-cjk')
  } else run('npx', 'playwright', 'install', 'chromium')
}
