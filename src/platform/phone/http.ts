export interface HttpRequest {
  method: string
  url: string
  headers?: Record<string, string>
  body?: BodyInit
  /** Milliseconds. */
  timeout: number
  signal?: AbortSignal
  /** Lets a request outlive the page that is just closing. */
  keepalive?: boolean
}

/** A request that got no answer. */
export class TransportError extends Error {
  constructor(readonly aborted: boolean) {
    super(aborted ? 'request:fail abort' : 'request:fail')
  }
}

// Headers carry bytes, and a browser takes them only as one character each.
const asBytes = (text: string) => String.fromCharCode(...new TextEncoder().encode(text))

/** Sends a request and reads the whole answer, whatever its status. */
export async function sendRequest<Body>(
  { url, headers = {}, timeout, signal, ...init }: HttpRequest,
  read: (response: Response) => Promise<Body>,
): Promise<{ status: number; body: Body }> {
  // AbortSignal.any would join the two, but phones in use don't have it yet.
  const ending = new AbortController()
  const end = () => ending.abort()
  const limit = setTimeout(end, timeout)
  signal?.addEventListener('abort', end)
  if (signal?.aborted) end()
  try {
    const response = await fetch(url, {
      ...init,
      headers: Object.fromEntries(Object.entries(headers).map(([name, value]) => [name, asBytes(value)])),
      signal: ending.signal,
    })
    return { status: response.status, body: await read(response) }
  } catch {
    throw new TransportError(signal?.aborted ?? false)
  } finally {
    clearTimeout(limit)
    signal?.removeEventListener('abort', end)
  }
}
