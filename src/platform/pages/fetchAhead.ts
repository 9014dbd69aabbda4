const AT_ONCE = 2
/** The page that has just opened gets the line first. */
const HEAD_START = 1000

let lists: Partial<Record<string, string[]>> | undefined
const fetched = new Set<string>()
let waiting: string[] = []
let lanes = 0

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

async function runLane(): Promise<void> {
  lanes++
  for (let file; (file = waiting.shift());) {
    fetched.add(file)
    await idle()
    try {
      // Only an answer that is read to its end is kept.
      await (await get(file)).blob()
    } catch {
      // The network is gone, or a newer app has replaced these files. The next call goes on from here.
      fetched.delete(file)
      waiting = []
      lists = undefined
    }
  }
  lanes--
}

/** Brings the files of these packages into the browser's cache while the phone is idle. None of them is run. */
export async function fetchAhead(packages: readonly string[]): Promise<void> {
  // Only a build has files and their list (`build/packageLists.ts`).
  if (import.meta.env.DEV || savesData()) return
  await pause(HEAD_START)
  lists ??= await get('packages.json')
    .then((response) => response.json())
    .catch(() => undefined)
  // What was asked for last is nearest to the user.
  const wanted = packages.flatMap((name) => lists?.[name] ?? [])
  waiting = [...new Set([...wanted, ...waiting])].filter((file) => !fetched.has(file))
  while (lanes < AT_ONCE && waiting.length) void runLane()
}
