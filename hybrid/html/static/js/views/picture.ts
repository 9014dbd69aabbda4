import { readDataUrl } from '../readers'
import { showImages } from './images'
import { defineView } from './view'

// Browsers know every kind by its bytes, except svg. As a picture, an svg runs nothing and fetches nothing.
defineView(async ({ bytes, extension }) =>
  showImages([await readDataUrl(bytes, extension === 'svg' ? 'image/svg+xml' : '')]),
)
