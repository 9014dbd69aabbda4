import { fileURLToPath } from 'node:url'
import type { Rolldown } from 'vite'

type Graph = Pick<Rolldown.ChunkingContext, 'getModuleInfo'>

const source = (path: string) => fileURLToPath(new URL(`../src/${path}`, import.meta.url)).replaceAll('\\', '/')

/** Each has an `index.ts` that lists its pages. */
export const packages = ['pages', 'pages_A', 'pages_B', 'pages_C', 'pages_D']

/** These modules with all that they import. What they load later with `import()` stays apart. */
function withImports(graph: Graph, roots: string[]): Set<string> {
  const needed = new Set(roots)
  // A set also walks over what is added on the way.
  for (const id of needed) {
    for (const imported of graph.getModuleInfo(id)?.importedIds ?? []) {
      // Vant's index names all its widgets, also those that nobody uses.
      if (!imported.includes('/vant/')) needed.add(imported)
    }
  }
  return needed
}

/** For each module that a page needs, its package, or "shared" when pages of several need it. */
function findOwners(graph: Graph): Map<string, string> {
  const owners = new Map<string, string>()
  for (const name of packages) {
    const index = source(`${name}/index.ts`)
    const pages = graph.getModuleInfo(index)?.dynamicallyImportedIds ?? []
    for (const id of withImports(graph, [index, ...pages])) owners.set(id, owners.has(id) ? 'shared' : name)
  }
  return owners
}

/**
 * Cuts the app into a few files: the start, the home tab's modules, what packages share, and each package. Left alone,
 * every page would come as some thirty small ones, and a phone takes longer over those, even from its cache, than over
 * a whole package. An earlier group takes its modules first, with what they import.
 */
export function chunks(): Rolldown.CodeSplittingGroup[] {
  let start: Set<string> | undefined
  let owners: Map<string, string> | undefined
  const isStart = (id: string, graph: Graph) => (start ??= withImports(graph, [source('main.ts')])).has(id)
  const ownerOf = (id: string, graph: Graph) => (owners ??= findOwners(graph)).get(id)
  const group = (name: string, has: (id: string, graph: Graph) => boolean): Rolldown.CodeSplittingGroup => ({
    name: (id, graph) => (has(id, graph) ? name : null),
    debugName: name,
  })

  return [
    // Each of Vant's styles sets variables on the root: one that came later would have the whole app styled anew.
    group('start', (id, graph) => isStart(id, graph) || /\/vant\/es\/.*\.css$/.test(id)),
    // What the home tab loads once it stands. Left to a package, the list of cities would bring all of that along.
    group('home', (id) => /\/src\/components\/(home\/modules\/|alertSelect\.vue)/.test(id)),
    group('shared', (id, graph) => ownerOf(id, graph) === 'shared' || id.includes('/vant/')),
    ...packages.map((name) => group(name, (id, graph) => ownerOf(id, graph) === name)),
  ]
}
