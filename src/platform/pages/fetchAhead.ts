/** The page that has just opened gets the line first. */
const HEAD_START = 1000

let lists: Partial<Record<string, string[]>> | undefined
const fetched = new Set<string>()
let waiting: string[] = []
let working = false

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))
const idle = () =>
  'requestIdleCallback' in window ? new Promise((resolve) => requestIdleCallback(resolve)) : pause(50)

function savesData(): boolean {
  const { connection }: Navigator & { connection?: { saveData?: boolean } } = navigator
  return connection?.saveData ?? false
}

async function get(file: string): Promise<Response> {
  const response = await fetch(import.meta.env.BASE_URL + file, { priority: 'low' })
  if (!response.ok) throw new Error(`${file}: ${response.status}`)
  return response
}

/** Into the cache first: that leaves the line to the user, and some browsers never try a failed `import()` again. */
export async function fetchFiles(name: string): Promise<void> {
  lists ??= await (await get('packages.json')).json()
  for (const file of lists?.[name] ?? []) {
    // Only an answer that is read to its end is kept.
    if (!fetched.has(file)) await (await get(file)).blob()
    fetched.add(file)
  }
}

/** Fetches these packages one by one and has each loaded while the phone is idle, so that a tap finds its page ready. */
export async function fetchAhead(packages: readonly string[], load: (name: string) => Promise<unknown>): Promise<void> {
  // Only a build has files and their list (`build/packageLists.ts`).
  if (import.meta.env.DEV || savesData()) return
  await pause(HEAD_START)
  // What was asked for last is nearest to the user.
  waiting = [...new Set([...packages, ...waiting])]
  if (working) return
  working = true
  try {
    for (let name; (name = waiting.shift());) {
      await fetchFiles(name)
      await idle()
      await load(name)
    }
  } catch {
    // The network is gone, or a newer app has replaced these files. The next call goes on from here.
    lists = undefined
  } finally {
    working = false
  }
}
