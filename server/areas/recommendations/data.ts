import { personFor } from '../../world/people'
import { signups } from '../../world/signups'

/** The posters that have been drawn, by account and event. */
export const posters = new Map<string, string>()

/** The site's office has brought in most players of one test, and some of each other test that it holds. */
export function addSamples() {
  const { registerUserId, merchNo } = personFor('13800000004')
  for (const [number, signup] of signups.entries()) {
    const { goods, account } = signup
    if (goods.merchNo !== merchNo || goods.category !== '0' || account) continue
    if (goods.id === '5101' ? number % 8 : number % 5 === 0) signup.referrerUserId = registerUserId
  }
}
