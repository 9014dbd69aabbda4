/*
 * Answers requests below /files in two steps: `fileAt` finds or makes the bytes, and `partly`
 * sends them whole or cut to a range. Bytes come from a sample document, a film, the store or a
 * drawing, tried in that order. Pictures to be resized or converted go through `reduced`, which
 * shares finished work between requests in one bounded map.
 */
import { createHash } from 'node:crypto'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { drawing } from './art'
import { sampleDocument } from './documents'
import { rendition, type PictureFormat } from './renditions'
import { storedFile, type StoredFile } from './store'
import { sampleVideo, stream } from './video'

const keptRenditions = 1000
const renditions = new Map<string, Promise<StoredFile>>()

/** The file service: uploaded files and drawn samples below /files, with the renditions that address suffixes ask for. */
export const fileService = new Hono()
  .basePath('/files')
  .use(cors({ origin: '*', exposeHeaders: ['Content-Length', 'Content-Range'] }))
  .get('/:folder{.+}/:name', async (c) => {
    const path = `${c.req.param('folder')}/${c.req.param('name')}`
    const file = await fileAt(path, c.req.query(), formatFor(path, c.req.header('accept') ?? ''))
    if (!file) return c.notFound()
    // The Accept header can change the format under one address, so a cache must keep the answers
    // apart.
    c.header('vary', 'accept')
    c.header('x-content-type-options', 'nosniff')
    c.header('cross-origin-resource-policy', 'cross-origin')
    // Uploads and posters get random names, so their addresses can be cached for a year; a sample
    // keeps its address even if its drawing changes.
    c.header(
      'cache-control',
      path.startsWith('sample/') ? 'public, max-age=3600' : 'public, max-age=31536000, immutable',
    )
    return partly(file, c.req.header('range'), c.res.headers)
  })

type Query = Partial<Record<string, string>>

function formatFor(path: string, accept: string): PictureFormat {
  if (accept.includes('image/webp')) return 'webp'
  return path.endsWith('.png') ? 'png' : 'jpeg'
}

async function fileAt(path: string, query: Query, format: PictureFormat): Promise<StoredFile | undefined> {
  if (path.startsWith('sample/document/')) return sampleDocument(path.slice('sample/document/'.length))

  const video = path.startsWith('sample/video/') ? sampleVideo() : storedFile(path)
  if (video?.mime.startsWith('video/')) {
    // The still is a drawing seeded by the path, not a frame of the film. The empty query leaves
    // it at its drawn size.
    if (query.type === '3') return drawn('film', seedOf(path), {}, format)
    return query.type === '4' ? stream(video) : video
  }

  const stored = storedFile(path)
  if (stored) {
    return query.type && stored.mime.startsWith('image/') ? reduced(path, stored.bytes, query, format) : stored
  }
  // A path that doesn't match gives an empty kind, for which nothing is drawn, and so a 404.
  // Fifteen digits still fit a number exactly.
  const [, kind = '', number = ''] = /^sample\/(\w+)\/(\d{1,15})\.(?:jpg|png)$/.exec(path) ?? []
  return drawn(kind, Number(number), query, format, path.endsWith('.png'))
}

/** Without loss, soft grounds have no stripes. */
function drawn(kind: string, n: number, query: Query, format: PictureFormat, lossless = false) {
  const source = drawing(kind, n)
  return source && reduced(`${kind} ${n}`, source, query, format, lossless)
}

/**
 * The key must name whatever changes the result, or one request would get another's picture.
 */
const reduced = (name: string, source: Buffer, query: Query, format: PictureFormat, lossless = false) =>
  kept([name, query.type, query.size, query.width, query.height, format, lossless].join(' '), () =>
    rendition(source, query, format, lossless),
  )

/** Makes each rendition once, also when several ask for it at the same time. */
function kept(key: string, make: () => Promise<StoredFile>) {
  const known = renditions.get(key)
  if (known) return known
  const made = make()
  // The promise is stored before it settles, so a second request joins the work under way. A
  // failure removes it again, and the next request starts afresh.
  renditions.set(key, made)
  made.catch(() => renditions.delete(key))
  // A Map lists its keys in the order they were added, so the first is the one made longest ago,
  // however often it is used.
  const [oldest] = renditions.keys()
  if (renditions.size > keptRenditions && oldest) renditions.delete(oldest)
  return made
}

/**
 * `/12.mp4` gives 12; a name without such a number gives the first two bytes of its hash, 0 to
 * 65535.
 */
const seedOf = (path: string) =>
  Number(/\/(\d{1,15})\./.exec(path)?.[1] ?? createHash('md5').update(path).digest().readUInt16BE())

/** The piece of a file that a player asks for, or the whole. */
function partly({ bytes, mime }: StoredFile, range: string | undefined, headers: Headers) {
  headers.set('content-type', mime)
  headers.set('accept-ranges', 'bytes')
  // A list of several ranges doesn't match and gets the whole file.
  const [, first = '', last = ''] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? []
  if (!first && !last) return new Response(new Uint8Array(bytes), { headers })

  // Without a first number the last one counts from the end: `bytes=-500` of 2000 bytes is 1500 to
  // 1999.
  const start = first ? Number(first) : Math.max(0, bytes.length - Number(last))
  const end = first && last ? Math.min(Number(last), bytes.length - 1) : bytes.length - 1
  // A start past the end, such as `bytes=5000-` of 2000 bytes, gets a 416 that tells the real
  // length.
  if (start > end) {
    headers.set('content-range', `bytes */${bytes.length}`)
    return new Response(null, { status: 416, headers })
  }
  headers.set('content-range', `bytes ${start}-${end}/${bytes.length}`)
  return new Response(new Uint8Array(bytes.subarray(start, end + 1)), { status: 206, headers })
}
