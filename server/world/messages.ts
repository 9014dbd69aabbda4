import type { MessageExtras, UserMessage } from '@/records/message'
import { MINUTE } from '../../src/common/lib/time'
import { latestFirst } from '../core/lists'
import { push } from '../core/push'
import { timeText } from './calendar'
import type { Person } from './people'

/** The page that a message opens: its route without the leading "/", and what it is opened with. */
export interface Target {
  url?: string
  extras?: MessageExtras
}

export interface Sketch extends Target {
  title: string
  text: string
  /** In minutes. */
  age?: number
  read?: boolean
}

type Account = Pick<Person, 'registerUserId'>

const messages = new Map<string, UserMessage[]>()
let lastId = 40_000

/** The newest first. */
export const messagesOf = ({ registerUserId }: Account): readonly UserMessage[] => messages.get(registerUserId) ?? []

export function leaveMessage(to: Account, { title, text, age = 0, read, url = '', extras = {} }: Sketch) {
  const message: UserMessage = {
    id: String(++lastId),
    messageTitle: title,
    messageSketch: text.split('\n', 1)[0]!,
    messageContext: text,
    createdTime: timeText(Date.now() - age * MINUTE),
    status: read ? '1' : '0',
    redirectUrl: url,
    extrasInfo: JSON.stringify(extras),
  }
  const all = [message, ...messagesOf(to)].sort(latestFirst('createdTime'))
  messages.set(to.registerUserId, all)
}

/** Leaves a message, and pushes it to the person's phones, where it opens its page by itself. */
export function notify(person: Person, sketch: Sketch) {
  leaveMessage(person, sketch)
  const { title, text, url = '', extras = {} } = sketch
  push({ title, content: text, payload: { url, extrasMap: extras } }, { person })
}
