import { execFileSync } from 'node:child_process'
import { loadavg } from 'node:os'
import { parseArgs } from 'node:util'
import { startServer } from '../support/server'
import { memory } from './memory'
import { scroll } from './scroll'
import { start } from './start'
import { print } from './table'
import { taps } from './taps'

const sections = { start, taps, scroll, memory }

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { runs: { type: 'string', default: '5' }, only: { type: 'string', default: '' } },
})
const unknown = positionals.find((name) => !(name in sections))
if (unknown) throw new Error(`"${unknown}" is none of ${Object.keys(sections).join(', ')}.`)

let built = ''
function build(mode: string) {
  // APP_DIST names a build that is there already, such as an older one to compare with.
  if (process.env.APP_DIST || built === mode) return
  for (const config of ['vite.config.ts', 'hybrid/vite.config.ts'])
    execFileSync('npx', ['vite', 'build', '--config', config, '--mode', mode, '--logLevel', 'error'], {
      stdio: 'inherit',
    })
  built = mode
}

for (const [name, measure] of Object.entries(sections)) {
  if (positionals.length && !positionals.includes(name)) continue
  // The tests' build is the same with the workbench, from which every page can be opened.
  build(name === 'memory' ? 'test' : 'production')
  const server = await startServer()
  try {
    const figures = await measure({ address: server.address, runs: Number(values.runs), only: values.only })
    print(`${name}, with the machine's load at ${loadavg()[0]!.toFixed(1)}`, figures)
  } finally {
    server.stop()
  }
}
