/*
 * Turns the drawings in `art/icons` into one font and the two stylesheets that name its signs.
 * CanvasKit merges the shapes of each SVG into a single outline, which is scaled to font units and
 * wound for filling; svg2ttf and wawoff2 then pack the outlines as WOFF2. The map from drawing to
 * code point is shared by the font and both stylesheets, so the three belong together and are
 * written in the same run.
 */
import { readdir, readFile, writeFile } from 'node:fs/promises'
import CanvasKitInit from 'canvaskit-wasm'
import svg2ttf from 'svg2ttf'
import { compress } from 'wawoff2'

const source = new URL('icons/', import.meta.url)
const styles = new URL('../src/styles/', import.meta.url)
/**
 * Drawings live on a square of 24 units and glyphs on one of 960, so one unit of a drawing becomes
 * 40 in the font.
 */
const GRID = 24
const EM = 960

/** Further names of a drawing. */
const aliases = { sousuo2: 'sousuo1' }

/** The icons that Vant's widgets draw by themselves, in its names. */
const vantIcons = {
  arrow: 'right',
  'arrow-left': 'back',
  'arrow-down': 'down',
  'arrow-up': 'up',
  success: 'queding',
  checked: 'success',
  cross: 'close',
  fail: 'close',
  clear: 'clear',
  close: 'clear',
  plus: 'plus',
  minus: 'minus',
  edit: 'edit',
  search: 'sousuo1',
  star: 'star-fill',
  'star-o': 'star',
  photo: 'picture',
  'photo-fail': 'picture',
  photograph: 'camera',
  description: 'dingdan',
  'back-top': 'up',
}

const attributes = (text) => Object.fromEntries([...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]))

/**
 * An SVG arc can't end where it starts, so the circle is two half arcs, from its leftmost point to
 * its rightmost and back.
 */
const circle = (x, y, r) => `M${x - r} ${y}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0z`
const rectangle = (x, y, w, h, r) =>
  `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}` +
  `h${2 * r - w}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}z`

function outlineOf(shape) {
  const n = (name) => Number(shape[name] ?? 0)
  if (shape.tag === 'circle') return circle(n('cx'), n('cy'), n('r'))
  if (shape.tag === 'rect') return rectangle(n('x'), n('y'), n('width'), n('height'), n('rx'))
  return shape.d
}

/** Fonts fill by winding: a contour inside an odd number of others has to run the other way round. */
function wind(Path, outline) {
  // Expects absolute M, L, Q and C commands, as the outline has them by now; relative ones would
  // not match these patterns.
  const contours = outline.match(/M[^M]+/g).map((text) => {
    const steps = [...text.matchAll(/[MLQC]([^A-Z]+)/g)].map(([, numbers]) => numbers.trim().split(/[\s,]+/).map(Number))
    const ends = steps.map((step) => step.slice(-2))
    // The shoelace sum over the end points, twice the area with a sign; curves count as straight
    // lines. `at(-1)` pairs the first point with the last and so closes the contour. With y
    // pointing up, the square (0,0) (0,1) (1,1) (1,0) gives 2, which means clockwise.
    const area = ends.reduce((sum, [x, y], i) => sum + x * ends.at(i - 1)[1] - ends.at(i - 1)[0] * y, 0)
    return { steps, clockwise: area > 0, path: Path.MakeFromSVGString(text) }
  })
  const commands = { 2: 'L', 4: 'Q', 6: 'C' }
  return contours
    .map((contour) => {
      // Depth is the number of other contours around this one's first point: 0 for an outer edge,
      // 1 for a hole, 2 for an island in that hole.
      const depth = contours.filter((other) => other !== contour && other.path.contains(...contour.steps[0])).length
      const sizes = contour.steps.slice(1).map((step) => step.length)
      const points = contour.steps.flat().flatMap((x, i, all) => (i % 2 ? [] : [[x, all[i + 1]]]))
      // Even depths have to end up clockwise and odd ones counter-clockwise; only a contour that
      // runs the wrong way is turned.
      if (contour.clockwise === (depth % 2 === 1)) {
        // Points and sizes are reversed together, which keeps each control point between its ends:
        // `M a L b Q c d` has sizes 2, 4 and becomes `M d Q c b L a` with sizes 4, 2.
        points.reverse()
        sizes.reverse()
      }
      // Each `splice` takes its numbers off the front, so the start point has to go first and the
      // commands follow in order.
      const numbers = points.flat()
      return `M${numbers.splice(0, 2)}${sizes.map((size) => commands[size] + numbers.splice(0, size)).join('')}Z`
    })
    .join('')
}

/** A font knows filled outlines only: strokes become outlines, and what is white is cut out of what lies below. */
function glyphOf({ Path, PathBuilder, PathOp, StrokeJoin, StrokeCap }, svg) {
  const [root, ...shapes] = [...svg.matchAll(/<(svg|path|circle|rect)\s([^>]*?)\/?>/g)].map(([, tag, text]) => ({ ...attributes(text), tag }))
  let glyph = new PathBuilder().detach()
  const draw = (path, colour) => {
    glyph = Path.MakeFromOp(glyph, path, colour === '#fff' ? PathOp.Difference : PathOp.Union)
  }
  for (const own of shapes) {
    // A shape inherits fill and stroke from the root, but its outline is read from its own
    // attributes, so that a width on the root never passes for that of a rectangle.
    const shape = { ...root, ...own }
    const path = Path.MakeFromSVGString(outlineOf(own))
    if (shape.fill !== 'none') draw(path, shape.fill)
    if (shape.stroke !== 'none') {
      draw(path.makeStroked({ width: Number(shape['stroke-width']), join: StrokeJoin.Round, cap: StrokeCap.Round }), shape.stroke)
    }
  }
  // SVG counts y downwards and fonts count it upwards: y becomes 960 - 40y, so the top edge 0
  // lands on 960 and the bottom edge 24 on 0.
  const scale = EM / GRID
  return wind(Path, new PathBuilder(glyph).transform([scale, 0, 0, 0, -scale, EM, 0, 0, 1]).detach().toSVGString())
}

/**
 * Pairs a class name with the drawing it shows; the doubled backslash leaves one in the CSS, where
 * `\e001` stands for that code point.
 */
const rules = (codes, prefix, names) =>
  names.map(([name, drawing]) => `${prefix}${name}::before { content: '\\${codes.get(drawing)}'; }`).join('\n')

export async function buildIcons() {
  const kit = await CanvasKitInit()
  const names = (await readdir(source)).map((file) => file.replace('.svg', '')).sort()
  // Codes follow the sorted names: the first drawing gets e001, the tenth e00a. A new drawing
  // moves the codes of those after it, so nothing else should hold on to a code.
  const codes = new Map(names.map((name, index) => [name, (0xe001 + index).toString(16)]))

  const glyphs = await Promise.all(
    names.map(async (name) => {
      const outline = glyphOf(kit, await readFile(new URL(`${name}.svg`, source), 'utf8'))
      return `<glyph glyph-name="${codes.get(name)}" unicode="&#x${codes.get(name)};" horiz-adv-x="${EM}" d="${outline}"/>`
    }),
  )
  const font =
    `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="koruFont" horiz-adv-x="${EM}">` +
    `<font-face font-family="koruFont" units-per-em="${EM}" ascent="${EM}" descent="0"/><missing-glyph/>${glyphs.join('')}</font></defs></svg>`
  // A fixed time stamp keeps the moment of the build out of the font, so unchanged drawings don't
  // give a changed file.
  const woff2 = await compress(svg2ttf(font, { ts: 0, description: ' ', url: ' ' }).buffer)
  await writeFile(new URL('koruFont.woff2', styles), woff2)

  // An alias gets a rule of its own but no glyph: `sousuo2` points to the code of `sousuo1`.
  const own = [...names.map((name) => [name, name]), ...Object.entries(aliases)]
  await writeFile(
    new URL('icons.css', styles),
    `/* Built from the drawings in art/icons. */
@font-face {
  font-family: koruFont;
  font-display: block;
  src: url('./koruFont.woff2?inline') format('woff2');
}

.koruFont,
.koruIcon {
  display: inline-block;
  flex: none;
  font: normal 1em/1 koruFont;
  -webkit-font-smoothing: antialiased;
}

${rules(codes, '.koruIcon-', own)}
`,
  )
  await writeFile(
    new URL('vantIcons.css', styles),
    `/* Built by art/icons.mjs. Stands in for Vant's icon/index.css, whose font weighs more than the rest of its styles. */
.van-icon {
  position: relative;
  display: inline-block;
  font: normal 14px/1 koruFont;
  font-size: inherit;
  -webkit-font-smoothing: antialiased;
}

.van-icon::before {
  display: inline-block;
}

.van-icon__image {
  display: block;
  width: 1em;
  height: 1em;
  object-fit: contain;
}

${rules(codes, '.van-icon-', Object.entries(vantIcons))}
`,
  )
  console.log(`${names.length} icons, ${woff2.length} bytes`)
}
