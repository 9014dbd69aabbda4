import { toast } from '@/platform/ui'
import type { Envelope } from '@/records/envelope'
import { isOk, RequestFailed } from './request'

/** Tells the user the server's answer to a change. A refusal ends the caller's work. */
export async function report(request: Promise<Envelope>): Promise<void> {
  const reply = await request
  toast(reply.msg, isOk(reply) ? { icon: 'success' } : {})
  if (!isOk(reply)) throw new RequestFailed(reply)
}
