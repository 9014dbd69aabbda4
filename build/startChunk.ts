import { fileURLToPath } from 'node:url'
import type { Rolldown } from 'vite'

const main = fileURLToPath(new URL('../src/main.ts', import.meta.url))

/**
 * Puts all that a start needs into one file. Left alone, whatever the start shares with a page becomes a file of its
 * own, and a phone waits longer for thirty small files than for one.
 */
export function startChunk(): Rolldown.CodeSplittingNameFunction {
  let needed: Set<string> | undefined

  return (id, graph) => {
    needed ??= new Set([main])
    // A set also walks over what is added on the way.
    if (needed.size === 1) {
      for (const each of needed) {
        for (const imported of graph.getModuleInfo(each)?.importedIds ?? []) {
          // Vant's index names all its widgets, also those that only some pages use.
          if (!imported.includes('/vant/')) needed.add(imported)
        }
      }
    }
    // Each of Vant's styles sets variables on the root: one that came later would have the whole app styled anew.
    return needed.has(id) || /\/vant\/es\/.*\.css$/.test(id) ? 'start' : null
  }
}
