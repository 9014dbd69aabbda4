import { readdirSync } from 'node:fs'
import type { Row } from './row'

/** The rows of each file in `tests/walk`. */
const subjects = await Promise.all(
  readdirSync('tests/walk').map(async (file) => {
    const { default: rows }: { default: Row[] } = await import(`../walk/${file}`)
    return { file, rows }
  }),
)

/** Every row, with the name of its test and of its picture. */
export const steps = subjects.flatMap(({ file, rows }) =>
  rows.map((row, place) => {
    const { route, variant = '' } = row
    const number = String(place + 1).padStart(2, '0')
    const picture = [file.replace(/\.ts$/, ''), number, ...route.split('/').slice(-2), variant].join(' ').trim()
    return {
      file,
      row,
      name: `${file} ${number} ${route} ${variant}`.trim(),
      picture: `${picture.replace(/[\s/]+/g, '-')}.png`,
    }
  }),
)
