import { navigateTo, offerAgain, openLink, topPage, untilFree, type QueryInput } from '@/platform/pages'
import { onNewLaunchLink, takeLaunchLink } from '@/platform/phone/app'
import { registerPush } from '@/platform/phone/push'
import { readStored, store as keep } from '@/platform/phone/storage'
import { confirm } from '@/platform/ui'
import type { MessageExtras, PushPayload, UserMessage } from '@/records/message'
import { readJsonRecord } from './json'
import { isTab, openRoute } from './open'
import { parseQueryString } from './query'

const launchPages = new Map([
  [1, '/pages_C/vivew/realTime/realTime'],
  [2, '/pages_C/vivew/shopping/shoppinGoods'],
  [3, '/pages_C/vivew/myHomePages/othersIndex'],
])

/** Opens the page that a shared link leads to. */
function checkArguments(): void {
  const query = parseQueryString(takeLaunchLink())
  const page = launchPages.get(Number(query.urlType))
  if (!page) return
  const open = () => openLink(page, query)
  void untilFree().then(() => open().catch(() => offerAgain(open)))
}

export function followLaunchLinks(): void {
  checkArguments()
  onNewLaunchLink(checkArguments)
}

/** Its mere presence tells a page that a message opened it: after a decision it then returns to its list. */
const FROM_MESSAGE = '"xi"'

interface Target {
  route: string
  query: QueryInput
}

/** What goes along to a message's page; the other extras only choose the way there. */
type MessageQuery = Record<Exclude<keyof MessageExtras, 'createStyle' | 'isUserPerfect'>, string | undefined>

/** The page that a message is about; nothing when it names none. */
function messageTarget({ url, extrasMap }: PushPayload): Target | undefined {
  const { id, goodsId, sort, orderId, orderNoMerch, teamSignNo } = extrasMap
  const createStyle = Number(extrasMap.createStyle)
  if (createStyle === 1 || createStyle === 2) {
    return { route: '/pages_C/vivew/realTime/realTime', query: { id, type: createStyle === 1 ? 'idea' : 'article' } }
  }
  if (createStyle === 3) return { route: '/pages_C/vivew/videoInfo/videoInfo', query: { id, status: 2 } }
  if (!url) return undefined
  const query: MessageQuery = {
    id,
    goodsId: orderId ? undefined : goodsId,
    orderId: orderId || undefined,
    sort,
    orderNoMerch,
    teamSignNo,
  }
  return { route: url, query: { ...query, massage: FROM_MESSAGE } }
}

/** What an entry of the message list leads to; nothing when it only tells something. */
export function targetOf({ redirectUrl, extrasInfo }: UserMessage): PushPayload | undefined {
  const extrasMap = readJsonRecord<MessageExtras>(extrasInfo)
  const payload = extrasMap && { url: redirectUrl, extrasMap }
  return payload && messageTarget(payload) ? payload : undefined
}

const lacksProfile = ({ isUserPerfect }: MessageExtras) => {
  const user = readStored('userData')
  return Number(isUserPerfect) === 1 && user !== undefined && !Number(user.isPerfect)
}

/** The personal information leads on to the message's page once it is complete. */
async function offerProfile({ route: url, query }: Target) {
  if (!(await confirm('个人信息暂未完善，是否前往完善个人信息?'))) return
  await navigateTo('/pages_A/vivew/information/information_gr', { ...query, url, massage: FROM_MESSAGE })
}

const wait = () => new Promise((resolve) => setTimeout(resolve, 1500))

/**
 * Leads the user from a message to its page, by way of the personal information where that has to be complete.
 * `tapped` when the user asked for it; a message that arrives by itself leaves a moment to see what is happening.
 */
export async function extrasTackle(payload: PushPayload, tapped = false): Promise<void> {
  const { extrasMap } = payload
  const target = extrasMap && messageTarget(payload)
  if (!target) return
  await untilFree()
  const incomplete = lacksProfile(extrasMap)
  if (incomplete && !extrasMap.orderId) return offerProfile(target)
  if (incomplete || !tapped) await wait().then(untilFree)
  // A tab closes the pages over it, with all that is written there.
  const closesPages = isTab(target.route) && !topPage().route.meta.isTabBar
  if (closesPages && !tapped && !(await confirm('收到新消息，是否前往查看？'))) return
  await openRoute(target.route, target.query)
}

const isPayload = (value: unknown): value is PushPayload =>
  typeof value === 'object' && value !== null && 'extrasMap' in value

export function JPushInit(): void {
  registerPush(
    readStored('registerID') ?? '',
    (clientId) => keep('registerID', clientId),
    (payload) => {
      if (isPayload(payload)) void extrasTackle(payload)
    },
  )
}
