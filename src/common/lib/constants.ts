import { pcimgUrlData } from './files'

export const $commonData = {
  pcimgUrlData,
  /** Keys of the map service, for when the system parameter "GDMapKey" has none. */
  mapKey: import.meta.env.VITE_MAP_KEY ?? '',
  webMapKey: import.meta.env.VITE_WEB_MAP_KEY ?? '',
}
