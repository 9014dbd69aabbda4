import type { Envelope, PageQuery } from '@/records/envelope'

/** A business refusal: HTTP 200 with a `code` other than 200, whose `msg` the app shows. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly code: number | string,
    readonly data: unknown,
  ) {
    super(message)
  }
}

/** A body that the app should never send. It is remembered as a problem, so that a test fails on it. */
export class FieldRefusal extends Refusal {}

export function refuse(msg: string, code: number | string = 400, data: unknown = null): never {
  throw new Refusal(msg, code, data)
}

/** A good answer that says more than its data. */
export class Answer<Data> {
  constructor(
    readonly data: Data,
    readonly extra: Partial<Pick<Envelope, 'msg' | 'totalCount' | 'orderTotal'>>,
  ) {}
}

/** `data` with a text that the app shows as a success. */
export const told = <Data>(msg: string, data: Data) => new Answer(data, { msg })

/** The page of `rows` that `query` asks for, with the number of all rows. */
export function paged<Row>(rows: readonly Row[], query: PageQuery): Answer<Row[]> {
  if (query.pageNum !== '' && Number(query.pageNum) < 1) throw new FieldRefusal('参数有误：pageNum', 400, null)
  const size = Math.max(1, Number(query.pageSize) || 10)
  const start = ((Number(query.pageNum) || 1) - 1) * size
  return new Answer(rows.slice(start, start + size), { totalCount: rows.length })
}

/** The same, where only the rows of that page are made into records. */
export function pagedAs<Row, Shown>(rows: readonly Row[], query: PageQuery, recordOf: (row: Row) => Shown) {
  const { data, extra } = paged(rows, query)
  return new Answer(data.map(recordOf), extra)
}
