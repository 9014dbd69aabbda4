import { readJsonList, readJsonRecord } from '@/common/lib/json'
import { selectSysParamAll } from '@/common/lib/params'
import { withQuery } from '@/common/lib/query'
import { $H, common, isOk, RequestFailed, type RequestOptions } from '@/common/lib/request'
import type { PageOfList } from '@/composables/list'
import { sendRequest } from '@/platform/phone/http'
import { serverAddress } from '@/platform/phone/server'
import type { Envelope } from '@/records/envelope'
import type {
  EventCopy,
  OutsideEvent,
  OutsideFindings,
  OutsidePlayer,
  OutsideSearch,
  PlayerCopy,
} from '@/records/rankings'
import { PROFILE_TIMEOUT as timeout } from './texts'

/**
 * Reads from the outside 3x3 player service, past the request layer: it gets its own key and nothing of our login.
 * Address and key are the organisation's to say, so that no link can send the app elsewhere.
 */
async function askService(path: string, options: RequestOptions): Promise<string> {
  const { value1: address, value2: key } = await selectSysParamAll('KoruApplication', '', options)
  if (!address) throw new RequestFailed()
  const url = (address.startsWith('/') ? serverAddress : '') + address + path
  const request = { method: 'GET', url, headers: { 'x-application-key': key }, timeout, signal: options.signal }
  const reply = await sendRequest(request, (response) => response.text()).catch(() => undefined)
  if (reply?.status !== 200) throw new RequestFailed()
  return reply.body
}

export const playerName = ({ PlayerFirstName, PlayerLastName }: OutsidePlayer): string =>
  [PlayerFirstName, PlayerLastName].filter(Boolean).join(' ')

/** The service's players who fit, page by page. */
export async function searchPlayers(
  wish: OutsideSearch,
  { pageNum, pageSize }: PageOfList,
  options: RequestOptions,
): Promise<Envelope<OutsidePlayer[]>> {
  const path = withQuery('/v1/Player', { PageSize: pageSize, PageIndex: pageNum, ...wish })
  const found = readJsonRecord<OutsideFindings>(await askService(path, options))
  return { code: 200, msg: '', data: found?.Results ?? [], totalCount: found?.Total ?? 0 }
}

/** A player of the service: read from there when `direct`, else from our server's copies unless it refuses. */
export function outsidePlayer(PlayerId: string, direct: boolean, teamSignNo = '') {
  const path = `/v1/Player/${encodeURIComponent(PlayerId)}`

  async function askCopy<Copy>(call: string, more: object, options: RequestOptions) {
    if (direct) return undefined
    const body = { orgCode: common.orgCode, userId: PlayerId, ...more }
    const reply = await $H.post<Copy | null>(`/koru/mobile/${call}`, body, { ...options, timeout })
    return isOk(reply) ? reply : undefined
  }

  async function profile(options: RequestOptions): Promise<OutsidePlayer | null> {
    const copy = await askCopy<PlayerCopy>('ththUserRegMember/queryKoruThThUserInfo', { teamSignNo }, options)
    if (!copy) return readJsonRecord<OutsidePlayer>(await askService(path, options)) ?? {}
    const player = readJsonRecord<OutsidePlayer>(copy.data?.koruThthUserInfo)
    return player ? { ...player, PlayerProfileImage: copy.data?.idPhotoUrl } : null
  }

  async function events(page: PageOfList, options: RequestOptions): Promise<Envelope<OutsideEvent[]>> {
    const copies = await askCopy<EventCopy[]>('ththUserHistoricalEvents/list', page, options)
    if (copies) {
      const data = (copies.data ?? []).flatMap((copy) => readJsonRecord<OutsideEvent>(copy.koruHistoricalEvents) ?? [])
      return { ...copies, data }
    }
    // The service gives all events at once: what is not yet shown of them is the last page.
    const all = readJsonList<OutsideEvent>(await askService(`${path}/Activity`, options))
    const data = all.slice((page.pageNum - 1) * page.pageSize)
    return { code: 200, msg: '', data, totalCount: page.pageNum * page.pageSize }
  }

  return { profile, events }
}
