import type { ScreenCommand } from '@/records/timeScoring'
import type { Person } from './people'

/** Stands in for a big screen of timed scoring: it only keeps what it is told. */
export interface Terminal {
  terminalNo: string
  merchNo: string
  online: boolean
  /** The host who has bound it. */
  holder?: Person
  /** The latest, oldest first. */
  commands: ScreenCommand[]
}

const MOST_KEPT = 100

export const terminals: Terminal[] = Object.entries({ M1001: 2, M1002: 1 }).flatMap(([merchNo, length]) =>
  Array.from({ length }, (_, at) => ({
    terminalNo: `DP${merchNo.slice(1)}-0${at + 1}`,
    merchNo,
    online: true,
    commands: [],
  })),
)

export const terminalByNo = (terminalNo: unknown) => terminals.find((each) => each.terminalNo === terminalNo)

export const terminalOf = (host: Person) => terminals.find(({ holder }) => holder === host)

export function release(host: Person) {
  const terminal = terminalOf(host)
  if (terminal) terminal.holder = undefined
}

export function setOnline(terminal: Terminal, online: boolean) {
  terminal.online = online
  if (!online) terminal.holder = undefined
}

/** Commands may overtake each other on their way; their times give the order. */
export function receive(terminal: Terminal, command: ScreenCommand) {
  terminal.commands = [...terminal.commands.slice(1 - MOST_KEPT), command].sort(
    (one, other) => one.sendTime - other.sendTime,
  )
}
