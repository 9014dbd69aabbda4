import type { Plugin, Rolldown } from 'vite'
import { packages } from './chunks.ts'

type Chunk = Pick<Rolldown.OutputChunk, 'name' | 'fileName' | 'isEntry' | 'imports'> & {
  viteMetadata?: { importedCss: Set<string> }
}

/** The files that each package needs, without those of the start and what a page loads later. */
export function listPackages(chunks: readonly Chunk[]): Record<string, string[]> {
  const byName = new Map(chunks.map((chunk) => [chunk.fileName, chunk]))

  function filesOf(root: Chunk): string[] {
    const needed = new Set([root])
    // A set also walks over what is added on the way.
    for (const { imports } of needed) for (const name of imports) if (byName.has(name)) needed.add(byName.get(name)!)
    return [...needed].flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])])
  }

  const start = new Set(chunks.filter(({ isEntry }) => isEntry).flatMap(filesOf))
  return Object.fromEntries(
    chunks
      .filter(({ name }) => packages.includes(name))
      .map((chunk) => [chunk.name, filesOf(chunk).filter((file) => !start.has(file))]),
  )
}

/** Writes `packages.json`, from which the app learns what to fetch ahead. */
export const packageLists = (): Plugin => ({
  name: 'package-lists',
  generateBundle: {
    // Vite first takes away the chunks that hold nothing but styles.
    order: 'post',
    handler(_, bundle) {
      const lists = listPackages(Object.values(bundle).filter((file) => file.type === 'chunk'))
      // The web pages that are built apart have no packages, and leave the app's list alone.
      if (!Object.keys(lists).length) return
      this.emitFile({ type: 'asset', fileName: 'packages.json', source: JSON.stringify(lists) })
    },
  },
})
