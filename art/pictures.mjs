/*
 * Renders the SVG pictures as PNG files under `public`, at the same relative paths. Each drawing
 * is first made complete with the shared parts and the icons it refers to, since it is rendered
 * from one string. Those in the themes folder are rendered once for each theme, in that theme's
 * colour.
 */
import { mkdir, readdir, readFile } from 'node:fs/promises'
import sharp from 'sharp'

const source = new URL('pictures/', import.meta.url)
const output = new URL('../public/', import.meta.url)

const themes = { koruGreen: '#149ca7', koruBlack: '#3a3f4b', koruBlue: '#2e6bc6', koruOrange: '#e8722c' }
const themedFolder = 'static/themesImage/'

// Drawings are sized in rpx, and a sharp phone has about 1.5 pixels for each.
const PIXELS = 1.5

const read = (path) => readFile(new URL(path, source), 'utf8')
/**
 * Strips everything up to and including the opening `svg` tag, and the closing tag, so that the
 * rest can be put inside another drawing.
 */
const contentOf = (svg) => svg.replace(/^[^]*?<svg[^>]*>|<\/svg>\s*$/g, '')

/** A picture may use the shared parts by `#name` and the app's icons by `#icon-name`. */
async function complete(svg, parts) {
  // As a set, so an icon used twice is defined once and its id stays unique.
  const icons = new Set([...svg.matchAll(/#icon-([\w-]+)/g)].map(([, name]) => name))
  const symbols = await Promise.all(
    [...icons].map(async (name) => {
      // Black becomes `currentColor`, so the icon takes on the colour of the place that uses it.
      const icon = (await read(`../icons/${name}.svg`)).replaceAll('#000', 'currentColor')
      return icon.replace('<svg', `<symbol id="icon-${name}"`).replace('</svg>', '</symbol>')
    }),
  )
  return svg.replace(/<svg[^>]*>/, `$&<defs>${parts}${symbols.join('')}</defs>`)
}

async function render(svg, path) {
  const file = new URL(path, output)
  await mkdir(new URL('.', file), { recursive: true })
  // At a density of 72 one unit gives one pixel; at 108 a drawing 100 units wide comes out 150
  // pixels wide.
  const { size } = await sharp(Buffer.from(svg), { density: 72 * PIXELS })
    .png({ palette: true, colours: 128, effort: 10, compressionLevel: 9 })
    .toFile(file.pathname)
  return size
}

export async function buildPictures(only = '') {
  const parts = contentOf(await read('parts.svg'))
  const files = (await readdir(source, { recursive: true })).filter((file) => file.endsWith('.svg') && file !== 'parts.svg' && file.includes(only))
  const sizes = await Promise.all(
    files.map(async (file) => {
      const svg = await complete(await read(file), parts)
      const path = file.replace('.svg', '.png')
      if (!file.startsWith(themedFolder)) return [[path, await render(svg, path)]]
      return Promise.all(
        Object.entries(themes).map(async ([theme, colour]) => {
          // `static/themesImage/a.png` becomes `static/themesImage/koruGreen/a.png`. The colour
          // set on the root is what `currentColor` in the drawing resolves to.
          const themed = path.replace(themedFolder, `${themedFolder}${theme}/`)
          return [themed, await render(svg.replace('<svg', `<svg color="${colour}"`), themed)]
        }),
      )
    }),
  )
  const all = sizes.flat().sort(([, a], [, b]) => b - a)
  console.log(`${all.length} pictures, ${all.reduce((sum, [, size]) => sum + size, 0)} bytes`)
  for (const [path, size] of all.slice(0, 8)) console.log(`  ${size} ${path}`)
}
