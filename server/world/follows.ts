/*
 * Keeps who follows whom in the community and builds the public record of a person. Each fan has a
 * set of followed authors; the other functions read or change these sets, and fans are found by
 * searching `people`.
 */
import type { Author } from '@/records/community'
import { pick } from '../../src/common/lib/pick'
import { refuse } from '../core/envelope'
import { people, type Person } from './people'

/**
 * Keyed by the person object itself, so a copy of a person follows nobody.
 */
const followed = new WeakMap<Person, Set<Person>>()

export const follows = (fan: Person | undefined, author: Person) => Boolean(fan && followed.get(fan)?.has(author))

/**
 * A `Set` keeps the first insertion, so following someone twice doesn't move them to the front of
 * `followedBy`; unfollowing first does.
 */
export function follow(fan: Person, author: Person) {
  if (fan === author) refuse('不能关注自己')
  followed.set(fan, (followed.get(fan) ?? new Set<Person>()).add(author))
}

export const unfollow = (fan: Person, author: Person) => void followed.get(fan)?.delete(author)

/** The latest first. */
export const followedBy = (fan: Person) =>
  [...(followed.get(fan) ?? [])].filter((author) => people.includes(author)).reverse()

export const fansOf = (author: Person) => people.filter((fan) => follows(fan, author))

export const personByAccount = (conAccNo: unknown) =>
  people.find(({ community }) => community.conAccNo === conAccNo) ?? refuse('该账号不存在')

/** A member's identities as the community's tags: who plays 3x3 is a player there. */
const identityTagOf = ({ registerUserIdentityType }: Person) => registerUserIdentityType.replace('4', '1')

/** What anyone may see of a person in the community. */
export function authorRecord(author: Person, reader?: Person): Author {
  return {
    ...pick(author.community, 'id', 'conAccNo', 'userNickName', 'userHeadImg', 'userBackgroundImg', 'userType'),
    identityTag: identityTagOf(author),
    mutualStatus: Number(follows(reader, author)),
  }
}
