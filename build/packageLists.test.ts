/*
 * Checks with made-up chunks which files `listPackages` gives for each package.
 */
import { expect, test } from 'vitest'
import { listPackages } from './packageLists'

const chunk = (name: string, imports: string[] = [], more = {}) => ({
  name,
  fileName: `${name}.js`,
  imports,
  isEntry: false,
  ...more,
})
const styled = (file: string) => ({ viteMetadata: { importedCss: new Set([file]) } })

test('a package lists its files and those that it stands on, once, without the start', () => {
  const lists = listPackages([
    chunk('index', ['start.js'], { isEntry: true }),
    chunk('start', [], styled('start.css')),
    chunk('home', ['start.js']),
    chunk('shared', ['start.js', 'home.js'], styled('shared.css')),
    chunk('pages_A', ['start.js', 'shared.js', 'home.js'], styled('a.css')),
    chunk('pages_B', ['start.js']),
    chunk('charts', ['shared.js']),
  ])
  // `home.js` is reached directly and through `shared.js` but stands once. The start's script and
  // style are left out, and `charts` gets no list because it isn't a package.
  expect(lists).toEqual({
    pages_A: ['pages_A.js', 'a.css', 'shared.js', 'shared.css', 'home.js'],
    pages_B: ['pages_B.js'],
  })
})
