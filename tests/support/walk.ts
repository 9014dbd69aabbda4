import { readdirSync } from 'node:fs'
import type { Row } from './row'

/** The rows of each file in `tests/walk`. */
export const subjects = await Promise.all(
  readdirSync('tests/walk').map(async (file) => {
    const { default: rows }: { default: Row[] } = await import(`../walk/${file}`)
    return { file, rows }
  }),
)
