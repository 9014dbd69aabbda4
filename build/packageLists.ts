import type { Plugin, Rolldown } from 'vite'

type Chunk = Pick<Rolldown.OutputChunk, 'fileName' | 'isEntry' | 'imports' | 'moduleIds' | 'code'> & {
  viteMetadata?: { importedCss: Set<string> }
}

const PAGE = /\/src\/(pages(?:_\w)?)\/(?!components\/).*\.vue$/
/** Charts, editor, video and documents: large, and most people never open a page that has them. */
const HEAVY = /\/node_modules\/(echarts|zrender|quill|parchment|hls\.js|pdfjs-dist|docx-preview|jszip|xlsx)\//
/** Keeps out a large library that nobody has named above. */
const MOST_CHARACTERS = 120_000

const isHeavy = ({ moduleIds, code }: Chunk) => code.length > MOST_CHARACTERS || moduleIds.some((id) => HEAVY.test(id))

/** The files that each package's pages need to open, without those of the start and what a page loads later. */
export function listPackages(chunks: readonly Chunk[]): Record<string, string[]> {
  const byName = new Map(chunks.map((chunk) => [chunk.fileName, chunk]))

  function filesOf(root: Chunk): string[] {
    const needed = new Set([root])
    // A set also walks over what is added on the way.
    for (const { imports } of needed) for (const name of imports) if (byName.has(name)) needed.add(byName.get(name)!)
    return [...needed]
      .filter((chunk) => !isHeavy(chunk))
      .flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])])
  }

  const pages: Record<string, Chunk[]> = {}
  for (const chunk of chunks) {
    for (const id of chunk.moduleIds) {
      const name = PAGE.exec(id)?.[1]
      if (name) (pages[name] ??= []).push(chunk)
    }
  }

  const start = new Set(chunks.filter(({ isEntry }) => isEntry).flatMap(filesOf))
  return Object.fromEntries(
    Object.entries(pages).map(([name, roots]) => [
      name,
      [...new Set(roots.flatMap(filesOf))].filter((file) => !start.has(file)),
    ]),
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
