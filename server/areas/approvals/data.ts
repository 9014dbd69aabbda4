import { momentOf } from '../../world/calendar'
import { MINUTE } from '../../../src/common/lib/time'
import { applications, callFor, nextStep, reviewersOf } from '../../world/applications'
import { leaveMessage } from '../../world/messages'

let left = false

/** Reviewers have been told of one task of each type. Not before the first call: the samples of every area are there by then. */
export function leaveSampleMessages() {
  if (left) return
  left = true
  const waiting = new Map(applications.filter(nextStep).map((each) => [nextStep(each), each]))
  for (const application of waiting.values()) {
    const age = Math.floor((Date.now() - momentOf(application.history.at(-1)!.createdTime)) / MINUTE)
    for (const person of reviewersOf(application))
      leaveMessage(person, { ...callFor(application), age, read: age > 2 * 24 * 60 })
  }
}
