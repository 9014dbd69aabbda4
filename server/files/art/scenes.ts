/*
 * Draws the larger pictures, from courts and posters to page heads, identity cards and
 * certificates, each at a fixed size. The number picks the palette, and for the court and the
 * poster it also seeds the dice, so the same number gives the same picture. Shapes are listed from
 * back to front. The pictures with a gradient all name it `f`, which works as long as each stays
 * an SVG document of its own.
 */
import { nthOf } from '../../core/lists'
import { ball, dice, halfCourt, palettes, type Drawing } from './parts'

/**
 * The gradient turns about its centre: 0 runs from left to right, 90 from top to bottom.
 */
const fade = (id: string, from: string, to: string, turn = 90) =>
  `<linearGradient id="${id}" gradientTransform="rotate(${turn} .5 .5)"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/** A half court from above, with a ball and its shadow. */
export function court(n: number): Drawing {
  const { deep, main, soft } = nthOf(palettes, n)
  const roll = dice(n)
  // One of four quarter turns, and up to 8 degrees off it either way.
  const turn = Math.floor(roll() * 4) * 90 + (roll() - 0.5) * 16
  const scale = 62 + roll() * 34
  // The centre stays within 250 to 950 by 200 to 600, so a ball of radius 58 is never cut off. Its
  // shadow falls down and right, away from the highlight that `ball` paints at the upper left.
  const x = 250 + roll() * 700
  const y = 200 + roll() * 400
  return {
    width: 1200,
    height: 800,
    shapes: `
      <defs>${fade('f', main, deep, 60)}</defs>
      <rect width="1200" height="800" fill="url(#f)"/>
      <g transform="translate(600 400) rotate(${turn}) scale(${scale}) translate(-7.5 -6)">
        ${halfCourt('#ffffffd0', `${soft}66`)}
      </g>
      <ellipse cx="${x + 26}" cy="${y + 34}" rx="62" ry="56" fill="#000" opacity=".2"/>
      ${ball(x, y, 58, roll() * 180)}`,
  }
}

/** An event's poster: a big ball over rays. */
export function poster(n: number): Drawing {
  const { deep, main, soft, accent } = nthOf(palettes, n)
  const roll = dice(n)
  const turn = roll() * 20
  // Of 18 rays 20 degrees apart the filter keeps those with an odd index: nine, 40 degrees apart.
  // Their length of 1400 reaches past the farthest corner, some 780 from the centre.
  const rays = Array.from(
    { length: 18 },
    (_, index) => `<path d="M0 0L-115 -1400H115Z" transform="rotate(${index * 20 + turn})"/>`,
  ).filter((_, index) => index % 2)
  // The accent shape and the dark one over it have the same slant, 40 apart, which leaves a stripe
  // 40 high.
  return {
    width: 900,
    height: 1200,
    shapes: `
      <defs>${fade('f', main, deep)}</defs>
      <rect width="900" height="1200" fill="url(#f)"/>
      <g transform="translate(450 560)" fill="#fff" opacity=".07">${rays.join('')}</g>
      <circle cx="450" cy="560" r="330" fill="none" stroke="${soft}" stroke-opacity=".5" stroke-width="3"/>
      <circle cx="450" cy="560" r="290" fill="${deep}" opacity=".35"/>
      ${ball(450, 560, 236, roll() * 90)}
      <path d="M0 1010L900 900V1200H0Z" fill="${accent}"/>
      <path d="M0 1050L900 940V1200H0Z" fill="${deep}"/>
      <path d="M70 1128H380M70 1090H290" stroke="#fff" stroke-opacity=".35" stroke-width="14" stroke-linecap="round"/>`,
  }
}

/** A light strip for the head of a tab page. It changes sideways only, so that strips below each other join. */
export function header(n: number): Drawing {
  const { soft, pale } = nthOf(palettes, n)
  return {
    width: 750,
    height: 300,
    shapes: `<defs>${fade('f', soft, pale, 0)}</defs><rect width="750" height="300" fill="url(#f)"/>`,
  }
}

/** The quiet picture behind a page's head; the first four have the colours of the four themes. */
export function backdrop(n: number): Drawing {
  const { deep, main } = nthOf(palettes, n)
  return {
    width: 1500,
    height: 800,
    shapes: `
      <defs>${fade('f', main, deep, 35)}</defs>
      <rect width="1500" height="800" fill="url(#f)"/>
      <g transform="translate(1180 60) rotate(24) scale(78) translate(-7.5 -4)" opacity=".22">${halfCourt('#fff', 'none')}</g>`,
  }
}

/** An identity card: the front for an even number, the back for an odd one. */
export function card(n: number): Drawing {
  // Halved, so that both sides of a card share their colours: 2 and 3 both take palette 1.
  const { deep, main, pale } = nthOf(palettes, Math.floor(n / 2))
  // Stroke and fill are inherited from the group that the card is put into below; the photo
  // switches the stroke off for itself.
  const front = `
    <path d="M90 130H300M90 220H420M90 310H520M90 380H380M330 540H900"/>
    <g stroke="none">
      <rect x="660" y="100" width="260" height="330" rx="16" fill="#fff"/>
      <g fill="${main}"><circle cx="790" cy="225" r="66"/><path d="M685 430A105 118 0 0 1 895 430Z"/></g>
    </g>`
  const back = `
    <circle cx="190" cy="180" r="84"/>
    <path d="M420 130H820M360 230H880M300 450H700M300 540H780"/>`
  return {
    width: 1010,
    height: 638,
    shapes: `
      <rect width="1010" height="638" fill="${pale}"/>
      <g fill="none" stroke="${deep}" stroke-opacity=".35" stroke-width="26" stroke-linecap="round">${n % 2 ? back : front}</g>`,
  }
}

export function certificate(n: number): Drawing {
  const { deep, main, pale, accent } = nthOf(palettes, n)
  // The ribbon is drawn before the disc that covers its upper end. Bars are drawn where text would
  // be, so no font is needed.
  return {
    width: 1200,
    height: 850,
    shapes: `
      <rect width="1200" height="850" fill="#FFFDF8"/>
      <rect x="34" y="34" width="1132" height="782" fill="none" stroke="${main}" stroke-width="14"/>
      <rect x="60" y="60" width="1080" height="730" fill="none" stroke="${accent}" stroke-width="3"/>
      <circle cx="600" cy="425" r="230" fill="${pale}"/>
      <path d="M400 210H800M330 330H870M330 400H870M330 470H690" stroke="${deep}" stroke-opacity=".25" stroke-width="18" stroke-linecap="round"/>
      <path d="M905 640L880 760 940 726 1000 760 975 640Z" fill="${accent}"/>
      <circle cx="940" cy="620" r="82" fill="${main}"/>${ball(940, 620, 60)}`,
  }
}
