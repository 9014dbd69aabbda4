import { confirm } from '../ui'
import { sendRequest } from './http'
import { geocoder } from './server'
import { platform } from './system'

interface Point {
  longitude: number
  latitude: number
}

interface GeocodeReply {
  status?: string | number
  geocodes?: { location?: string }[] | null
}

/** Asks the map service where an address is. The key is the map service's, sent to it alone. */
export async function geocode(key: string, address: string): Promise<Point | 'unknown' | 'failed'> {
  const { status, body } = await sendRequest(
    {
      method: 'GET',
      url: `${geocoder}/v3/geocode/geo?${new URLSearchParams({ key, address })}`,
      timeout: 10_000,
    },
    (response): Promise<GeocodeReply | null> => response.json().catch(() => null),
  )
  if (status !== 200) return 'failed'
  const [longitude = NaN, latitude = NaN] = String(body?.geocodes?.[0]?.location).split(',').map(Number)
  return String(body?.status) === '1' && Number.isFinite(longitude + latitude) ? { longitude, latitude } : 'unknown'
}

/** A browser has no map of its own: it names the place, and offers to hand it to the phone's. */
export async function openMap({ longitude, latitude }: Point, name: string, scale: number): Promise<void> {
  const place = `${name}\n经度 ${longitude}，纬度 ${latitude}`
  if (!(await confirm(place, { title: '地图导航', confirmText: '打开地图' }))) return
  const at = `${latitude},${longitude}`
  const label = encodeURIComponent(name)
  location.href =
    platform === 'ios' ? `maps://?ll=${at}&z=${scale}&q=${label}` : `geo:${at}?z=${scale}&q=${at}(${label})`
}
