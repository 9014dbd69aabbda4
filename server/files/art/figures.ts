/*
 * Draws a person as SVG text from a pose and a look. The pose gives the hip, the lean of the back
 * and the points that hands and feet aim for; `figure` derives shoulders and leg joints from
 * these, `reach` finds elbows and knees, and `piece` outlines each part of a limb. `someone` fills
 * in a look from a number, so scenes need to give only the clothes. Nothing is measured from the
 * finished drawing, so lengths that belong together are repeated as numbers and must be changed
 * together.
 */
import { nthOf } from '../../core/lists'
import { ball, dice } from './parts'

/**
 * As in SVG, y grows downwards, so a point above the ground has a negative y.
 */
type Point = readonly [x: number, y: number]

/** Someone turned to the right, some 400 high, between feet at 0,0. Hands and feet come near side first. */
export interface Pose {
  hip: Point
  /** Degrees that the back leans forward. */
  lean: number
  /**
   * Points to aim for, not where hands surely end: an arm reaches 127 at most, and stops short on
   * the way to a point further off.
   */
  hands: readonly [Point, Point]
  feet: readonly [Point, Point]
  /**
   * Set apart from the hands, so a pose whose hands are moved needs its ball moved too.
   */
  ball?: Point
}

/**
 * `satisfies` checks each entry but keeps the names as keys, so a misspelt pose fails to compile.
 */
export const poses = {
  stand: {
    hip: [0, -192],
    lean: 1,
    hands: [
      [26, -186],
      [-22, -188],
    ],
    feet: [
      [18, 0],
      [-16, 0],
    ],
  },
  hold: {
    hip: [0, -192],
    lean: 1,
    hands: [
      [44, -222],
      [30, -230],
    ],
    feet: [
      [18, 0],
      [-16, 0],
    ],
    ball: [58, -240],
  },
  clap: {
    hip: [0, -192],
    lean: 3,
    hands: [
      [76, -288],
      [70, -276],
    ],
    feet: [
      [20, 0],
      [-18, 0],
    ],
  },
  point: {
    hip: [0, -191],
    lean: 3,
    hands: [
      [150, -340],
      [-16, -196],
    ],
    feet: [
      [24, 0],
      [-20, 0],
    ],
  },
  cheer: {
    hip: [0, -191],
    lean: -2,
    hands: [
      [88, -416],
      [-74, -410],
    ],
    feet: [
      [24, 0],
      [-24, 0],
    ],
  },
  read: {
    hip: [0, -192],
    lean: 2,
    hands: [
      [62, -242],
      [56, -232],
    ],
    feet: [
      [18, 0],
      [-18, 0],
    ],
  },
  dribble: {
    hip: [-10, -152],
    lean: 25,
    hands: [
      [96, -172],
      [118, -238],
    ],
    feet: [
      [64, 0],
      [-78, 0],
    ],
    ball: [108, -104],
  },
  guard: {
    hip: [-14, -150],
    lean: 14,
    hands: [
      [112, -206],
      [104, -352],
    ],
    feet: [
      [58, 0],
      [-66, 0],
    ],
  },
  run: {
    hip: [0, -176],
    lean: 14,
    hands: [
      [78, -256],
      [-50, -216],
    ],
    feet: [
      [72, -6],
      [-92, -58],
    ],
  },
  shoot: {
    hip: [0, -248],
    lean: -2,
    hands: [
      [58, -470],
      [36, -456],
    ],
    feet: [
      [10, -62],
      [-22, -56],
    ],
    ball: [56, -502],
  },
  block: {
    hip: [0, -230],
    lean: 6,
    hands: [
      [90, -458],
      [-54, -286],
    ],
    feet: [
      [30, -46],
      [-44, -56],
    ],
  },
  layup: {
    hip: [0, -240],
    lean: 8,
    hands: [
      [96, -464],
      [84, -330],
    ],
    feet: [
      [46, -118],
      [-56, -62],
    ],
    ball: [108, -494],
  },
  leap: {
    hip: [0, -196],
    lean: 20,
    hands: [
      [140, -330],
      [126, -350],
    ],
    feet: [
      [112, -104],
      [92, -92],
    ],
  },
} satisfies Record<string, Pose>

export interface Look {
  /**
   * Skin, top and legs must be written with six hex digits, because `shaded` cuts out two at a
   * time. A short '#fff' would leave nothing for the last pair and put NaN into the colour.
   */
  skin: string
  hair: string
  head: 'short' | 'tail' | 'bun' | 'curls' | 'cap' | 'bob'
  top: string
  /**
   * Colours the stripe, the shoes and a cap. It is never shaded, so a short hex colour works here.
   */
  trim: string
  legs: string
  /** How far the cloth reaches: a player's vest and shorts, or a coach's tracksuit. */
  dress: 'player' | 'tracksuit' | 'casual'
  /**
   * Makes the head 1.34 times as big and a carried ball 33 instead of 29 in radius. The body's
   * size is left to the scale.
   */
  child?: boolean
}

const skins = ['#F3CDB0', '#E9B796', '#D79F78', '#B97F5A'] as const
const hairs = ['#2B2320', '#3B2A22', '#17171B', '#5B3D2B'] as const
/**
 * 'short' stands twice and so has two chances in six. 'cap' is missing, so it appears only when
 * the clothes ask for it. The lengths of these three lists are repeated as factors in `someone`.
 */
const heads = ['short', 'tail', 'curls', 'short', 'bun', 'bob'] as const

/** Someone in these clothes; who it is follows from the number. */
export function someone(n: number, clothes: Pick<Look, 'top' | 'trim' | 'legs'> & Partial<Look>): Look {
  // The rolls are taken in a fixed order, skin, hair, head, so a new one in between would change
  // the later picks for existing numbers. The clothes are spread last and win over what was
  // rolled.
  const roll = dice(n * 13 + 5)
  return {
    skin: nthOf(skins, Math.floor(roll() * 4)),
    hair: nthOf(hairs, Math.floor(roll() * 4)),
    head: nthOf(heads, Math.floor(roll() * 6)),
    dress: 'player',
    ...clothes,
  }
}

/** What lies on the far side is a little darker. */
const shaded = (colour: string) =>
  `#${[1, 3, 5]
    .map((at) =>
      Math.round(parseInt(colour.slice(at, at + 2), 16) * 0.84)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`

/**
 * Rounds to one decimal, which keeps the path text short.
 */
const num = (value: number) => String(Math.round(value * 10) / 10)
const between = ([ax, ay]: Point, [bx, by]: Point, part: number): Point => [
  ax + (bx - ax) * part,
  ay + (by - ay) * part,
]

/** A limb's piece, round at its ends, of the radius that each end has. */
function piece([ax, ay]: Point, from: number, [bx, by]: Point, to: number, colour: string) {
  // Two equal points would give 0 and a division by it; with 1 the sideways direction becomes 0
  // and no NaN gets into the path.
  const length = Math.hypot(bx - ax, by - ay) || 1
  // The direction square to the piece. For one that runs down from 0,0 to 0,10 it points left, so
  // the outline goes down the left side, round the end, up the right side and round the start. The
  // arcs' sweep flag relies on this: with the direction reversed they would curve inwards.
  const nx = (ay - by) / length
  const ny = (bx - ax) / length
  const at = (x: number, y: number, radius: number) => `${num(x + nx * radius)} ${num(y + ny * radius)}`
  const start = at(ax, ay, from)
  const there = `L${at(bx, by, to)}A${to} ${to} 0 0 0 ${at(bx, by, -to)}`
  const back = `L${at(ax, ay, -from)}A${from} ${from} 0 0 0 ${start}`
  return `<path d="M${start}${there}${back}Z" fill="${colour}"/>`
}

/** Where the joint of a limb lies that begins at `start` and reaches for `end`, and how far it gets. */
function reach(start: Point, end: Point, upper: number, lower: number, side: 1 | -1): [joint: Point, end: Point] {
  const dx = end[0] - start[0]
  const dy = end[1] - start[1]
  const wanted = Math.hypot(dx, dy) || 1
  // Stopping 1 short of the full length keeps a slight bend in a stretched limb.
  const length = Math.min(wanted, upper + lower - 1)
  // The law of cosines gives how far along the line to the end the joint lies. For an arm of 66
  // and 62 that reaches 100, it is 52.6 along and 39.9 off the line.
  const along = (upper * upper - lower * lower + length * length) / (2 * length)
  // An end too close for the two lengths would make the root's argument negative; the joint then
  // stays on the line instead of becoming NaN. `side` chooses to which side it bends: for a limb
  // that hangs down, 1 is backwards and -1 forwards.
  const off = side * Math.sqrt(Math.max(0, upper * upper - along * along))
  // Divided by the wanted distance, not the capped one, so that this is a true unit direction and
  // a limb cut short still points at its goal.
  const ux = dx / wanted
  const uy = dy / wanted
  return [
    [start[0] + ux * along - uy * off, start[1] + uy * along + ux * off],
    [start[0] + ux * length, start[1] + uy * length],
  ]
}

/**
 * Drawn around the head's centre, in the same measure as the face in `figure`. Each value of
 * `head` in `Look` needs its path here.
 */
const hairstyles = {
  short: 'M-28 2C-34-36 6-46 25-24 28-17 22-12 14-13-2-14-10-10-13 0-16 10-26 12-28 2Z',
  tail: 'M-28 2C-34-38 6-46 25-24 28-17 22-12 14-13-2-14-10-10-13 0-16 10-26 12-28 2ZM-24-20C-58-30-66 8-48 34-48 12-40-4-24 0Z',
  bun: 'M-28 2C-34-38 6-46 25-24 28-17 22-12 14-13-2-14-10-10-13 0-16 10-26 12-28 2ZM-30-18A14 14 0 1 1-12-34Z',
  curls:
    'M-26 8C-40 4-42-14-32-20-34-36-16-44-6-38 4-48 22-42 24-30 34-26 30-12 18-12 4-14-8-10-12 0-14 10-20 12-26 8Z',
  cap: 'M-28-4C-32-40 24-42 27-12L48-8C50-2 44 1 36 0L-26 0Z',
  bob: 'M-28 26C-40-34 4-48 25-24 28-17 22-12 14-13-2-14-8-10-9 2L-10 26C-14 34-26 34-28 26Z',
} as const

/**
 * The origin is the ankle, and the sole ends 14 below it. `leg` raises the ankle by the same 14,
 * so a foot at 0 stands on the ground.
 */
const shoe = ([x, y]: Point, turn: number, colour: string) => `
  <g transform="translate(${num(x)} ${num(y)}) rotate(${turn})">
    <path d="M-14-18H10C14-8 34-6 38 4V8H-15Z" fill="${colour}"/><path d="M-16 5H39V9A5 5 0 0 1 34 14H-11A5 5 0 0 1-16 9Z" fill="#fff"/>
  </g>`

/** A person in a pose, feet at x,y. `flip` -1 turns them to the left; what they hold is drawn in the pose's measure. */
export function figure(
  x: number,
  y: number,
  scale: number,
  pose: Pose,
  look: Look,
  flip: 1 | -1 = 1,
  held = '',
): string {
  const { skin, hair, head, top, trim, legs, dress, child } = look
  const { hip, lean, hands, feet } = pose
  const tilt = (lean * Math.PI) / 180
  const ux = Math.sin(tilt)
  const uy = -Math.cos(tilt)
  // A point so far up the back from the hip, and so far to the front of it. Without any lean, 116
  // and 16 give 16 right of the hip and 116 above it. Trunk, neck, head and joints all use this,
  // so they tilt together.
  const up = (length: number, aside = 0): Point => [
    hip[0] + ux * length - uy * aside,
    hip[1] + uy * length + ux * aside,
  ]
  const long = dress !== 'player'

  // 1 is the far side, which is darkened; 0 is the near one.
  const tint = (colour: string, at: 0 | 1) => (at ? shaded(colour) : colour)

  const arm = (at: 0 | 1) => {
    const shoulder = up(116, at ? -22 : 16)
    const raised = hands[at][1] < shoulder[1]
    // The elbow bends the other way when the hand is above the shoulder or more than 20 behind it.
    const [elbow, hand] = reach(shoulder, hands[at], 66, 62, raised ? -1 : hands[at][0] < shoulder[0] - 20 ? -1 : 1)
    const sleeve = tint(dress === 'tracksuit' ? top : skin, at)
    // A faint copy moved by 5 and 4 sets the near sleeve off from a top of the same colour.
    // Players have bare arms and go without.
    const shadow =
      at || dress === 'player'
        ? ''
        : piece([shoulder[0] - 5, shoulder[1] + 4], 17, [elbow[0] - 5, elbow[1] + 4], 14, '#00000024')
    return `
      ${shadow}${piece(shoulder, 15, elbow, 11, sleeve)}${piece(elbow, 11, hand, 8, sleeve)}
      ${dress === 'casual' ? piece(shoulder, 18, between(shoulder, elbow, 0.72), 16, tint(top, at)) : ''}
      <circle cx="${num(hand[0])}" cy="${num(hand[1])}" r="11" fill="${tint(skin, at)}"/>`
  }
  const leg = (at: 0 | 1) => {
    const joint = up(0, at ? -11 : 9)
    // Always -1, so that knees bend forwards.
    const [knee, ankle] = reach(joint, [feet[at][0], feet[at][1] - 14], 92, 88, -1)
    // A foot more than 30 off the ground is tipped toe down. In `run` that holds for the far foot
    // at -58, but not for the near one at -6.
    const inAir = feet[at][1] < -30
    const cloth = tint(long ? legs : skin, at)
    return `
      ${piece(joint, 22, knee, 15, cloth)}${piece(knee, 15, ankle, long ? 12 : 9, cloth)}
      ${long ? '' : piece(between(knee, ankle, 0.55), 12, ankle, 10, '#fff')}
      ${long ? '' : piece(joint, 27, between(joint, knee, 0.74), 25, tint(legs, at))}
      ${shoe([ankle[0], ankle[1]], inAir ? 38 : 0, trim)}`
  }

  const corner = (length: number, aside: number) => up(length, aside).map(num).join(' ')
  const [headX, headY] = up(166, 5)
  // The bigger head is also raised, by 0.34 times 22 or about 7.5, so that it doesn't sink into
  // the shoulders.
  const big = child ? 1.34 : 1
  const carried = pose.ball ? ball(pose.ball[0], pose.ball[1], child ? 33 : 29, lean * 7) : ''

  // The order is the depth: far arm, legs, trunk and head, then what is held and the ball, and the
  // near arm last, so that its hand lies over them. Turning left is a mirrored x scale, which
  // takes the held thing and the ball along.
  return `
    <g transform="translate(${num(x)} ${num(y)}) scale(${scale * flip} ${scale})">
      <ellipse cx="0" cy="11" rx="84" ry="11" fill="#000" opacity=".16"/>
      ${arm(1)}${leg(1)}${leg(0)}
      ${piece(up(112), 12, up(150, 3), 12, skin)}
      <path d="M${corner(112, 22)}L${corner(70, 24)}L${corner(2, 17)}L${corner(2, -17)}L${corner(70, -25)}L${corner(112, -24)}Z" fill="${top}" stroke="${top}" stroke-width="24" stroke-linejoin="round"/>
      <path d="M${corner(74, -33)}L${corner(0, -25)}" stroke="${trim}" stroke-width="8" stroke-linecap="round"/>
      <path d="M${corner(124, 15)}L${corner(102, 4)}L${corner(124, -12)}Z" fill="${skin}" stroke="${skin}" stroke-width="5" stroke-linejoin="round"/>
      <g transform="translate(${num(headX)} ${num(headY - (big - 1) * 22)}) rotate(${lean / 2}) scale(${big})">
        <path d="M-25-4C-25-36 25-36 25-6L27 4 24 8C23 22 14 31 2 31-14 31-25 18-25-4Z" fill="${skin}"/>
        <path d="${hairstyles[head]}" fill="${head === 'cap' ? trim : hair}"/><circle cx="-8" cy="4" r="6" fill="${skin}"/>
      </g>
      ${held}${carried}${arm(0)}
    </g>`
}
