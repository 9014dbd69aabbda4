import { sendRequest } from './http'
import { geocoder } from './server'

interface Place {
  province: string
  city: string
  /** Six-digit code of the district. */
  adcode: string
}

const position = () =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, { timeout: 10_000, maximumAge: 60_000 }),
  )

interface PlaceReply {
  regeocode?: { addressComponent?: Partial<Record<keyof Place, unknown>> | null } | null
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

/** Asks the map service what place the phone is at. The key is the map service's, sent to it alone. */
export async function locate(key: string): Promise<Place> {
  const { latitude, longitude } = (await position()).coords
  const query = new URLSearchParams({ key, location: `${longitude},${latitude}` })
  const { body } = await sendRequest(
    { method: 'GET', url: `${geocoder}/v3/geocode/regeo?${query}`, timeout: 10_000 },
    (response): Promise<PlaceReply | null> => response.json(),
  )
  const found = body?.regeocode?.addressComponent
  if (!textOf(found?.adcode)) throw new Error('The map service knows no such place.')
  return { ...found, province: textOf(found?.province), city: textOf(found?.city), adcode: textOf(found?.adcode) }
}
