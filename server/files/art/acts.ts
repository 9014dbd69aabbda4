/*
 * Composes the people and props of a scene as SVG text, with several variants for each kind of
 * scene. A variant gets the picture's number, which decides who appears and varies details, and
 * the mood, which gives the colours. The helpers at the top turn both into a `Look`, and `figure`
 * draws it in a pose. Within a variant the order of the pieces is their depth: what comes later
 * covers what came before. As y grows downwards, 0 is the ground and negative values are above it.
 */
import { nthOf } from '../../core/lists'
import { figure, poses, someone, type Look } from './figures'
import { ball } from './parts'
import type { Mood } from './places'
import {
  audience,
  bigWatch,
  board,
  bunting,
  clipboard,
  confetti,
  crowd,
  inks,
  microphone,
  podium,
  shadow,
  standingHoop,
  tent,
} from './props'
import { cone, house, megaphone } from './signs'
import { cup } from './things'

/** What people do in each kind of scene, around 0,0: the middle of the ground. What matters keeps within 330 to both sides. */
type Acts = readonly ((n: number, mood: Mood) => string)[]

/**
 * The home side has white trim, a guest the away colour with deep trim. Callers give opponents
 * different numbers, because the same number would give both the same skin, hair and head.
 */
const player = (n: number, { home, away, deep }: Mood, guest = false): Look =>
  someone(n, guest ? { top: away, trim: deep, legs: away } : { top: home, trim: '#FFFFFF', legs: home })

/**
 * The factor 5 keeps children apart: picture 3 uses the seeds 15 to 17 for `at` 0 to 2, and
 * picture 4 begins at 20. An odd `at` wears the away colour. The flag only changes proportions;
 * how small a child is comes from the scale that the scene gives to `figure`.
 */
const child = (n: number, mood: Mood, at = 0): Look => ({
  ...someone(n * 5 + at, { top: at % 2 ? mood.away : mood.home, trim: mood.deep, legs: mood.deep }),
  child: true,
})

/**
 * Adding 40 keeps the coach from looking like the player of the same number. Odd numbers wear a
 * cap. For even ones the key `head` is left out altogether, since an undefined `head` would
 * overwrite the one that `someone` picked.
 */
const coach = (n: number, { deep, home }: Mood): Look =>
  someone(n + 40, { top: deep, trim: home, legs: deep, dress: 'tracksuit', ...(n % 2 ? { head: 'cap' as const } : {}) })

/**
 * `at` tells the grown-ups of one scene apart: it picks the top and, by odd or even, the legs.
 * With `at` 3 the seed equals that of `at` 0 in the next picture, so 2 and 3 gives 9, as does 3
 * and 0.
 */
const grownUp = (n: number, mood: Mood, at: number): Look =>
  someone(n * 3 + at, {
    top: nthOf([mood.home, mood.away, '#FFFFFF', mood.near], at),
    trim: '#FFFFFF',
    legs: at % 2 ? '#39415A' : mood.deep,
    dress: 'casual',
  })

/**
 * The hoop comes first, so that players pass in front of it, and the one with the ball comes last,
 * over the opponent. Hoops may stand beyond 330: a picture of 720 by 1280 shows about 340 to each
 * side, so one at 372 is centred outside it, while the players stay in view.
 */
export const duel: Acts = [
  (n, mood) => `
    ${standingHoop(372, 1, mood.deep)}
    ${figure(150, 6, 1.2, poses.guard, player(n + 1, mood, true), -1)}
    ${figure(-160, 10, 1.2, poses.dribble, player(n, mood))}`,
  (n, mood) => `
    ${standingHoop(-420, 0.95, mood.deep)}
    ${figure(-120, 0, 1.06, poses.block, player(n + 1, mood, true))}
    ${figure(110, 0, 1.06, poses.shoot, player(n, mood), -1)}`,
  (n, mood) => `
    ${standingHoop(128, 1.1, mood.deep, 392)}
    ${figure(-236, 4, 1.08, poses.run, player(n + 1, mood, true))}
    ${figure(8, 0, 1.08, poses.layup, player(n, mood))}`,
  (n, mood) => `
    ${standingHoop(-450, 0.95, mood.deep)}
    ${figure(-300, -12, 0.98, poses.point, player(n + 2, mood))}
    ${figure(-90, 6, 1.16, poses.guard, player(n + 1, mood, true))}
    ${figure(190, 10, 1.16, poses.dribble, player(n, mood), -1)}`,
]

/**
 * Age shows in the scale: coaches stand at 1.1 to 1.16, children at 0.74 to 0.86. Figures right of
 * the others are mostly flipped with -1, so that they look back into the group.
 */
export const youth: Acts = [
  (n, mood) => `
    ${figure(-220, 4, 1.16, poses.point, coach(n, mood))}
    ${figure(20, 4, 0.8, poses.hold, child(n, mood), -1)}
    ${figure(156, -2, 0.74, poses.clap, child(n, mood, 1), -1)}
    ${figure(286, 4, 0.8, poses.cheer, child(n, mood, 2), -1)}`,
  (n, mood) => `
    ${standingHoop(226, 0.86, mood.deep, 330)}
    ${figure(-256, 2, 1.12, poses.clap, coach(n, mood))}
    ${figure(-100, 2, 0.74, poses.cheer, child(n, mood, 1))}
    ${figure(92, 0, 0.82, poses.shoot, child(n, mood))}`,
  (n, mood) => `
    ${cone(-330, 20, 0.42, mood.home)}
    ${cone(330, 20, 0.42, mood.home)}
    ${figure(236, -6, 1.1, poses.read, coach(n, mood), -1, clipboard)}
    ${figure(-220, 8, 0.86, poses.dribble, child(n, mood))}
    ${figure(10, 12, 0.86, poses.dribble, child(n, mood, 1))}`,
  (n, mood) => `
    ${confetti(n, [mood.home, mood.away, '#fff'])}
    ${figure(96, -4, 1.1, poses.cheer, coach(n, mood), -1)}
    ${figure(-256, 4, 0.78, poses.cheer, child(n, mood))}
    ${figure(-90, 8, 0.84, poses.hold, child(n, mood, 1))}
    ${figure(262, 6, 0.8, poses.clap, child(n, mood, 2), -1)}`,
]

/**
 * In the first variant the last cone follows the child in the text, so it stands in front and the
 * child dribbles between cones. The strip in the second has marks 60 apart, from -130 to 290; its
 * child leaps over it, so the strip must come first. The third shows no people.
 */
export const tests: Acts = [
  (n, mood) => `
    ${bigWatch(-190, -386, 0.86, mood)}
    ${cone(-320, 0, 0.56, mood.home)}
    ${cone(-60, -8, 0.56, mood.home)}
    ${cone(330, 0, 0.56, mood.home)}
    ${figure(100, 14, 1.02, poses.dribble, child(n, mood, 1))}
    ${cone(-190, 34, 0.7, mood.home)}`,
  (n, mood) => `
    <path d="M-170 22H350" stroke="#fff" stroke-width="22" stroke-linecap="round"/><path d="M-130 14V30M-70 14V30M-10 14V30M50 14V30M110 14V30M170 14V30M230 14V30M290 14V30" stroke="${mood.deep}" stroke-width="5"/>
    ${figure(-256, 0, 1.12, poses.read, coach(n, mood), 1, clipboard)}
    ${figure(50, -14, 1, poses.leap, child(n, mood))}`,
  (n, mood) => `
    ${shadow(0, 190)}
    ${bigWatch(0, -226, 1.5, mood)}
    ${cone(-250, 12, 0.92, mood.home)}
    ${cone(250, 12, 0.92, mood.home)}
    ${cone(-380, -10, 0.6, mood.home)}
    ${cone(380, -10, 0.6, mood.home)}
    ${ball(150, -22, 54, n * 20)}`,
  (n, mood) => `
    ${standingHoop(256, 0.92, mood.deep, 360)}
    ${bigWatch(-70, -420, 0.5, mood)}
    ${figure(-236, 2, 1.12, poses.read, coach(n, mood), 1, clipboard)}
    ${figure(76, 2, 0.94, poses.shoot, child(n, mood))}
    ${cone(-90, 18, 0.4, mood.home)}`,
]

/**
 * The board comes first, so that the coach, ball and cones can overlap its edge. The number goes
 * to the board and the ball too, so pictures that share a variant still differ.
 */
export const courses: Acts = [
  (n, mood) => `
    ${board(60, -300, 1.06, n, mood)}
    ${figure(-290, 14, 1.16, poses.point, coach(n, mood))}
    ${ball(296, -30, 46, n * 30)}`,
  (n, mood) => `
    ${board(-40, -300, 1.06, n, mood)}
    ${figure(290, 14, 1.16, poses.hold, coach(n, mood), -1)}`,
  (n, mood) => `
    ${board(0, -320, 1.14, n, mood)}
    ${ball(-286, -34, 48, n * 30)}
    ${cone(300, 14, 0.62, mood.home)}
    ${cone(214, 26, 0.5, mood.home)}`,
]

/**
 * The audience comes last, in front of the coach and board. Its places at 500 and -500 show in
 * wide pictures, where 1400 by 600 reaches 840 to each side. In the second variant the three
 * listeners face left towards the coach, and only the middle one reads from a clipboard. In the
 * third, `dress` must follow the spread to replace the casual clothes.
 */
export const trainings: Acts = [
  (n, mood) => `
    ${board(70, -330, 0.84, n, mood)}
    ${figure(-220, -14, 1.06, poses.point, coach(n, mood))}
    ${audience(n, mood, [-300, -100, 100, 300, 500, -500])}`,
  (n, mood) => `
    ${figure(-256, 6, 1.14, poses.hold, coach(n, mood))}
    ${[-30, 116, 262].map((x, at) => figure(x, at % 2 ? -8 : 4, 1.08, at === 1 ? poses.read : poses.stand, grownUp(n, mood, at), -1, at === 1 ? clipboard : '')).join('')}`,
  (n, mood) => `
    ${figure(272, -6, 1.08, poses.clap, coach(n, mood), -1)}
    ${figure(-190, 6, 1.1, poses.dribble, { ...grownUp(n, mood, 0), dress: 'tracksuit' })}
    ${figure(90, 8, 1.1, poses.guard, { ...grownUp(n, mood, 1), dress: 'tracksuit' }, -1)}`,
]

/**
 * The bunting comes first and so hangs behind everything else. Grown-ups in one variant need
 * different values of `at`, or they would be the same person in the same clothes.
 */
export const activities: Acts = [
  (n, mood) => `
    ${bunting(mood)}
    ${tent(250, mood)}
    ${figure(-210, 4, 1.14, poses.clap, grownUp(n, mood, 0))}
    ${figure(-20, 8, 0.8, poses.hold, child(n, mood, 1), -1)}
    ${figure(110, 12, 0.74, poses.cheer, child(n, mood), -1)}`,
  (n, mood) => `
    ${bunting(mood)}
    ${standingHoop(-330, 0.9, mood.deep, 350)}
    ${figure(-110, 2, 1.02, poses.shoot, grownUp(n, mood, 3), -1)}
    ${figure(120, 2, 1.1, poses.cheer, grownUp(n, mood, 1), -1)}
    ${figure(272, 4, 0.8, poses.clap, child(n, mood), -1)}`,
  (n, mood) => `
    ${bunting(mood)}
    ${figure(-220, 6, 1.08, poses.run, grownUp(n, mood, 1))}
    ${figure(20, 10, 0.9, poses.dribble, child(n, mood))}
    ${figure(262, 0, 1.12, poses.cheer, grownUp(n, mood, 2), -1)}`,
]

/**
 * Cup, megaphone and house are placed and sized by a group around them. The colours set after
 * `inks(mood)` replace those of the mood, so the cup keeps its gold in every light. The microphone
 * is handed to `figure`, which draws it beneath the near hand.
 */
export const news: Acts = [
  (n, mood) => `
    ${figure(-140, 6, 1.22, poses.point, grownUp(n, mood, 3), 1, microphone)}
    ${figure(150, 6, 1.22, poses.hold, player(n, mood), -1)}`,
  (n, mood) => `
    ${confetti(n, [mood.home, mood.floor, mood.away, '#fff'])}
    ${shadow(0, 340, 4)}
    ${podium(mood)}
    <g transform="translate(0 -320) scale(1.08)">${cup({ ...inks(mood), accent: '#F2B53A' })}</g>`,
  (n, mood) => `
    ${shadow(0, 250)}
    <g transform="translate(-10 -268) scale(1.5)">${megaphone({ ...inks(mood), main: mood.home })}</g>${ball(250, -44, 56, n * 25)}`,
  (n, mood) => `
    ${shadow(0, 330)}
    <g transform="translate(0 -222) scale(1.52)">${house({ ...inks(mood), soft: '#ffffffcc' })}</g>
    ${figure(-290, 10, 0.82, poses.hold, child(n, mood))}
    ${figure(296, 10, 0.82, poses.cheer, child(n, mood, 1), -1)}`,
]

/**
 * The crowd is drawn last, in front of the game. The players therefore stand 34 to 40 above the
 * ground line and at scales below 1, as if further back. In the second variant the cup hangs at
 * -478, clear of the middle player's raised hands, which get no higher than about -427.
 */
export const reviews: Acts = [
  (n, mood) => `
    ${standingHoop(150, 0.72, mood.deep, 330)}
    ${confetti(n, [mood.home, mood.away, '#fff'])}
    ${figure(20, -34, 0.86, poses.layup, player(n, mood))}
    ${figure(-170, -34, 0.86, poses.run, player(n + 1, mood, true))}
    ${crowd(n, mood)}`,
  (n, mood) => `
    ${confetti(n, [mood.home, mood.away, '#fff'])}
    ${figure(-160, -40, 0.9, poses.cheer, player(n, mood))}
    ${figure(160, -40, 0.9, poses.cheer, player(n + 2, mood), -1)}
    ${figure(-8, -36, 0.94, poses.cheer, player(n + 1, mood))}
    <g transform="translate(0 -478) scale(.46)">${cup({ ...inks(mood), accent: '#F2B53A' })}</g>${crowd(n, mood)}`,
  (n, mood) => `
    ${figure(-130, -38, 0.96, poses.dribble, player(n, mood))}
    ${figure(120, -38, 0.96, poses.guard, player(n + 1, mood, true), -1)}
    ${crowd(n, mood)}`,
]

/**
 * No people here, only a hoop and a ball. The shadow and its ball share the same x and have to be
 * moved together, with the shadow first so that the ball covers it.
 */
export const venues: Acts = [
  (n, mood) => `${standingHoop(-62, 1.24, mood.deep, 350)}
    ${shadow(180, 50, 40)}
    ${ball(180, 0, 48, n * 40)}`,
  (n, mood) => `${standingHoop(-190, 1.16, mood.deep, 360)}
    ${shadow(150, 50, 40)}
    ${ball(150, 0, 48, n * 40)}
    ${cone(250, 30, 0.5, mood.home)}`,
  (n, mood) => `${standingHoop(70, 1.2, mood.deep, 360)}
    ${shadow(-160, 50, 40)}
    ${ball(-160, 0, 48, n * 40)}`,
  (n, mood) => `${standingHoop(-56, 1.12, mood.deep, 370)}
    ${shadow(-220, 46, 40)}
    ${ball(-220, 4, 44, n * 40)}`,
]
