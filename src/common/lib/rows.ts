import type { Envelope } from '@/records/envelope'
import { isOk, RequestFailed } from './request'

/** The rows of a list that `lookUp` reads. A refusal says nothing about them, so it ends the caller's work. */
export async function rowsOf<Row>(list: Promise<Envelope<Row[] | null>>): Promise<Row[]> {
  const reply = await list
  if (!isOk(reply)) throw new RequestFailed(reply)
  return reply.data ?? []
}
