import { createPrivateKey, createPublicKey, generateKeyPairSync, randomBytes, type KeyObject } from 'node:crypto'
import { closeSync, existsSync, openSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { parseEnv } from 'node:util'

const hex = (digits: number) => randomBytes(digits / 2).toString('hex')

const makers = {
  VITE_SIGNING_KEY: () =>
    generateKeyPairSync('rsa', {
      modulusLength: 1024,
      privateKeyEncoding: { type: 'pkcs8', format: 'der' },
      publicKeyEncoding: { type: 'spki', format: 'der' },
    }).privateKey.toString('base64'),
  VITE_MAP_KEY: () => hex(32),
  VITE_WEB_MAP_KEY: () => hex(32),
  VITE_WECHAT_APPID: () => `wx${hex(16)}`,
  VITE_MINI_PROGRAM_ID: () => `gh_${hex(12)}`,
}

type SettingName = keyof typeof makers
const names = Object.keys(makers) as SettingName[]

/**
 * Writes `.env.local` where there is none, and returns its settings. What is empty in it stays empty, but for the key
 * without which no call is signed. Call it before Vite reads its environment.
 */
export function ensureSettings(folder = process.cwd()): Record<SettingName, string> {
  const file = resolve(folder, '.env.local')
  const read = () => {
    const text = existsSync(file) ? readFileSync(file, 'utf8') : ''
    const values = parseEnv(text)
    return { text, values, missing: names.filter((name) => !text || (name === 'VITE_SIGNING_KEY' && !values[name])) }
  }

  if (read().missing.length) {
    withLock(`${file}.lock`, () => {
      const { text, missing } = read()
      if (!missing.length) return
      const lines = missing.map((name) => `${name}=${makers[name]()}\n`).join('')
      writeFileSync(`${file}.new`, text + (text && !text.endsWith('\n') ? '\n' : '') + lines, { mode: 0o600 })
      renameSync(`${file}.new`, file)
    })
  }

  const { values } = read()
  return Object.fromEntries(names.map((name) => [name, process.env[name] ?? values[name] ?? ''])) as Record<
    SettingName,
    string
  >
}

/** The public half of the app's signing key. */
export function verifyingKey(folder?: string): KeyObject {
  const der = Buffer.from(ensureSettings(folder).VITE_SIGNING_KEY, 'base64')
  return createPublicKey(createPrivateKey({ key: der, format: 'der', type: 'pkcs8' }))
}

// The app's build and the server may start at the same moment and must end up with one key.
function withLock(lock: string, work: () => void) {
  for (;;) {
    try {
      closeSync(openSync(lock, 'wx'))
      break
    } catch (error) {
      if (!(error instanceof Error && 'code' in error && error.code === 'EEXIST')) throw error
      if (isAbandoned(lock)) rmSync(lock, { force: true })
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 20)
    }
  }
  try {
    work()
  } finally {
    rmSync(lock, { force: true })
  }
}

const isAbandoned = (lock: string) => {
  const age = Date.now() - (statSync(lock, { throwIfNoEntry: false })?.mtimeMs ?? Date.now())
  return age > 10_000
}
