import { execFile } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { expect, test } from 'vitest'

const run = promisify(execFile)
const script = `import('./build/settings.ts').then(({ ensureSettings }) => console.log(JSON.stringify(ensureSettings(process.argv[1]))))`

test('processes that start together make one set of settings, and keep what is there', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'settings-'))
  try {
    writeFileSync(join(folder, '.env.local'), 'VITE_WECHAT_APPID=wx-own')
    const env = { PATH: process.env.PATH }
    const starts = Array.from({ length: 4 }, () =>
      run(process.execPath, ['--import', 'tsx', '-e', script, folder], { env }),
    )
    const settings = (await Promise.all(starts)).map(({ stdout }) => stdout)
    expect(new Set(settings).size).toBe(1)
    expect(JSON.parse(settings[0] ?? '')).toMatchObject({
      VITE_WECHAT_APPID: 'wx-own',
      VITE_MAP_KEY: expect.stringMatching(/^[0-9a-f]{32}$/),
    })
    expect(readFileSync(join(folder, '.env.local'), 'utf8').match(/VITE_SIGNING_KEY=/g)).toHaveLength(1)
  } finally {
    rmSync(folder, { recursive: true })
  }
}, 60_000)
