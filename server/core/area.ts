import type { Person } from '../world/people'

type Texts = Partial<Record<string, string>>

type ParamNames<Path extends string> = Path extends `${string}:${infer Rest}`
  ? Rest extends `${infer Name}/${infer More}`
    ? Name | ParamNames<More>
    : Rest
  : never

export interface Call<Body = Record<string, unknown>, Params = Texts> {
  /** The JSON body; an empty record when there is none. Nothing in it is certain to be there. */
  body: Partial<Body>
  /** What a GET carries. */
  query: Texts
  /** The named pieces of the path, decoded. */
  params: Params
  /** Who asks. Reading it refuses a call without a valid login. */
  readonly user: Person
  /** Who asks, or nothing for a visitor. Reading it refuses a login that has ended. */
  readonly visitor: Person | undefined
  token: string
  /** Address of this server, as the caller knows it. */
  origin: string
  /** The call itself, for uploads and other bodies that are not JSON. */
  request: Request
}

/** A method's parameters compare loosely: what a body holds is what the area expects of the app, not a proven type. */
type Handler<Body, Params> = { answer(call: Call<Body, Params>): unknown }['answer']

interface RouteOptions {
  /** The few calls that web pages outside the app make come without a signature. */
  signed?: boolean
}

export interface Route {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE'
  path: string
  signed: boolean
  answer: Handler<unknown, unknown>
}

/**
 * The calls of an area. A handler gives the `data` of the reply, what `paged` or `told` make of it, or a whole
 * `Response`; `refuse` ends it with a message for the user.
 */
export function area(define: (add: Record<'get' | 'post' | 'put' | 'del', ReturnType<typeof adder>>) => void): Route[] {
  const routes: Route[] = []
  define({
    get: adder(routes, 'GET'),
    post: adder(routes, 'POST'),
    put: adder(routes, 'PUT'),
    del: adder(routes, 'DELETE'),
  })
  return routes
}

function adder(routes: Route[], method: Route['method']) {
  function add<Path extends string>(
    paths: Path | readonly Path[],
    answer: Handler<Record<string, unknown>, Record<ParamNames<Path>, string>>,
    options?: RouteOptions,
  ): void
  function add<Body>(paths: string | readonly string[], answer: Handler<Body, Texts>, options?: RouteOptions): void
  function add(paths: string | readonly string[], answer: Handler<never, never>, options: RouteOptions = {}) {
    for (const path of [paths].flat()) routes.push({ method, path, signed: options.signed ?? true, answer })
  }
  return add
}
