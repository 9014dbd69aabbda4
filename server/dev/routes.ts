/*
 * Serves a developer page and a small JSON interface under /dev, through which the state of the
 * running server can be looked at and pushed along without waiting for time or people. A request
 * first passes the check of its host and origin; then its handler finds the thing named in the
 * body and hands it to the module that owns it. What can't be found is mostly answered with 404. A
 * `Refusal` thrown on the way becomes a 409 with its message, and other errors a 500.
 */
import { readFileSync } from 'node:fs'
import { Hono } from 'hono'
import type { PushMessage } from '@/records/push'
import { Refusal } from '../core/envelope'
import { clearFaults, planFault, plannedFaults, type Fault } from '../core/faults'
import { journal } from '../core/journal'
import { latestFirst } from '../core/lists'
import { answerText, sendNulls, sendsNulls } from '../core/nulls'
import { personByPhone, personFor, userRecord } from '../world/people'
import { connectedClients, push } from '../core/push'
import { samples } from '../world/sample-people'
import { endSessionsOf, openSession } from '../core/sessions'
import { codeOf, sentCodes } from '../core/sms'
import { applications, decide, isWaiting, type GivenDecision } from '../world/applications'
import { fromNow } from '../world/calendar'
import { endOrder, orders } from '../world/orders'
import { deliver, isOnItsWay } from '../world/parcels'
import { reviews } from '../world/reviews'
import { deliveries } from '../world/shop-orders'
import { teamByNo } from '../world/teams'
import { setOnline, terminalByNo, terminals } from '../world/terminals'

/** Has every right. */
const DIRECTOR = '13800000005'

/**
 * Serves both headers: Host comes without a scheme, Origin with one. The anchors at both ends
 * matter, as they let 'localhost:3000' through but not a longer name that merely begins with
 * localhost.
 */
const local = /^(?:https?:\/\/)?(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/

/** The developer page and the same operations for tests. It answers only to this machine's own pages. */
export const developerDesk = new Hono()
  .basePath('/dev')
  .use(async (c, next) => {
    // A request without an Origin passes, as when the page is opened directly or a test calls
    // without a browser. A missing Host becomes an empty text, which the pattern doesn't match, so
    // it is turned away.
    const from = c.req.header('origin')
    const foreign = !local.test(c.req.header('host') ?? '') || (from && !local.test(from))
    return foreign ? c.text('只能在本机使用', 403) : next()
  })
  .onError((error, c) => c.text(error.message, error instanceof Refusal ? 409 : 500))
  .get('/', (c) => c.html(readFileSync(new URL('page.html', import.meta.url), 'utf8')))
  .get('/api/state', (c) =>
    c.json({
      people: samples.map(({ about, person }) => ({
        about,
        phone: person.phoneNumber,
        name: person.name || person.nickname,
      })),
      codes: sentCodes(),
      clients: connectedClients(),
      problems: journal.problems(),
      faults: plannedFaults(),
      nulls: sendsNulls(),
      parcels: deliveries()
        .filter(({ part }) => isOnItsWay(part))
        .map(({ orderNoMerch, order, part }) => ({
          orderNoMerch,
          title: `${part.merchant.shopMerchName} → ${order.item.receiver.receiveName}`,
        })),
      terminals: terminals.map(({ holder, ...terminal }) => ({ ...terminal, holder: holder?.name })),
      waiting: applications
        .filter(isWaiting)
        .sort(latestFirst('applyTime'))
        .map(({ id, kind, applicant, applyTime }) => ({
          id,
          title: `${applicant.name || applicant.nickname}的${reviews[kind].name}`,
          applyTime,
        })),
    }),
  )
  .get('/api/code/:phone', (c) => c.json({ code: codeOf(c.req.param('phone')) ?? null }))
  .post('/api/sign-in', async (c) => {
    // No text message code is asked for: the number alone opens a session. `withoutAccount`
    // changes only this answer, not the person. The body is made by `answerText` instead of
    // `c.json`, so the content type has to be set by hand.
    const { phone, withoutAccount } = await c.req.json<{ phone: string; withoutAccount?: boolean }>()
    const person = personFor(phone)
    const token = openSession(person)
    const login = { token, userData: userRecord(person), communityInfo: withoutAccount ? '' : person.community }
    return c.body(answerText(login), 200, { 'content-type': 'application/json' })
  })
  .post('/api/end-login', async (c) => {
    // An unknown number is no error here; it answers that 0 sessions were ended.
    const person = personOf(await c.req.json<{ phone: string }>())
    return c.json({ ended: person ? endSessionsOf(person) : 0 })
  })
  .post('/api/push', async (c) => {
    // A phone goes before a client id, and with neither the message goes to all. An unknown phone
    // must stop with 404, or it would fall through to those wider choices.
    const { phone, clientId, message } = await c.req.json<{ phone?: string; clientId?: string; message: PushMessage }>()
    const person = phone && personByPhone(phone)
    if (phone && !person) return c.notFound()
    return c.json({ reached: push(message, person ? { person } : clientId ? { clientId } : 'all') })
  })
  .post('/api/faults', async (c) => {
    planFault(await c.req.json<Fault>())
    return c.json(plannedFaults())
  })
  .delete('/api/faults', (c) => {
    clearFaults()
    return c.json([])
  })
  .post('/api/decide', async (c) => {
    // The id picks the application, and the rest of the body is the decision, made in the
    // director's name. The status is read after `decide`, so the answer shows what came of it.
    const { id, ...decision } = await c.req.json<GivenDecision & { id: string }>()
    const application = applications.find((each) => each.id === id)
    if (!application) return c.notFound()
    decide(personFor(DIRECTOR), application, decision)
    return c.json({ auditStatus: application.auditStatus })
  })
  .post('/api/expire-order', async (c) => {
    // Ends the order at once, whatever time it had left, and reads the state back from the same
    // order.
    const { orderId } = await c.req.json<{ orderId: string }>()
    const order = orders.find((each) => each.orderId === orderId)
    if (!order) return c.notFound()
    endOrder(order)
    return c.json({ state: order.state })
  })
  .post('/api/deliver', async (c) => {
    // `orderNoMerch` is the number under which the state lists the parcels that are on their way.
    const { orderNoMerch } = await c.req.json<{ orderNoMerch: string }>()
    const delivery = deliveries().find((each) => each.orderNoMerch === orderNoMerch)
    if (!delivery) return c.notFound()
    deliver(delivery.part)
    return c.json({ orderNoMerch })
  })
  .post('/api/expire-team', async (c) => {
    // An unknown team and one that is no longer forming get the same 404: for both, the optional
    // chain gives something other than 'forming'.
    const team = teamByNo((await c.req.json<{ teamSignNo: string }>()).teamSignNo)
    if (team?.state !== 'forming') return c.notFound()
    // Only the time is moved here; the state is left at 'forming'.
    team.signTime = fromNow(-3, '09:00:00')
    return c.json({ signTime: team.signTime })
  })
  .post('/api/terminal', async (c) => {
    const { terminalNo, online } = await c.req.json<{ terminalNo: string; online: boolean }>()
    const terminal = terminalByNo(terminalNo)
    if (!terminal) return c.notFound()
    setOnline(terminal, online)
    return c.json({ online })
  })
  .post('/api/nulls', async (c) => {
    // The answer is read back from the switch, not repeated from the body.
    sendNulls((await c.req.json<{ on: boolean }>()).on)
    return c.json({ on: sendsNulls() })
  })
  .get('/api/problems', (c) => c.json(journal.problems()))
  .delete('/api/problems', (c) => {
    journal.clear()
    return c.json([])
  })

/**
 * Stands below the routes that use it, which works because handlers run only on a request, when
 * the whole module has been loaded.
 */
const personOf = ({ phone }: { phone: string }) => personByPhone(phone)
