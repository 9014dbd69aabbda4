import { spawn } from 'node:child_process'
import { createInterface } from 'node:readline'

export interface LocalServer {
  address: string
  stop: () => void
}

/** Starts a local server of its own on a free port, with fresh sample data. It serves the built app, or with `dev` the sources. */
export async function startServer({ dev = false } = {}): Promise<LocalServer> {
  const child = spawn(
    process.execPath,
    ['--import', 'tsx', 'server/main.ts', '--port', '0', ...(dev ? ['--dev'] : [])],
    { stdio: ['ignore', 'pipe', 'inherit'] },
  )
  const stop = () => void child.kill()
  for await (const line of createInterface(child.stdout)) {
    const address = /http:\/\/\S+/.exec(line)?.[0]
    if (!address) continue
    child.stdout.resume()
    return { address, stop }
  }
  throw new Error('The local server did not start.')
}
