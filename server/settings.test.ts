/*
 * Runs `ensureSettings` in processes of their own on one temporary folder, since a race for the
 * settings file needs real processes.
 */
import { execFile } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { expect, test } from 'vitest'

const run = promisify(execFile)
/**
 * Under `-e` there is no script path, so `argv[1]` is already the folder.
 */
const script = `import('./build/settings.ts').then(({ ensureSettings }) => console.log(JSON.stringify(ensureSettings(process.argv[1]))))`

test('processes that start together make one set of settings, and what is empty in it stays so', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'settings-'))
  try {
    // With only PATH passed on, settings in the caller's environment can't change the result.
    const env = { PATH: process.env.PATH }
    const start = async () => (await run(process.execPath, ['--import', 'tsx', '-e', script, folder], { env })).stdout
    const settings = await Promise.all(Array.from({ length: 4 }, start))
    expect(new Set(settings).size).toBe(1)
    expect(JSON.parse(settings[0] ?? '')).toMatchObject({ VITE_MAP_KEY: expect.stringMatching(/^[0-9a-f]{32}$/) })
    expect(readFileSync(join(folder, '.env.local'), 'utf8').match(/VITE_SIGNING_KEY=/g)).toHaveLength(1)

    // A key left empty must stay empty, though a missing one was filled with 32 hex digits above.
    writeFileSync(join(folder, '.env.local'), 'VITE_SIGNING_KEY=own\nVITE_MAP_KEY=\n')
    expect(JSON.parse(await start())).toMatchObject({
      VITE_SIGNING_KEY: 'own',
      VITE_MAP_KEY: '',
      VITE_WECHAT_APPID: '',
    })
  } finally {
    rmSync(folder, { recursive: true })
  }
}, 60_000)
