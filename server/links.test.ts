/*
 * Holds links and pages against each other in both directions: a named route must have a page, and
 * a page must be reachable. Links come from two places, the server's replies to sample people and
 * patterns run over the source text. The pages, folders and sources are gathered once at load, and
 * both tests only read them.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { expect, it } from 'vitest'
import { resolveRoute, routes, tabRoutes } from '@/config/routes'
import { tabs } from './areas/catalog/data'
import { news } from './areas/news/data'
import { testServer } from './testing'
import { samples } from './world/sample-people'

const { get, post } = await testServer()

const fileOf = (route: string) => `src${route}.vue`
/**
 * A route counts as a page only when its .vue file exists, so a table entry without one is
 * reported wherever it is linked. The paths are relative, so the tests must run from the project's
 * root.
 */
const pages = [...routes.keys()].filter((route) => existsSync(fileOf(route)))
/**
 * The word boundary skips the leading slash: `/pages/home/index` gives `/pages` and `/pages/home`.
 */
const folders = pages.flatMap((page) => [...page.matchAll(/\b\//g)].map(({ index }) => page.slice(0, index)))

// The route table and the app's settings name pages without opening them.
const sources = new Map(
  ['src', 'server']
    .flatMap((root) => readdirSync(root, { recursive: true, encoding: 'utf8' }).map((file) => join(root, file)))
    .filter((file) => /\.(ts|vue)$/.test(file) && !/\.test\.ts$|^src\/(config|workbench)\//.test(file))
    .map((file) => [file, readFileSync(file, 'utf8')]),
)

const found = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, first = '']) => first)

/**
 * The route must run up to a closing quote or a `?`, so one broken by a `${` gap is not taken here
 * but left to `assembledIn`.
 */
const routesIn = (text: string) =>
  found(text, /['"`](\/?pages(?:_\w)?\/(?!static\/)[\w/-]+)['"`?]/g).map((route) => resolveRoute(route).path)

/**
 * An import may leave out `.ts` or `/index.ts`, so the three spellings are tried. Packages drop
 * out because no source has their path.
 */
function importsOf(file: string) {
  return found(sources.get(file)!, /(?:from |import\()'([@.][^']+)'/g)
    .map((name) => (name.startsWith('@/') ? join('src', name.slice(2)) : join(dirname(file), name)))
    .flatMap((path) => [path, `${path}.ts`, `${path}/index.ts`].filter((each) => sources.has(each)))
}

const GAP = /\$\{[^}]+\}/g

/** Routes that a file puts together: a leading gap stands for any folder or page, another for a word that the file quotes. */
function assembledIn(text: string) {
  const word = `(${found(text, /'([\w/]*)'/g).join('|')})`
  const start = `(${[...new Set([...folders, ...pages])].join('|')})`
  // With 'news' quoted in the same file, `/pages/${kind}/index` matches `/pages/news/index`. A
  // template of gaps alone is dropped, since it would match nearly any page. The replacer's second
  // argument is the gap's offset, and 0 marks the leading one.
  return found(text, /`((?:\/pages|\$\{[\w.]+\})(?:[\w/]|\$\{[^}]+\})+)`/g)
    .filter((template) => /\w/.test(template.replace(GAP, '')))
    .map((template) => new RegExp(`^${template.replace(GAP, (_, at) => (at ? word : start))}$`))
    .flatMap((pattern) => pages.filter((page) => pattern.test(page)))
}

/** What the server hands to the people to sign in as, at each home merchant. */
async function sampleLinks() {
  const catalogs = [{ catalogCategory: '1' }, { catalogCategory: '2' }, { orderByType: 'sort' }]
  const replies = await Promise.all([
    ...Object.keys(tabs).flatMap((merchNo) => [
      post('/context/mobile/doBusiness', { merchNo }),
      ...catalogs.map((catalog) => post('/context/mobile/queryMerchCatalog', { merchNo, ...catalog })),
    ]),
    ...samples.flatMap(({ person: { phoneNumber: phone } }) => [
      post('/koru/mobile/koruUserMessage/userMessageList', {}, { phone }),
      get('/koru/mobile/userLogin/getSysMenuTreeDataApp', {}, { phone }),
    ]),
  ])
  // Searching the replies as one text finds the links at whatever depth they are nested.
  return found(JSON.stringify([replies, news]), /"(?:adUrl|catalogUrl|redirectUrl|component|contentUrl)":"([^"]+)"/g)
    .filter((link) => !/^(https?:|\/files\/)/.test(link))
    .map((link) => resolveRoute(link).path)
}

const linked = await sampleLinks()

it('names no route that is unknown or not open, in the samples or in the code', () => {
  // Code may name a bare folder as the start of a longer route, so folders are no broken links.
  const written = [...sources.values()].flatMap(routesIn).filter((route) => !folders.includes(route))
  expect([...linked, ...written].filter((route) => !pages.includes(route))).toEqual([])
})

it('leads to every page, from the home tab or from a sample', () => {
  // A set's loop also visits what is added on the way.
  const reached = new Set(['src/App.vue', 'src/components/tabBar.vue', ...[tabRoutes[0], ...linked].map(fileOf)])
  for (const file of reached) {
    const text = sources.get(file)
    if (!text) continue
    for (const next of [...importsOf(file), ...[...routesIn(text), ...assembledIn(text)].map(fileOf)]) reached.add(next)
  }
  // Comparing with an empty list makes a failure print the pages that nothing leads to.
  expect(pages.filter((page) => !reached.has(fileOf(page)))).toEqual([])
})
