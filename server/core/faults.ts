import { refuse } from './envelope'

/** What goes wrong with the next answer of a path, to try how the app copes. */
export interface Fault {
  /** As the app names it, without "/gateway". It covers the paths below it too. */
  path: string
  kind: 'refuse' | 'error' | 'delay' | 'drop' | 'lose'
  code?: number | string
  msg?: string
  /** With `code` 200 a refusal becomes any other answer. */
  data?: unknown
  /** Length of a delay, in milliseconds. */
  ms?: number
  /** How many answers it spoils; one when not given. */
  times?: number
}

const faults: Fault[] = []

export const planFault = (fault: Fault) => void faults.push({ ...fault, times: fault.times ?? 1 })
export const plannedFaults = (): readonly Fault[] => faults
export const clearFaults = () => void faults.splice(0)

/**
 * Plays the fault planned for a path, if there is one. `drop` closes the connection: before the server has heard of the
 * call, or with "lose" once it has done `work`, so that only the answer is lost.
 */
export async function playFault(
  path: string,
  drop: () => void,
  work: () => Promise<unknown>,
): Promise<Response | undefined> {
  const index = faults.findIndex((each) => path === each.path || path.startsWith(`${each.path}/`))
  const fault = faults[index]
  if (!fault) return undefined
  fault.times = (fault.times ?? 1) - 1
  if (fault.times <= 0) faults.splice(index, 1)

  switch (fault.kind) {
    case 'refuse':
      return refuse(fault.msg ?? '操作失败', fault.code, fault.data)
    case 'error':
      return Response.json({ code: 500, msg: fault.msg ?? '', data: null }, { status: 500 })
    case 'delay':
      await new Promise((resolve) => setTimeout(resolve, fault.ms ?? 3000))
      return undefined
    case 'lose':
      await work()
      drop()
      return new Response(null, { status: 502 })
    case 'drop':
      drop()
      return new Response(null, { status: 502 })
  }
}
