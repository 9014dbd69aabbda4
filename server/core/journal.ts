import { terminal } from './terminal'

/** Calls that the server could not serve: unknown paths, bad signatures, wrong fields, and handlers that failed. */
interface Problem {
  kind: 'unknown' | 'unsigned' | 'field' | 'failed'
  method: string
  path: string
  detail: string
}

const names = { unknown: '未知接口', unsigned: '签名有误', field: '参数有误', failed: '接口出错' }

const problems: Problem[] = []

export const journal = {
  problems: (): readonly Problem[] => problems,
  clear: () => void problems.splice(0),
  add(problem: Problem) {
    problems.push(problem)
    if (problems.length > 500) problems.shift()
    terminal.alarm(`${names[problem.kind]} ${problem.method} ${problem.path}${problem.detail && `\n${problem.detail}`}`)
  },
}
