import { randomBytes } from 'node:crypto'
import { refuse } from './envelope'
import type { Person } from '../world/people'

interface Session {
  person: Person
  /** The installation that this login was made on, for push messages. */
  clientId?: string
  /** Whether a call has named the community account, which the app may have missed. */
  knowsAccount?: boolean
}

const sessions = new Map<string, Session>()

export function openSession(person: Person): string {
  const token = randomBytes(24).toString('hex')
  sessions.set(token, { person })
  return token
}

export const endSession = (token: string) => sessions.delete(token)

const renewalTime = 60_000
const renewals = new Map<Person, number>()

/** An `openid` alone opens a new login just once, right after its owner's number has changed. */
export const allowRenewal = (person: Person) => void renewals.set(person, Date.now() + renewalTime)

export function takeRenewal(openid: string | undefined): Person | undefined {
  const found = [...renewals].find(([person, until]) => person.openid === openid && until > Date.now())?.[0]
  if (found) renewals.delete(found)
  return found
}

/** Ends every login of a person; their next call tells the app. */
export function endSessionsOf(person: Person): number {
  const tokens = [...sessions].filter(([, session]) => session.person === person).map(([token]) => token)
  tokens.forEach(endSession)
  return tokens.length
}

/** Nobody for a call without a token; a token that isn't valid any more ends the login in the app. */
export function visitorOf(token: string): Person | undefined {
  if (!token) return undefined
  return sessions.get(token)?.person ?? refuse('登录已失效，请重新登录', '100402')
}

/** The community account that a call of this login has to name: none for a visitor, or until the app has `named` one. */
export function hearAccountNo(token: string, named: unknown): string | undefined {
  const session = sessions.get(token)
  if (session && named) session.knowsAccount = true
  return session?.knowsAccount ? session.person.community.conAccNo : undefined
}

export const userOf = (token: string): Person => visitorOf(token) ?? refuse('请先登录', 401)

/** A phone belongs to its latest login. */
export function registerPhone(token: string, clientId: string | undefined) {
  const session = sessions.get(token)
  if (!session || !clientId) return
  for (const each of sessions.values()) if (each.clientId === clientId) delete each.clientId
  session.clientId = clientId
}

export const ownerOfPhone = (clientId: string) =>
  [...sessions.values()].find((session) => session.clientId === clientId)?.person
