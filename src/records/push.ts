import type { PushPayload } from './message'

export interface PushMessage {
  title?: string
  content?: string
  payload?: PushPayload
}

/** What comes over the push connection: first the client id of this installation, then its messages. */
export type PushFrame = { clientId: string } | PushMessage
