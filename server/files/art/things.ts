/*
 * Builds SVG markup for sports goods, badges, lettering and frames, choosing colours and variants
 * by a number. It works in two layers. A Thing turns a palette into loose shapes around the point
 * 0,0, and has no size of its own. The functions that take a number return a Drawing, which adds
 * width and height. Goods and showcase join the two layers through onDisplay, which moves and
 * enlarges one Thing over a backdrop, while the others draw straight in the coordinates of their
 * own box. Within a string, later shapes cover earlier ones, so the order of the elements matters.
 */
import { nthOf } from '../../core/lists'
import { ball, palettes, type Drawing, type Palette } from './parts'

/**
 * The shapes have to be centred near 0,0, with y growing downwards, because whoever places them
 * does so with a translate and a scale alone.
 */
export type Thing = (palette: Palette) => string

/**
 * The side panels and collar come after the body so that they cover its edges. The number on the
 * chest is drawn as strokes, not as text, so it needs no font.
 */
export const jersey: Thing = ({ main, deep, accent }) => `
  <path d="M-92-150L-46-168C-34-120 34-120 46-168L92-150C96-96 112-66 138-48V160H-138V-48C-112-66-96-96-92-150Z" fill="${main}"/>
  <path d="M-138-48C-112-66-96-96-92-150L-74-157C-76-92-92-56-118-36V160H-138ZM138-48C112-66 96-96 92-150L74-157C76-92 92-56 118-36V160H138Z" fill="${accent}"/>
  <path d="M-50-167C-36-108 36-108 50-167" fill="none" stroke="${accent}" stroke-width="13"/>
  <path d="M-44-30H-8V88M24-30H58V28H24V88H58" fill="none" stroke="#fff" stroke-width="21"/>
  <path d="M-118 148H118" stroke="${deep}" stroke-opacity=".25" stroke-width="5"/>`

/**
 * The upper reaches down to y 84 and the white sole, painted after it, starts at y 62, so the
 * overlap leaves no gap between them.
 */
export const shoe: Thing = ({ main, deep, accent }) => `
  <path d="M-150-92C-128-78-86-76-62-96L-22-52C22-8 96-18 146 26 162 40 162 66 156 84H-152C-166 30-164-40-150-92Z" fill="${main}"/>
  <path d="M-152 62H158C160 92 148 106 128 106H-128C-146 106-154 92-152 62Z" fill="#fff"/>
  <path d="M-152 62H158" stroke="${deep}" stroke-opacity=".2" stroke-width="6"/>
  <path d="M-36-66L-70-32M-8-38L-40-4M26-16L-4 18" stroke="#fff" stroke-width="12" stroke-linecap="round"/>
  <path d="M-144 26C-92 44-40 40 8 56L-146 58Z" fill="${accent}"/>`

/**
 * The label runs from y -40 to 52, which puts its middle, and so the ball, at y 6. Move the two
 * together.
 */
const bottle: Thing = ({ main, deep, accent }) => `
  <rect x="-34" y="-172" width="68" height="44" rx="12" fill="${deep}"/>
  <path d="M-66-106C-66-126-46-132-30-132H30C46-132 66-126 66-106V130C66 156 48 168 28 168H-28C-48 168-66 156-66 130Z" fill="${main}"/>
  <rect x="-66" y="-40" width="132" height="92" fill="${accent}"/>${ball(0, 6, 34)}`

/**
 * The handle is painted first because its ends, at y -104, have to disappear behind the body,
 * whose top edge is at y -112.
 */
export const bag: Thing = ({ main, deep, accent }) => `
  <path d="M-62-104C-62-182 62-182 62-104" fill="none" stroke="${deep}" stroke-width="20"/>
  <rect x="-128" y="-112" width="256" height="276" rx="52" fill="${main}"/>
  <rect x="-92" y="14" width="184" height="116" rx="22" fill="${deep}" opacity=".35"/>
  <path d="M-92 40H92" stroke="${accent}" stroke-width="11"/>${ball(0, -44, 38)}`

/**
 * The round chamber is one arc of radius 84. Its first flag asks for the longer way round and the
 * second for the clockwise one; with other flags the chamber would shrink to a shallow curve or
 * bulge the wrong way.
 */
export const whistle: Thing = ({ main, deep, accent }) => `
  <path d="M-128-52H142V8H54A84 84 0 1 1-78-36Z" fill="${main}"/>
  <circle cx="-24" cy="44" r="36" fill="${deep}" opacity=".5"/><path d="M20-52V-18H68V-52" fill="${deep}" opacity=".5"/>
  <path d="M-104-52C-150-150-30-180 8-108" fill="none" stroke="${accent}" stroke-width="14"/>`

/**
 * The handles go first so that the bowl hides their inner ends. The base starts at y 108 and the
 * stem ends at y 112, so they overlap instead of showing a seam.
 */
export const cup: Thing = ({ accent, deep, main }) => `
  <path d="M-92-116H-152C-154-28-108 12-62 18M92-116H152C154-28 108 12 62 18" fill="none" stroke="${accent}" stroke-width="20"/>
  <path d="M-96-142H96C98-20 66 50 0 58-66 50-98-20-96-142Z" fill="${accent}"/>
  <path d="M-16 50H16V112H-16Z" fill="${deep}"/><path d="M-82 108H82V152H-82Z" fill="${main}"/>${ball(0, -62, 42)}`

/**
 * The ribbon ends at y 0, behind the disc, whose top is at 64 - 98 = -34, so the disc has to come
 * later. Its circles give no cx, which SVG takes as 0.
 */
export const medalThing: Thing = ({ accent, main, deep }) => `
  <path d="M-80-170H-18L30-30-26 0ZM80-170H18L-30-30 26 0Z" fill="${main}"/><path d="M18-170H80L26 0-6-70Z" fill="${deep}" opacity=".35"/>
  <circle cy="64" r="98" fill="${accent}"/><circle cy="64" r="78" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="7"/>${ball(0, 64, 50)}`

/**
 * The ticks and the lines beside them share a step of 64 down the sheet: the ticks start at y -52,
 * 12 and 76, the lines lie at -48, 16 and 80.
 */
export const clipboard: Thing = ({ main, accent, deep }) => `
  <rect x="-118" y="-142" width="236" height="302" rx="26" fill="${main}"/><rect x="-92" y="-110" width="184" height="244" rx="10" fill="#fff"/>
  <rect x="-48" y="-168" width="96" height="56" rx="16" fill="${deep}"/>
  <path d="M-62-52L-46-36-22-64M-62 12L-46 28-22 0M-62 76L-46 92-22 64" fill="none" stroke="${accent}" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/>
  <path d="M8-48H62M8 16H62M8 80H62" stroke="${deep}" stroke-opacity=".3" stroke-width="13" stroke-linecap="round"/>`

/**
 * The order decides which number shows which article, and the length decides how many numbers
 * share a palette, so adding an entry changes the pictures of existing numbers.
 */
const goodsThings = [jersey, shoe, () => ball(0, 0, 158), bag, bottle] as const
/**
 * The palette moves on only after a full round of articles. With five of them, numbers 0 to 4 ask
 * for palette 0 and 5 to 9 for palette 1; number 7 asks for palette 1 and passes 7 itself to nthOf
 * for the article.
 */
function onDisplay(n: number, width: number): Drawing {
  const palette = nthOf(palettes, Math.floor(n / goodsThings.length))
  const middle = width / 2
  // At scale 1.62 the bottle, which reaches lowest at y 168, ends at 440 + 168 * 1.62, about 712,
  // just above the shadow's top edge at 742 - 26 = 716. A taller article or a larger scale would
  // run into the shadow.
  return {
    width,
    height: 900,
    shapes: `
      <rect width="${width}" height="900" fill="${palette.pale}"/>
      <circle cx="${middle}" cy="430" r="330" fill="#fff" opacity=".65"/>
      <ellipse cx="${middle}" cy="742" rx="236" ry="26" fill="${palette.deep}" opacity=".14"/>
      <g transform="translate(${middle} 440) scale(1.62)">${nthOf(goodsThings, n)(palette)}</g>`,
  }
}

/** Something for sale, on a plain ground. */
export const goods = (n: number) => onDisplay(n, 900)

/** The same for a wide card. */
export const showcase = (n: number) => onDisplay(n, 1600)

/** The badge of a team or a site. */
export function logo(n: number): Drawing {
  const { deep, main, accent } = nthOf(palettes, n)
  // The second outline is a circle. An arc that ends where it starts draws nothing, so it stops
  // one unit short, at 149 instead of 150, and Z closes the gap.
  const shields = [
    'M150 14L272 56V150C272 222 220 266 150 290 80 266 28 222 28 150V56Z',
    'M150 12A138 138 0 1 1 149 12Z',
    'M150 10L271 80V220L150 290 29 220V80Z',
  ] as const
  // Half of the 13 wide outline falls outside the path, so a shield that reaches y 290 takes up
  // space to 296.5 of the 300.
  return {
    width: 300,
    height: 300,
    shapes: `
      <path d="${nthOf(shields, n)}" fill="${main}" stroke="${deep}" stroke-width="13" stroke-linejoin="round"/>
      <path d="M66 196H234L206 232H94Z" fill="${accent}"/>${ball(150, 134, 68)}`,
  }
}

/** The organisation's name, its O a ball. */
export function wordmark(n: number): Drawing {
  // The letters are strokes, so no font is needed. The ball spans x 92 to 184, filling the gap
  // between the K, whose stroke ends near 90, and the R, whose stroke begins at 196.
  return {
    width: 380,
    height: 110,
    shapes: `
      <path d="M18 12V98M76 12L20 60M40 44L80 98M206 98V14H240A24 24 0 0 1 240 62H206M236 62L264 98M296 12V64A33 33 0 0 0 362 64V12"
        fill="none" stroke="${nthOf(palettes, n).deep}" stroke-width="20" stroke-linejoin="round"/>${ball(138, 55, 46)}`,
  }
}

/** Three characters in a running hand. */
export function signature(n: number): Drawing {
  // The path commands are relative, so each loop starts where the last one ended. Whatever the
  // rise, a loop moves 125 to the right and comes back to its starting height, so three of them
  // run from x 55 to 430 along y 210.
  const loops = [0, 1, 2].map((at) => {
    // For n from 0 up, the rise stays between 70 and 129. With n = 0 the loops get 70, 107 and 84;
    // with n = 1 they get 107, 84 and 121, since only the sum n + at counts.
    const rise = 70 + (((n + at) * 37) % 60)
    return `c40 -20 80 -${rise} 50 -${rise}s-30 ${rise + 60} 0 ${rise + 30}s60 -90 30 -80s10 70 45 50`
  })
  return {
    width: 500,
    height: 350,
    shapes: `
      <rect width="500" height="350" fill="#fff"/>
      <path d="M55 210${loops.join('')}" fill="none" stroke="#1F2633" stroke-width="6" stroke-linecap="round"/>`,
  }
}

/** The stamp of a test's grade, A to D. */
export function grade(n: number): Drawing {
  // A letter is an open or closed line without a fill of its own: it takes its colour and the
  // missing fill from the group around it. It has to stay between about y 68 and 150 to clear the
  // underline at y 180.
  const [colour, letter] = nthOf(
    [
      ['#E0603F', 'M88 150L120 68 152 150M99 124H141'],
      ['#149CA7', 'M96 108H126A20 20 0 0 0 126 68H96V150H130A21 21 0 0 0 130 108Z'],
      ['#3F76C4', 'M150 80A41 41 0 1 0 150 138'],
      ['#8E9AAA', 'M92 68V150H114A41 41 0 0 0 114 68Z'],
    ],
    n,
  )
  return {
    width: 240,
    height: 240,
    shapes: `
      <g transform="rotate(-14 120 120)" fill="none" stroke="${colour}" stroke-linecap="round" stroke-linejoin="round">
        <circle cx="120" cy="120" r="112" stroke-width="8"/>
        <circle cx="120" cy="120" r="96" stroke-width="3" stroke-dasharray="6 9"/>
        <path d="${letter}" stroke-width="16"/><path d="M84 180H156" stroke-width="6"/>
      </g>`,
  }
}

/** Frames for first, second, third and every other place. */
export function medal(n: number): Drawing {
  const [light, dark] = nthOf(
    [
      ['#F7D774', '#C8922B'],
      ['#DDE3EA', '#8E9AAA'],
      ['#EBB78F', '#A9683B'],
      ['#BFE3E6', '#149CA7'],
    ],
    n,
  )
  // The light band covers radii 161 to 191, and the dark rings are painted later to edge it on
  // both sides. Nothing fills the middle, so what lies behind the frame shows through.
  return {
    width: 400,
    height: 400,
    shapes: `
      <circle cx="200" cy="200" r="176" fill="none" stroke="${light}" stroke-width="30"/>
      <circle cx="200" cy="200" r="193" fill="none" stroke="${dark}" stroke-width="6"/>
      <circle cx="200" cy="200" r="159" fill="none" stroke="${dark}" stroke-width="4"/>
      <path d="M110 330H290L262 390H138Z" fill="${dark}"/>`,
  }
}
