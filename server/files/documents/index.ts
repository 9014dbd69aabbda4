/*
 * Serves sample learning materials by file name, as bytes with a MIME type. The table pairs each
 * name with its type and a writer, and sampleDocument runs a writer on the first request and keeps
 * its promise in a map for later ones.
 */
import sharp from 'sharp'
import { drawing } from '../art'
import type { StoredFile } from '../store'
import { sampleVideo } from '../video'

const office = 'application/vnd.openxmlformats-officedocument'

const notes = `家长须知

一、训练前
1. 提前十五分钟到场，换好球鞋，摘下手表和饰物。
2. 训练前一小时不要吃得太饱；带好水杯、毛巾和护具。

二、训练中
1. 家长请在看台就座，不要进入场地。
2. 孩子身体不适时，请立即告诉教练。

三、请假
请在开课前两小时联系所在站点，缺的课可以在三十天内补上。
`

/** The writers are heavy, so each is imported when its document is first asked for. */
const documents: Record<string, [mime: string, write: () => Promise<Uint8Array> | Uint8Array]> = {
  'training-plan.docx': [`${office}.wordprocessingml.document`, async () => (await import('./plan')).write()],
  'tactics.pptx': [`${office}.presentationml.presentation`, async () => (await import('./tactics')).write()],
  'scores.xlsx': [`${office}.spreadsheetml.sheet`, async () => (await import('./scores')).write()],
  'handbook.pdf': ['application/pdf', async () => (await import('./handbook')).write()],
  'poster.jpg': ['image/jpeg', () => sharp(drawing('poster', 3)).jpeg().toBuffer()],
  'court.svg': ['image/svg+xml', () => drawing('court', 1)!],
  'team-photo.tiff': ['image/tiff', () => sharp(drawing('still', 4)).tiff({ compression: 'lzw' }).toBuffer()],
  'notes.txt': ['text/plain; charset=utf-8', () => Buffer.from(notes)],
  'dribbling.mp4': ['video/mp4', () => sampleVideo().bytes],
}

const written = new Map<string, Promise<StoredFile>>()

/** A learning material by its file name, written once. */
export function sampleDocument(name: string): Promise<StoredFile> | undefined {
  // The own-property test keeps names such as "constructor", which objects inherit, from being
  // taken for documents. An unknown name falls through to the map and gives undefined.
  if (Object.hasOwn(documents, name) && !written.has(name)) {
    const [mime, write] = documents[name]!
    // The promise is stored before the writing ends, so requests that arrive meanwhile share it.
    // Promise.resolve lets writers return bytes directly or later, and Buffer.from gives them one
    // form.
    written.set(
      name,
      Promise.resolve(write()).then((bytes) => ({ bytes: Buffer.from(bytes), mime })),
    )
  }
  return written.get(name)
}
