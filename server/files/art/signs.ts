/*
 * Draws the signs for menus and tabs. A `Thing` turns a palette into shapes around 0,0, reaching
 * some 170 to each side; `icon` splits its number into a palette and a place in `things`, then
 * shrinks the drawing onto a rounded square. `both` makes one thing out of two, the second over
 * the lower right corner. Things drawn for that corner begin with a shape in `pale`, the colour of
 * the square, which sets them off from what lies below. `tab` stands apart: its glyphs are grey
 * and drawn at the picture's own size.
 */
import { nthOf } from '../../core/lists'
import { ball, hoop, palettes, type Drawing, type Palette } from './parts'
import { bag, clipboard, cup, jersey, medalThing, shoe, whistle, type Thing } from './things'

/**
 * Returns attributes, not an element. `fill` is among them, so a tag that uses this can't name a
 * fill of its own: an attribute given twice makes the SVG invalid.
 */
const line = (colour: string, width: number) =>
  `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`

/**
 * The triangle's stroke has the colour of its fill, which only rounds the corners. Below, the
 * accent covers 94 of the bar's 220, like a film partly played.
 */
const film: Thing = ({ main, accent, deep }) => `
  <rect x="-160" y="-116" width="320" height="232" rx="34" fill="${main}"/>
  <path d="M-42-62L66 0-42 62Z" fill="#fff" stroke="#fff" stroke-width="18" stroke-linejoin="round"/>
  <path d="M-110 150H110" stroke="${deep}" stroke-opacity=".25" stroke-width="16" stroke-linecap="round"/>
  <path d="M-110 150H-16" stroke="${accent}" stroke-width="16" stroke-linecap="round"/>`

/**
 * The bars are 110, 190 and 260 high, all ending at 140, just above the base line.
 */
const chart: Thing = ({ main, accent, soft, deep }) => `
  <path d="M-130 30H-56V140H-130Z" fill="${soft}"/><path d="M-37-50H37V140H-37Z" fill="${main}"/><path d="M56-120H130V140H56Z" fill="${accent}"/>
  <path d="M-150 152H150" stroke="${deep}" stroke-width="14" stroke-linecap="round"/>`

/**
 * The head is a circle of radius 116 around 0,-46, the centre of the ball too; the tip at 0,150
 * touches the middle of the oval.
 */
const pin: Thing = ({ main, soft }) => `
  <ellipse cy="150" rx="96" ry="20" fill="${soft}"/>
  <path d="M0 150C-70 60-116 16-116-46A116 116 0 0 1 116-46C116 16 70 60 0 150Z" fill="${main}"/>${ball(0, -46, 66)}`

/**
 * The arcs run with sweep 0, which bends them inwards as notches; with 1 they would bulge out.
 */
const ticket: Thing = ({ accent, main }) => `
  <path d="M-164-92H164V-30A30 30 0 0 0 164 30V92H-164V30A30 30 0 0 0-164-30Z" fill="${accent}"/>
  <path d="M66-84V84" stroke="#fff" stroke-width="9" stroke-dasharray="18 16"/>${ball(-48, 0, 50)}<path d="M100-26H124M100 20H124" stroke="${main}" stroke-width="13"/>`

/**
 * The wedge covers a third of the dial. One hand points to its start at the top, the other along
 * its far edge, so the three change together. `bigWatch` in props.ts uses this drawing as well.
 */
export const stopwatch: Thing = ({ main, deep, accent }) => `
  <path d="M-30-158H30M0-150V-110M104-104L122-122" ${line(deep, 26)}/>
  <circle cy="24" r="134" fill="${main}"/><circle cy="24" r="102" fill="#fff"/>
  <path d="M0 24V-78A102 102 0 0 1 88 75Z" fill="${accent}" opacity=".35"/>
  <path d="M0-38V24L44 50" ${line(deep, 17)}/>`

/**
 * The first path is the pencil's outline widened by a thick `pale` stroke, so that a rim separates
 * it from the thing below.
 */
const pencil: Thing = ({ accent, deep, pale }) => `
  <g transform="translate(86 70) rotate(42)">
    <path d="M-30-124H30V62L0 116-30 62Z" fill="${pale}" stroke="${pale}" stroke-width="30" stroke-linejoin="round"/>
    <path d="M-30-90H30V62H-30Z" fill="${accent}"/><path d="M-30-90V-108A18 18 0 0 1-12-126H12A18 18 0 0 1 30-108V-90Z" fill="${deep}"/>
    <path d="M-30 62H30L0 116Z" fill="#fff"/><path d="M-12 94H12L0 116Z" fill="${deep}"/>
  </g>`

/**
 * Five days, not six: the free place at the lower right is where `plus` or `tick` lies when `both`
 * joins them.
 */
const calendar: Thing = ({ main, deep, soft }) => `
  <rect x="-138" y="-120" width="276" height="266" rx="34" fill="#fff"/>
  <path d="M-138-46V-86A34 34 0 0 1-104-120H104A34 34 0 0 1 138-86V-46Z" fill="${main}"/>
  <path d="M-66-150V-100M66-150V-100" ${line(deep, 22)}/>
  <g fill="${soft}"><rect x="-98" y="-14" width="44" height="40" rx="8"/><rect x="-22" y="-14" width="44" height="40" rx="8"/><rect x="54" y="-14" width="44" height="40" rx="8"/>
  <rect x="-98" y="60" width="44" height="40" rx="8"/><rect x="-22" y="60" width="44" height="40" rx="8"/></g>`

/**
 * The cap is drawn first, so that the board hides its upper edge. The cord starts at the board's
 * centre, 0,-36, and hangs over its right side.
 */
const mortarboard: Thing = ({ main, deep, accent }) => `
  <path d="M-88-20V72C-50 116 50 116 88 72V-20Z" fill="${deep}"/>
  <path d="M0-116L172-36 0 44-172-36Z" fill="${main}"/>
  <path d="M0-36L128 6V92" ${line(accent, 13)}/><path d="M108 88H148L140 138H116Z" fill="${accent}"/>`

/**
 * The wide wings come first and the taller front covers their middle. Pole and pennant are one
 * path, whose stroke draws the pole.
 */
export const house: Thing = ({ main, deep, accent, soft }) => `
  <path d="M-150-16H150V146H-150Z" fill="${soft}"/><path d="M-74-60L0-112 74-60V146H-74Z" fill="${main}"/>
  <path d="M0-108V-170L64-150 0-130" fill="${accent}" stroke="${deep}" stroke-width="9" stroke-linejoin="round"/>
  <circle cy="-34" r="26" fill="#fff"/><path d="M-28 146V62A28 28 0 0 1 28 62V146Z" fill="${deep}"/>
  <path d="M-126 22H-98V62H-126ZM98 22H126V62H98ZM-126 88H-98V122H-126ZM98 88H126V122H98Z" fill="#fff"/>`

/**
 * The white shape repeats the corners of the horn in the path before it to make that part lighter;
 * move one and the other has to follow.
 */
export const megaphone: Thing = ({ main, deep, accent }) => `
  <path d="M-66 34L-40 138H14L-14 34Z" fill="${deep}"/>
  <path d="M-146-46H-40L92-134V122L-40 40H-146A20 20 0 0 1-166 20V-26A20 20 0 0 1-146-46Z" fill="${main}"/>
  <path d="M-40-46L92-134V122L-40 40Z" fill="#fff" opacity=".22"/>
  <path d="M124-50L160-70M130-4H172M124 42L160 62" ${line(accent, 17)}/>`

/**
 * The accent covers exactly the half next to the pole, 112 of 224. The swallowtail is cut into the
 * other half.
 */
const flag: Thing = ({ main, deep, accent, soft }) => `
  <ellipse cx="-30" cy="146" rx="120" ry="22" fill="${soft}"/>
  <path d="M-92-150V142" ${line(deep, 20)}/><path d="M-82-142H142L96-70 142 2H-82Z" fill="${main}"/>
  <path d="M-82-142H30V2H-82Z" fill="${accent}"/>`

/**
 * The sheet's corner is cut from 50,-160 to 112,-98, and the fold is a triangle on the same
 * points. The coloured spine comes last, over the sheet's left edge.
 */
const contract: Thing = ({ main, deep, accent, soft }) => `
  <path d="M-112-160H50L112-98V160H-112Z" fill="#fff"/><path d="M50-160V-98H112Z" fill="${soft}"/>
  <path d="M-68-84H10M-68-34H68M-68 16H68" ${line(soft, 17)}/>
  <path d="M-70 102C-40 40-30 130 0 88S30 104 40 92" ${line(deep, 11)}/>
  <circle cx="80" cy="102" r="52" fill="${accent}"/><path d="M56 102L74 120 106 84" ${line('#fff', 15)}/><path d="M-112-160H-82V160H-112Z" fill="${main}"/>`

/**
 * The stripe starts at -58, below the rounded corners, which end at -76, so its square ends don't
 * stick out.
 */
const memberCard: Thing = ({ main, deep, accent }) => `
  <rect x="-162" y="-106" width="324" height="212" rx="30" fill="${main}"/><path d="M-162-58H162V-14H-162Z" fill="${deep}"/>
  <path d="M-124 56H-30" ${line('#fff', 17)}/><circle cx="112" cy="56" r="24" fill="${accent}"/>`

/**
 * The ¥ on the coin is made of strokes, so the sign needs no font. The coin is drawn after the
 * purse and overlaps it.
 */
const coins: Thing = ({ accent, deep, main }) => `
  <rect x="-150" y="-60" width="250" height="196" rx="34" fill="${main}"/><path d="M20 6H100V70H20A32 32 0 0 1 20 6Z" fill="${deep}"/><circle cx="30" cy="38" r="12" fill="#fff"/>
  <g transform="translate(66 -74)"><circle r="78" fill="${accent}"/><path d="M-30-38L0-4 30-38M0-4V46M-28 2H28M-28 26H28" ${line('#fff', 13)}/></g>`

/**
 * Four brackets around three large squares and two small ones; the large ones leave the lower
 * right corner free, as in a QR code.
 */
const scanner: Thing = ({ main, deep, accent }) => `
  <path d="M-150-86V-150H-86M86-150H150V-86M150 86V150H86M-86 150H-150V86" ${line(main, 24)}/>
  <path d="M-92-92H-20V-20H-92ZM20-92H92V-20H20ZM-92 20H-20V92H-92Z" fill="${deep}"/><path d="M20 20H52V52H20ZM60 60H92V92H60Z" fill="${accent}"/>`

/**
 * The pale figure behind is drawn first, so that the one in front overlaps its shoulder.
 */
const people: Thing = ({ main, deep, accent, soft }) => `
  <g fill="${soft}"><circle cx="-92" cy="-38" r="44"/><path d="M-168 112C-168 40-130 20-92 20S-16 40-16 112Z"/></g>
  <circle cx="36" cy="-66" r="60" fill="${accent}"/><path d="M-70 136C-70 36-20 12 36 12S142 36 142 136Z" fill="${main}"/>
  <path d="M12 12L36 52 60 12Z" fill="${deep}"/>`

/**
 * The zigzag makes the lower edge look torn. The short lines at the right all end at 66, like a
 * column of amounts, the last one in the accent colour.
 */
const receipt: Thing = ({ main, deep, accent, soft }) => `
  <path d="M-106-158H106V158L70 128 35 158 0 128-35 158-70 128-106 158Z" fill="#fff"/>
  <path d="M-106-158H106V-96H-106Z" fill="${main}"/><path d="M-66-46H-4M-66 4H-4M-66 54H-4" ${line(soft, 17)}/>
  <path d="M40-46H66M40 4H66" ${line(deep, 17)}/><path d="M30 54H66" ${line(accent, 17)}/>`

/**
 * One accent shape gives three shades: white at .45 lightens the top, white at .28 the left side,
 * and the right side stays as it is. The tape crosses the top and hangs down over the right side.
 */
const parcel: Thing = ({ main, deep, accent }) => `
  <path d="M0-150L142-76V78L0 154-142 78V-76Z" fill="${accent}"/><path d="M0 0V154L-142 78V-76Z" fill="#fff" opacity=".28"/>
  <path d="M0-150L142-76 0 0-142-76Z" fill="#fff" opacity=".45"/><path d="M-74-112L68-38V24L38 8V-22L-104-96Z" fill="${main}"/><path d="M44 78L104 46" ${line(deep, 15)}/>`

/**
 * The bow goes first, so that the lid covers where its loops meet. The dark strip below the lid is
 * its shadow, and the ribbon runs over both.
 */
const gift: Thing = ({ main, deep, accent }) => `
  <path d="M0-86C-40-170-120-150-98-104-84-78-30-80 0-86 30-80 84-78 98-104 120-150 40-170 0-86Z" ${line(accent, 22)}/>
  <rect x="-142" y="-82" width="284" height="70" rx="16" fill="${main}"/><path d="M-120-12H120V146H-120Z" fill="${main}"/>
  <path d="M-120-12H120V12H-120Z" fill="${deep}" opacity=".35"/><path d="M-26-82H26V146H-26Z" fill="${accent}"/>`

/**
 * Bubble and tail are one path, so no seam shows between them. The dot sits on the upper right
 * corner, over the edge.
 */
const speech: Thing = ({ main, accent }) => `
  <path d="M-120-130H120A40 40 0 0 1 160-90V44A40 40 0 0 1 120 84H10L-62 150V84H-120A40 40 0 0 1-160 44V-90A40 40 0 0 1-120-130Z" fill="${main}"/>
  <path d="M-70-24L-22 24 74-70" ${line('#fff', 28)}/><circle cx="140" cy="-116" r="30" fill="${accent}"/>`

/**
 * The stroke in the fill's colour rounds the points and adds 9 all round. Head and shoulders
 * inside use `main`, to stand out from the accent.
 */
const star: Thing = ({ accent, main, deep }) => `
  <path d="M0-160L44-60 152-48 72 26 94 134 0 80-94 134-72 26-152-48-44-60Z" fill="${accent}" stroke="${accent}" stroke-width="18" stroke-linejoin="round"/>
  <circle cy="-22" r="34" fill="#fff"/><path d="M-58 70C-54 24-26 16 0 16S54 24 58 70L0 44Z" fill="${main}"/><path d="M-58 70L0 44 58 70 0 80Z" fill="${deep}" opacity=".3"/>`

/**
 * The white lower part has corners of radius 24, like the rectangle beneath; a different radius
 * would let the colour show or the white stick out.
 */
const placard: Thing = ({ main, deep, accent }) => `
  <rect x="-118" y="-162" width="236" height="324" rx="24" fill="${main}"/>${ball(0, -62, 66)}
  <path d="M-118 38H118V138A24 24 0 0 1 94 162H-94A24 24 0 0 1-118 138Z" fill="#fff"/>
  <path d="M-84 78H0M-84 118H-30" ${line(deep, 15)}/><path d="M36 66H92V122H36Z" fill="${accent}"/><path d="M54 84H74V104H54Z" fill="#fff"/>`

/**
 * The sand is one path, narrowed to 16 where the glass is 52 wide, so it seems to trickle. The
 * thick bars come later and cover the cut ends of the glass.
 */
const hourglass: Thing = ({ main, deep, accent }) => `
  <path d="M-84-132H84C84-50 26-36 26 0S84 50 84 132H-84C-84 50-26 36-26 0S-84-50-84-132Z" fill="#fff"/>
  <path d="M-62-70H62C46-36 14-26 8 0V60C34 66 62 88 68 124H-68C-62 88-34 66-8 60V0C-14-26-46-36-62-70Z" fill="${accent}"/>
  <path d="M-104-142H104M-104 142H104" ${line(main, 32)}/><path d="M-84-118V-110M84-118V-110" ${line(deep, 9)}/>`

/**
 * The lighter disc of radius 104 lies inside the jagged badge and leaves its rim in the full
 * colour.
 */
const done: Thing = ({ main, accent }) => `
  <path d="M0-160L40-128 90-138 108-90 154-66 142-16 166 30 130 66 124 116 74 122 38 158-8 138-56 154-88 114-138 102-142 50-170 8-142-34-142-84-94-100-66-142-16-134Z" fill="${main}"/>
  <circle r="104" fill="#fff" opacity=".2"/><path d="M-56 4L-14 46 66-44" ${line('#fff', 32)}/><circle cx="128" cy="-122" r="24" fill="${accent}"/>`

/**
 * Dashes of 2 with round caps on a stroke of 17 look like dots. The shoe gets `soft` in place of
 * `pale`, because `pale` is the colour of the sign's ground and would vanish there.
 */
const longJump: Thing = ({ main, deep, accent, soft }) => `
  <path d="M-160 132H160" ${line(soft, 34)}/><path d="M-110 124V140M-60 124V140M-10 124V140M40 124V140M90 124V140" ${line(deep, 9)}/>
  <path d="M-140 60C-110-110 20-150 84-50" ${line(accent, 17)} stroke-dasharray="2 34"/>
  <g transform="translate(70 30) rotate(16) scale(.62)">${shoe({ main, deep, accent, soft, pale: soft })}</g>`

/**
 * At .8 and moved 34 to the right, the watch's left edge is near -73, which leaves room for the
 * three lines of speed.
 */
const sprint: Thing = (palette) => `
  <path d="M-170-60H-96M-160 4H-110M-170 68H-86" ${line(palette.accent, 19)}/>
  <g transform="translate(34 0) scale(.8)">${stopwatch(palette)}</g>`

const rope: Thing = ({ main, deep, accent }) => `
  <path d="M-104-60C-180 220 180 220 104-60" ${line(accent, 19)}/>
  <path d="M-112-142L-102-62M112-142L102-62" ${line(main, 42)}/><path d="M-110-124L-108-108M110-124L108-108" ${line(deep, 42)}/>
  <path d="M-30-20L0-56 30-20M-30 34L0-2 30 34" ${line(main, 17)}/>`

/** A training cone, 200 high, its foot at 0,0. */
export const cone = (x: number, y: number, scale: number, colour: string, shade = '#00000022') => `
  <g transform="translate(${x} ${y}) scale(${scale})">
    <path d="M-22-196Q0-212 22-196L74-16H-74Z" fill="${colour}"/><path d="M-38-140H38L54-86H-54Z" fill="#fff"/>
    <path d="M4-204Q16-202 22-196L74-16H24Z" fill="${shade}"/><rect x="-104" y="-22" width="208" height="26" rx="12" fill="${colour}"/>
  </g>`

/**
 * The cones stand at 142 and are scaled to about 150 high; the dotted path is drawn after them and
 * so runs in front.
 */
const slalom: Thing = ({ main, accent }) => `
  ${cone(-92, 142, 0.74, accent)}${cone(92, 142, 0.74, accent)}
  <path d="M-160-60C-130-170-40-150 0-50S120 40 160-90" ${line(main, 19)} stroke-dasharray="2 34"/>${ball(0, 62, 46)}`

/**
 * The ring is 100 wide before scaling, so 1.12 makes it 112, and starting at -56 centres it.
 */
const layup: Thing = ({ deep, accent }) => `
  ${hoop(-56, -26, 1.12, '#fff', deep)}${ball(100, 104, 48)}<path d="M124 26C128-20 112-50 84-66" ${line(accent, 17)}/>`

/**
 * The second arrow is the first turned by 180 degrees about the ball: each coordinate has its sign
 * changed.
 */
const passing: Thing = ({ main, accent }) => `
  ${ball(0, 0, 66)}<path d="M-110-104H130L92-142M130-104L92-66" ${line(main, 22)}/><path d="M110 104H-130L-92 66M-130 104L-92 142" ${line(accent, 22)}/>`

/**
 * The discs shrink from 150 to 76 and must stay in this order, as a larger one drawn later would
 * hide the others.
 */
const target: Thing = ({ main, accent }) => `
  <circle r="150" fill="${main}"/><circle r="112" fill="#fff"/><circle r="76" fill="${accent}"/>${ball(0, 0, 52)}`

/**
 * Handle and lens are drawn twice, first wider in `pale` and then in the accent, which leaves a
 * rim of about 15 around them.
 */
const magnifier: Thing = ({ accent, pale }) => `
  <g transform="translate(92 86)">
    <path d="M34 34L70 70" ${line(pale, 58)}/><circle r="64" fill="${pale}"/>
    <path d="M34 34L70 70" ${line(accent, 27)}/><circle r="40" fill="#fff" stroke="${accent}" stroke-width="19"/>
  </g>`

/**
 * Four lines through the centre make eight teeth; the diagonals end at 38,38, which is about as
 * far out as 54. The two discs then cover the crossing and leave a hole.
 */
const cog: Thing = ({ accent, pale }) => `
  <g transform="translate(98 92)">
    <circle r="78" fill="${pale}"/><path d="M0-54V54M-54 0H54M-38-38L38 38M38-38L-38 38" ${line(accent, 26)}/>
    <circle r="42" fill="${accent}"/><circle r="18" fill="#fff"/>
  </g>`

/**
 * The disc of 78 under the one of 58 leaves a `pale` rim 20 wide around the badge.
 */
const plus: Thing = ({ accent, pale }) => `
  <g transform="translate(100 84)"><circle r="78" fill="${pale}"/><circle r="58" fill="${accent}"/><path d="M0-28V28M-28 0H28" ${line('#fff', 17)}/></g>`

const tick: Thing = ({ accent, pale }) => `
  <g transform="translate(100 90)"><circle r="78" fill="${pale}"/><circle r="58" fill="${accent}"/><path d="M-25 2L-6 22 27-18" ${line('#fff', 17)}/></g>`

/** A thing with a smaller one over its corner, which says what is done with it. */
const both =
  (thing: Thing, corner: Thing): Thing =>
  (palette) =>
    `<g transform="translate(-18 -14) scale(.94)">${thing(palette)}</g>${corner(palette)}`

/**
 * A thing's position is its number in `icon`, so new ones belong at the end; one put in between
 * renumbers those after it. The list can't use more than 100 places, since 100 already means the
 * next palette.
 */
const things: readonly Thing[] = [
  () => ball(0, 0, 140),
  cup,
  clipboard,
  film,
  whistle,
  jersey,
  medalThing,
  chart,
  pin,
  ticket,
  shoe,
  bag,
  // From 12 on: the mobile office.
  both(clipboard, pencil),
  stopwatch,
  both(calendar, plus),
  both(calendar, tick),
  mortarboard,
  both(jersey, magnifier),
  both(whistle, magnifier),
  both(medalThing, magnifier),
  both(house, magnifier),
  both(pin, magnifier),
  both(megaphone, magnifier),
  both(house, cog),
  flag,
  contract,
  both(memberCard, plus),
  coins,
  scanner,
  people,
  receipt,
  parcel,
  gift,
  speech,
  star,
  placard,
  hourglass,
  done,
  // From 38 on: the drills of a test.
  longJump,
  sprint,
  rope,
  slalom,
  layup,
  passing,
  target,
]

/** A round-cornered sign for menus; the hundreds are its colour. */
export function icon(n: number): Drawing {
  // For 213 this is palette 2, and `n % 100` picks thing 13, the stopwatch.
  const palette: Palette = nthOf(palettes, Math.floor(n / 100))
  // At .43 a drawing that reaches 170 from its centre covers 47 to 193 of the 240, well inside the
  // rounded square.
  return {
    width: 240,
    height: 240,
    shapes: `
      <rect width="240" height="240" rx="76" fill="${palette.pale}"/>
      <g transform="translate(120 120) scale(.43)">${nthOf(things, n % 100)(palette)}</g>`,
  }
}

/**
 * Unlike the things above, these use the picture's own coordinates, 0 to 240. `tab` adds a stroke
 * of 12 that makes shapes 6 larger on each side, so bars 32 apart end up 20 apart.
 */
const glyphs = [
  // A cup, and bars.
  'M66 38H174V96A54 54 0 0 1 66 96ZM58 54H26Q26 102 74 112V100Q42 92 42 70H58ZM182 54H214Q214 102 166 112V100Q198 92 198 70H182ZM114 150H126V192H114ZM78 196H162V208H78Z',
  'M34 124H70V204H34ZM102 40H138V204H102ZM170 86H206V204H170Z',
] as const

/** A tab's sign, in the grey of the tabs that aren't chosen. */
export const tab = (n: number): Drawing => ({
  width: 240,
  height: 240,
  shapes: `<path d="${nthOf(glyphs, n)}" fill="#C1C1C1" stroke="#C1C1C1" stroke-width="12" stroke-linejoin="round"/>`,
})
