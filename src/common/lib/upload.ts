import { timeouts } from '@/config/app'
import { readFile } from '@/platform/media'
import { toast } from '@/platform/ui'
import type { Envelope } from '@/records/envelope'
import type { FileItem, UploadedFile } from '@/records/file'
import { pick } from './pick'
import { $H, isOk, RequestFailed, type RequestOptions } from './request'

export type UploadReply = Envelope<UploadedFile[]>

/** `filedir` is the folder, one of `pcimgUrlData`. */
export type UploadFields = { filedir: string } & Record<string, string>

interface UploadOptions extends Pick<RequestOptions, 'unanswered'> {
  action?: string
  /** Name of the part that holds the file. */
  part?: string
  /** How many files are on their way at once: they share the line. */
  together?: number
  /** Ends the upload, silently. */
  signal?: AbortSignal
}

// Time for the slowest lines that people still upload from.
const BYTES_PER_MS = 100

/** Sends one file to the file service and gives the whole reply. The user has been told of a refusal. */
export async function sendFile(
  path: string,
  fields: UploadFields,
  { action = '/filemanage/upload', part = 'file', together = 1, ...options }: UploadOptions = {},
): Promise<UploadReply> {
  const file = await readFile(path)
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append(part, file, file.name)
  const timeout = together * (timeouts.transfer + file.size / BYTES_PER_MS)
  const reply = await $H.post<UploadedFile[]>(action, form, { timeout, ...options })
  if (!isOk(reply)) toast(reply.msg)
  return reply
}

/** Sends one file and gives what the file service says of it. */
export async function uploadFile(path: string, fields: UploadFields, options?: UploadOptions): Promise<UploadedFile> {
  const reply = await sendFile(path, fields, options)
  if (!isOk(reply) || !reply.data?.[0]) throw new RequestFailed(reply)
  return reply.data[0]
}

/** Adds the file that `uploadSuccess` of `uploadDown` brings to a form's list. A refused file changes nothing. */
export function addUpload(list: FileItem[], reply: UploadReply): void {
  const [file] = (isOk(reply) && reply.data) || []
  if (file) list.push({ ...pick(file, 'name', 'type', 'width', 'height'), url: file.domainurl })
}
