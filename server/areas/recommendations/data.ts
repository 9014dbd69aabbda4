import { personFor } from '../../world/people'
import { signups } from '../../world/signups'

/** The posters that have been drawn, by account and event. */
export const posters = new Map<string, string>()

/**
 * The site's office has brought in most players of one test, and some of each other test that it holds; the
 * organisation's director a few at other sites.
 */
export function addSamples() {
  const { registerUserId, merchNo } = personFor('13800000004')
  const director = personFor('13800000005')
  for (const [number, signup] of signups.entries()) {
    const { goods, account } = signup
    if (goods.category !== '0' || account) continue
    if (goods.merchNo !== merchNo) {
      if (number % 40 === 0) signup.referrerUserId = director.registerUserId
    } else if (goods.id === '5101' ? number % 8 : number % 5 === 0) signup.referrerUserId = registerUserId
  }
}
