import { serverAddress } from './server'
import { sendRequest } from './http'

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

const isPlace = (value: unknown): value is Place =>
  typeof value === 'object' && value !== null && 'city' in value && 'adcode' in value && 'province' in value

/** Asks the map service what place the phone is at. The key is the map service's, sent to it alone. */
export async function locate(key: string): Promise<Place> {
  const { latitude, longitude } = (await position()).coords
  const query = new URLSearchParams({ key, location: `${longitude},${latitude}` })
  const { body } = await sendRequest(
    { method: 'GET', url: `${serverAddress}/map/regeo?${query}`, timeout: 10_000 },
    async (response): Promise<unknown> => response.json(),
  )
  if (!isPlace(body)) throw new Error('The map service knows no such place.')
  return body
}
