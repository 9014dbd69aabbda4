import { sendRequest } from '../phone/http'

const endings: Partial<Record<string, string>> = { jpeg: 'jpg', quicktime: 'mov', 'svg+xml': 'svg', plain: 'txt' }

// Some phones hand over files without an ending, and pages tell kinds of files by it.
function nameOf(name: string, type: string): string {
  const kind = type.split(';')[0]!.split('/')[1]
  return /\.\w+$/.test(name) || !kind ? name : `${name}.${endings[kind] ?? kind}`
}

const files = new Map<string, File>()

/**
 * Keeps a file until the app is closed. Its path is an address that shows it, ends in its name, and may travel to
 * other pages.
 */
export function keepFile(content: Blob, name: string): string {
  const file = new File([content], nameOf(name, content.type), { type: content.type })
  const path = `${URL.createObjectURL(file)}#${encodeURIComponent(file.name)}`
  files.set(path, file)
  return path
}

/** Forgets a file that no page shows any more. */
export function dropFile(path: string): void {
  if (files.delete(path)) URL.revokeObjectURL(path.split('#')[0]!)
}

const TRANSFER_TIMEOUT = 60_000

async function fetchFile(address: string): Promise<File> {
  const request = { method: 'GET', url: address, timeout: TRANSFER_TIMEOUT }
  const { status, body } = await sendRequest(request, (response) => response.blob())
  if (status !== 200) throw new Error(`No file at ${address}: ${status}`)
  const name = new URL(address, location.href).pathname.split('/').at(-1) || 'file'
  return new File([body], nameOf(decodeURIComponent(name), body.type), { type: body.type })
}

/** The content of a kept file, of one that travels with the app, or of one on the web. */
export const readFile = async (path: string): Promise<File> => files.get(path) ?? fetchFile(path)
