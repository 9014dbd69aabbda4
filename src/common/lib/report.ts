import { topPage, undisturbed } from '@/platform/pages'
import { toast } from '@/platform/ui'
import type { Envelope } from '@/records/envelope'
import { isOk, RequestFailed, tellOn } from './request'

/** Tells the user the server's answer to a change. A refusal ends the caller's work. */
export async function report(request: Promise<Envelope>): Promise<void> {
  const reply = await request
  toast(reply.msg, isOk(reply) ? { icon: 'success' } : {})
  if (!isOk(reply)) throw new RequestFailed(reply)
}

/**
 * The same for a change that only the list below the page can show. Without an answer the user is sent there too, so the
 * caller goes on as after one; the result says which it was.
 */
export async function reportInList(request: Promise<Envelope>): Promise<boolean> {
  const page = topPage()
  try {
    await report(request)
    return true
  } catch (error) {
    if (!(error instanceof RequestFailed) || error.reason !== 'unanswered') throw error
    await undisturbed(() => tellOn(page, '未收到答复，请在列表中核对'))
    return false
  }
}
