import { execFileSync } from 'node:child_process'
import { browserOptions, findProgram } from './browser'
import { hasWebKit } from './webkit'

const run = (command: string, ...args: string[]) => execFileSync(command, args, { stdio: 'inherit' })

const isRoot = process.getuid?.() === 0

function installPackages(...names: string[]) {
  run('apt-get', 'update', '-qq')
  run('apt-get', 'install', '-y', '-qq', ...names)
}

// The browser tests need a Chromium, and a font for the Chinese in their pictures.
if (!browserOptions.executablePath) {
  if (isRoot) installPackages('chromium-headless-shell', 'fonts-noto-cjk')
  else run('npx', 'playwright', 'install', 'chromium')
}

// Few tests need the engine of iPhones, which only Debian has; elsewhere they are skipped.
if (!hasWebKit()) {
  try {
    if (!isRoot || !findProgram('apt-get')) throw new Error('this takes Debian, and root')
    installPackages('webkit2gtk-driver', 'xvfb')
  } catch (error) {
    console.warn(`The tests in WebKit are skipped, since it can't be installed: ${error}`)
  }
}
