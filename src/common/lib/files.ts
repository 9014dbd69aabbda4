import type { FileItem } from '@/records/file'

/** The file service's folders; an upload names one as `filedir`. */
export const pcimgUrlData = {
  reviewsource: 'reviewsource',
  learnsource: 'learnsource',
  coursesource: 'coursesource',
  certsource: 'certsource',
  personsource: 'personsource',
  goodssource: 'goodssource',
  korusource: 'korusource',
  platsource: 'platsource',
  content: 'content',
} as const

/** Adds a rendition such as "?type=1&size=512" to a file address, which may have a query already. */
export function urlSplicing(address: string | null | undefined, suffix = ''): string {
  if (!address) return ''
  return address + (address.includes('?') ? suffix.replaceAll('?', '&') : suffix)
}

/** A picture as the value of a background. */
export const cssPicture = (address?: string): string => (address ? `url(${JSON.stringify(address)})` : 'none')

const isFileItem = (value: unknown): value is FileItem =>
  typeof value === 'object' && value !== null && 'url' in value && typeof value.url === 'string' && value.url !== ''

function parseList(text: string): unknown[] {
  if (!/^\s*[[{"]/.test(text)) return text.split(',').map((address) => address.trim())
  try {
    return [JSON.parse(text)].flat()
  } catch {
    return []
  }
}

/** The files of a field, which holds them as a JSON list or as addresses joined by ",". Unreadable text is no files. */
export function readFiles(field: string | FileItem[] | null | undefined): FileItem[] {
  const items: unknown[] = typeof field === 'string' ? parseList(field) : (field ?? [])
  return items.map((item) => (typeof item === 'string' ? { url: item } : item)).filter(isFileItem)
}

export const readAddresses = (field: Parameters<typeof readFiles>[0]): string[] =>
  readFiles(field).map(({ url }) => url)

/** Otherwise it is a video. Its name tells, since the file service's words for a `type` aren't known. */
export const isPicture = ({ name, url }: FileItem): boolean =>
  /.(gif|jpe?g|png|webp|hei[cf]|bmp)$/i.test(name || url.replace(/\?.*/, ''))
