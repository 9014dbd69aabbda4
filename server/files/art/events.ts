/*
 * Turns a number into a finished picture for each kind of event, at the size that its place in the
 * app needs. `draw` chooses an act, a place and a mood by the number, paints the place and sets
 * the act on its ground. The other functions fix the scene and size beforehand, or let the number
 * choose the scene as well.
 */
import { nthOf } from '../../core/lists'
import * as acts from './acts'
import type { Drawing } from './parts'
import { arena, hall, moods, park, town, type Place } from './places'

interface Scene {
  /**
   * Any of the lists that the acts module exports, and nothing else.
   */
  acts: (typeof acts)[keyof typeof acts]
  places: readonly Place[]
}

const everywhere = [town, hall, park, arena]
const duel: Scene = { acts: acts.duel, places: everywhere }
const youth: Scene = { acts: acts.youth, places: [hall, park, town, arena] }
const test: Scene = { acts: acts.tests, places: [hall, town, park] }
const course: Scene = { acts: acts.courses, places: [hall, town, park] }
const news: Scene = { acts: acts.news, places: [arena, hall, town, park] }
const review: Scene = { acts: acts.reviews, places: [arena] }
const venue: Scene = { acts: acts.venues, places: [hall, town, park, arena] }
const training: Scene = { acts: acts.trainings, places: [hall, park, town] }
const activity: Scene = { acts: acts.activities, places: [park, town] }

/** The nth picture of a kind. What people do, where, and in which light go round out of step, so that few are alike. */
function draw({ acts, places }: Scene, n: number, width: number, height: number): Drawing {
  // A round is one pass through the acts. It shifts the place, as four acts and four places would
  // otherwise always meet in the same pairs: number 4 takes act 0 again, but place 5, which is the
  // second. Odd rounds are also mirrored.
  const round = Math.floor(n / acts.length)
  const place = nthOf(places, n + round)
  const mood = nthOf(moods, n)
  // The tighter side decides: 1280 by 720 gives 1, while 720 by 1280 gives 1.06 from its width.
  const scale = Math.min(height / 720, width / 680)
  // Wide pictures keep a strip of 128 scaled units below the ground line, so 720 high puts it at
  // 592. Tall ones keep 24 percent, so 1280 high puts it at 973.
  const ground = Math.round(height - (width > height ? 128 * scale : height * 0.24))
  return {
    width,
    height,
    shapes: `
      ${place({ width, height, ground, scale, mood, seed: n })}
      <g transform="translate(${width / 2} ${ground}) scale(${round % 2 ? -scale : scale} ${scale})">${nthOf(acts, n)(n, mood)}</g>`,
  }
}

const each = (scene: Scene) => (n: number) => draw(scene, n, 1280, 720)
/** For wide cards. */
const wide = (scene: Scene) => (n: number) => draw(scene, n, 1400, 600)

/** Several kinds in turn, so that pictures side by side differ. */
const inTurn = (scenes: readonly Scene[], width: number, height: number) => (n: number) =>
  draw(nthOf(scenes, n), n + Math.floor(n / scenes.length), width, height)

/**
 * Stills and reels share this order, so the same number shows the same scene, act and mood in both
 * shapes.
 */
const photos = [duel, youth, venue, activity, review, training]

/**
 * Where kinds take turns, each full turn adds one to the number. With the banner's eight kinds,
 * duel gets 0, 9 and 18 instead of 0, 8 and 16, which would all be its first act.
 */
export const events = {
  activity: wide(activity),
  course: each(course),
  duel: each(duel),
  news: each(news),
  review: each(review),
  test: each(test),
  training: wide(training),
  venue: each(venue),
  youth: each(youth),
  banner: inTurn([duel, youth, activity, news, test, review, training, course], 1404, 680),
  still: inTurn(photos, 1280, 720),
  reel: inTurn(photos, 720, 1280),
}
