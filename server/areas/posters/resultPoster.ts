/*
 * Draws a player's result as a poster and returns the text that `keepPoster` gives for it. The
 * figures and texts are laid out as SVG and join the portrait, medal frame and QR code on a
 * backdrop. All positions are fixed numbers on one canvas, with the content between x 56 and 844,
 * so a part can't be moved without regard to its neighbours.
 */
import sharp from 'sharp'
import { drawing } from '../../files/art'
import { keepPoster, line, lettering, portrait, qrCode, type Poster } from '../../files/poster'

interface ResultPoster extends Required<Pick<Poster, 'title' | 'subtitle' | 'code'>> {
  name: string
  age: number
  sex: number | string
  idPhotoUrl: string
  merchName: string
  /** The first three have frames of their own. */
  place?: number | string
  /** Stands beside the title. */
  score: string
  /** Value and what it counts, side by side. */
  figures: [value: string, caption: string][]
}

/**
 * The centre is (450, 430). The portrait takes its y from here but has its x written out, so a new
 * `left` or `size` needs a change there as well.
 */
const frame = { size: 420, left: 240, top: 220 }

const signs = {
  girl: '<g stroke="#d312db"><circle cy="-7" r="12"/><path d="M0 5v17M-9 14H9"/></g>',
  boy: '<g stroke="#1296db"><circle cx="-5" cy="5" r="12"/><path d="M4-4l13-13M5-17h12v12"/></g>',
}

/**
 * The value may be a number or text, so it is compared as text. Whatever isn't '0' gets the second
 * sign, a missing value included.
 */
const sexMark = (sex: ResultPoster['sex']) => `
  <g transform="translate(596 576)" fill="none" stroke-width="4" stroke-linecap="round" stroke-linejoin="round">
    <circle r="34" fill="#fff"/>${String(sex) === '0' ? signs.girl : signs.boy}
  </g>`

/** A player's result as the app previews it: its background, medal frame and order, and a code below. */
export async function drawResultPoster(result: ResultPoster): Promise<string> {
  const { title, subtitle, figures, score, merchName } = result
  const place = Number(result.place)
  // Places 1 to 3 take drawings 0 to 2. A missing place is NaN, fails both comparisons and takes
  // drawing 3, like place 4 and beyond.
  const medal = drawing('medal', place >= 1 && place <= 3 ? place - 1 : 3)
  const columns = figures.map(([value, caption], at) => {
    // Centres of equal columns over the 788 wide panel: three figures stand at about 187, 450 and
    // 713.
    const x = 56 + (788 / figures.length) * (at + 0.5)
    return line(value, x, 830, 56, 240, 700) + line(caption, x, 880, 28, 240)
  })
  // Beside a score the title gets 560 instead of 788 and so ends by 616, while the score, 210 wide
  // at most, reaches from 844 back to 634.
  const texts = lettering(`
    <rect x="56" y="750" width="788" height="166" rx="22" fill="#000" opacity="0.32"/>
    <g text-anchor="start">
      ${line(title, 56, 110, 50, score ? 560 : 788, 700)}${line(subtitle, 56, 170, 38, 560)}
      ${line('举办机构：', 56, 1040, 30)}${line(merchName, 56, 1096, 36, 560)}
    </g>
    <g text-anchor="end">${line(score, 844, 130, 80, 210, 700)}</g>
    ${line(`${result.name} ${result.age}岁`, 450, 710, 50, 788, 700)}${columns.join('')}${sexMark(result.sex)}`)

  return keepPoster(drawing('backdrop', 2), [
    await portrait(result.idPhotoUrl, { x: 450, y: frame.top + frame.size / 2, radius: 164 }),
    { input: await sharp(medal).resize(frame.size).png().toBuffer(), left: frame.left, top: frame.top },
    texts,
    await qrCode(result.code),
  ])
}
