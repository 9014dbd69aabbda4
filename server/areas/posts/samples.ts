/*
 * Fills the community with posts, comments, likes, follows and messages whose content follows from
 * running numbers instead of chance, while their times count back from now. addSamples is the
 * entry: it registers the members, links the followers, builds the stream through addPost and
 * addComment, and then adds the waiting, rejected and draft cases. The form makers work from two
 * numbers: n for the post, and nth for its place among posts of the same style. The counters in
 * made are shared module state, so the order of addPost calls decides which text a post gets.
 */
import type { AuditStatus } from '@/records/audit'
import type { CreateStyle, PostForm } from '@/records/community'
import { MINUTE } from '../../../src/common/lib/time'
import { nthOf } from '../../core/lists'
import { hoursAgo, later, momentOf, timeText } from '../../world/calendar'
import { follow } from '../../world/follows'
import { leaveMessage } from '../../world/messages'
import { people, personFor, type Person } from '../../world/people'
import { samplePortrait } from '../../world/portraits'
import { commentApplications, pageOf, postApplications, replyApplications, saveDraft } from '../../world/posts'
import type { KeptPost } from '../../world/posts'
import { person } from '../../world/sample-people'
import * as texts from './texts'

const known = (number: number) => personFor(String(13_800_000_000 + number))
const mother = known(2)
const coach = known(3)
const player = known(8)
const club = known(9)
const muted = known(10)
const longName = known(11)

// The last one has neither a name nor a picture in the community.
const members = [...texts.nicknames, ''].map((userNickName, at) =>
  person({
    registerUserId: String(860_001 + at),
    phoneNumber: String(13_760_000_001 + at),
    nickname: userNickName || '球友0026',
    provinceName: nthOf(texts.provinces, at),
    registerUserIdentityType: /教练|指导/.test(userNickName) ? '2' : at % 5 === 4 ? '4' : '',
    community: {
      userNickName,
      userHeadImg: userNickName && samplePortrait(at, /妈|糖|鹿|May/.test(userNickName) ? '0' : '1'),
      userBackgroundImg: at % 2 ? '' : `/files/sample/banner/${at}.jpg`,
    },
  }),
)
/**
 * The order matters: mother and coach come first, so that slice(2) in addSamples leaves them out
 * of the ordinary authors. muted is absent, and so neither follows, likes, collects nor comments
 * here.
 */
const everyone = [mother, coach, player, club, longName, ...members]

/**
 * With n = 6, {n} becomes 3 + 2 = 5 and {N} becomes 12 + 42 % 40 = 14. A string pattern replaces
 * just the first match, so a second {n} in the same text would stay.
 */
const filled = (text: string, n: number) =>
  text
    .replace('{n}', String(3 + (n % 4)))
    .replace('{N}', String(12 + ((n * 7) % 40)))
    .replace('{city}', nthOf(texts.cities, n))

const scenes = [
  ['still', 1280, 720],
  ['court', 1200, 800],
  ['reel', 720, 1280],
] as const

type Scene = readonly [kind: string, width: number, height: number]

const picture = (n: number, [kind, width, height]: Scene = nthOf(scenes, n)) => ({
  url: `/files/sample/${kind}/${n % 24}.jpg`,
  width,
  height,
})

/**
 * No pictures give an empty string, not '[]'.
 */
const pictures = (count: number, n: number) =>
  count ? JSON.stringify(Array.from({ length: count }, (_, at) => picture(n + at))) : ''

function article(n: number, nth: number): Partial<PostForm> {
  const [title, opening, ...sections] = nthOf(texts.articles, nth)
  const body = sections.map(([heading, text]) => `<p><strong>${heading}</strong></p><p>${text}</p>`)
  // Goes in after the first section; with no sections at all, it becomes the whole body after the
  // opening.
  body.splice(1, 0, `<p><img src="${picture(n, scenes[0]).url}"></p>`)
  // The title's {n} gets its numeral or word before filled runs, so filled finds one only where
  // the title holds a second. The two lists picked by nth belong together: layout 1 falls on
  // entries with a single picture.
  return {
    subTitle: filled(title.replace('{n}', nthOf(['3', '三', '几'], nth)), nth),
    content: `<p>${opening}</p>${body.join('')}`,
    thumbnail: pictures(nthOf([1, 3, 1, 2, 1, 0], nth), n),
    articleLayout: nthOf([1, 0, 0, 0, 1, 0], nth),
  }
}

function video(n: number, nth: number): Partial<PostForm> {
  // nth 1, 4 and 7 give upright videos, and the cover takes the same size as the video. nth 3 has
  // no cover, and nth 4 is both upright and in layout 1.
  const [videoWidth, videoHeight] = nth % 3 === 1 ? [720, 1280] : [1280, 720]
  return {
    subTitle: filled(nthOf(texts.videoTitles, nth), nth),
    thumbnail: nth % 4 === 3 ? '' : JSON.stringify([picture(n, ['film', videoWidth, videoHeight])]),
    articleLayout: Number(nth % 5 === 4),
    videoUrl: `/files/sample/video/${n % 24}.mp4`,
    videoWidth,
    videoHeight,
    videoTime: 30,
  }
}

const idea = (n: number, nth: number): Partial<PostForm> => ({
  subTitle: filled(nthOf(texts.ideas, nth), n),
  thumbnail: pictures(nthOf([3, 1, 0, 4, 2, 9, 1, 6], nth), n),
})

const makers = { 1: idea, 2: article, 3: video }
const made = { 1: 0, 2: 0, 3: 0 }

/**
 * The maker's fields are spread last so that they replace the blanks. The counter goes up with
 * each call, which gives nth 0, 1, 2 within a style even where n jumps.
 */
const formOf = (createStyle: CreateStyle, n: number): PostForm => ({
  createStyle,
  title: '',
  subTitle: '',
  content: '',
  thumbnail: '',
  articleLayout: 0,
  videoUrl: '',
  videoWidth: '',
  videoHeight: '',
  videoTime: '',
  contentCategory: String(1 + (n % 6)),
  ...makers[createStyle](n, made[createStyle]++),
})

/** Without a state it stays a draft. */
function addPost(author: Person, style: CreateStyle, n: number, daysAgo: number, state?: AuditStatus): KeptPost {
  // The extra four hours leave room for addComment: a post with daysAgo 0 is 240 minutes old and
  // approved 145 minutes ago, while comments end 120 minutes ago. Without them that span would be
  // negative.
  const post = saveDraft(author, formOf(style, n), '', hoursAgo(daysAgo * 24 + 4))
  const note = state === '3' ? nthOf(texts.rejections, n) : ''
  // State '0' passes too, since a non-empty string is truthy.
  if (state)
    post.application = postApplications.sample({
      applicant: author,
      form: post,
      id: post.id,
      state,
      at: post.createdTime,
      note,
    })
  return post
}

/** `part` is how much of the time had passed, of that from the post's approval until two hours ago. */
function addComment(post: KeptPost, n: number, part: number, state: AuditStatus = '2', replyState?: AuditStatus) {
  const approved = momentOf(post.createdTime) + 95 * MINUTE
  // For a post 240 minutes old, part 0.5 falls halfway between 145 and 120 minutes ago, at 132.5.
  const at = timeText(approved + part * (Date.now() - 120 * MINUTE - approved))
  const others = everyone.filter((member) => member !== post.author)
  const writer = nthOf(others, n * 3)
  const note = (of: AuditStatus) => (of === '3' ? '与内容无关。' : '')
  const comment = commentApplications.sample({
    applicant: writer,
    state,
    at,
    note: note(state),
    form: {
      post,
      text: nthOf(texts.comments, n),
      provinceName: writer.provinceName,
      replies: [],
      read: at < hoursAgo(24),
    },
  })
  // This keeps the newest first as long as callers add comments with a rising part, as addSamples
  // does.
  post.comments.unshift(comment)
  if (!replyState) return
  const form = { comment, text: nthOf(texts.replies, n) }
  // No comment is younger than two hours, so a reply 14 minutes later still lies in the past.
  const reply = { applicant: post.author, form, state: replyState, at: later(at, 14 * MINUTE), note: note(replyState) }
  comment.form.replies.push(replyApplications.sample(reply))
}

/** The posts "1" to "200", the newest first; then those that wait, were rejected or are drafts. */
export function addSamples() {
  people.push(...members)
  everyone.forEach((fan, at) =>
    everyone.forEach((author, place) => {
      // About five in six follow mother and coach; coach, at 1, is one who doesn't follow mother.
      // Other authors get about a quarter: mother, at 0, follows longName at place 4, since 12 % 4
      // is 0.
      const isFan = author === mother || author === coach ? at % 6 !== 1 : (at + place * 3) % 4 === 0
      // For an ordinary author at equals place, and 4 * at always divides by 4, so without the
      // second check they would follow themselves.
      if (isFan && fan !== author) follow(fan, author)
    }),
  )

  const stream = Array.from({ length: 200 }, (_, n) => {
    const author = n % 7 === 0 ? mother : n % 7 === 2 ? coach : nthOf(everyone.slice(2), n * 5)
    // The gaps widen with age: n = 100 lies 35 days back and n = 199 about 129.
    const daysAgo = n * 0.05 + n * n * 0.003
    const post = addPost(author, nthOf(['1', '1', '2', '1', '3', '2', '1', '3', '1', '2'] as const, n), n, daysAgo, '2')
    // Runs from 0 to one below the number of people, and drives views, shares and likes together,
    // so that a much viewed post is also much liked.
    const fame = (n * 37 + 21) % everyone.length
    post.views = 40 + fame * fame * 17 + n
    post.shares = fame >> 1
    everyone.forEach((member, at) => {
      // As at passes through each remainder once, exactly fame people like the post.
      if ((at + n + 23) % everyone.length < fame) post.likes.add(member)
      if ((at * 3 + n) % 13 === 5) post.collectors.set(member, -n)
    })
    // The third post has a discussion long enough to page.
    const comments = n === 2 ? 26 : n < 60 ? (n * 5 + 3) % 6 : n % 2
    // The parts stay strictly between 0 and 1: 26 comments take 1/27 to 26/27. Where n + at leaves
    // 1 when divided by 3, the post's author replies.
    for (let at = 0; at < comments; at++)
      addComment(post, n + at, (at + 1) / (comments + 1), '2', (n + at) % 3 === 1 ? '2' : undefined)
    return post
  })

  // Numbers 200 to 212 carry on from the stream. Each round takes one style and makes a draft, two
  // posts in state '0' and one in state '3', then puts a comment and a reply in state '0' under
  // approved posts.
  for (const [at, style] of (['1', '2', '3'] as const).entries()) {
    addPost(mother, style, 200 + at, at + 1)
    addPost(nthOf([mother, coach, club], at), style, 203 + at, at * 0.02, '0')
    addPost(nthOf(members, at * 8 + 9), style, 206 + at, at * 0.3, '0')
    addPost(nthOf([muted, mother, player], at), style, 209 + at, at * 0.01, '3')
    // 0.95 is later than the regular comments on these posts: there are at most five, and the last
    // of five sits at 5/6.
    addComment(nthOf(stream, 10 + at), 40 + at, 0.95, '0')
    addComment(nthOf(stream, 13 + at), 50 + at, 0.95, '2', '0')
  }
  addPost(muted, '1', 212, 9)
  addComment(nthOf(stream, 20), 60, 0.95, '3')
  addComment(nthOf(stream, 21), 61, 0.95, '2', '3')

  // The age counts from approval, with the same 95 minutes as in addComment: the newest post gives
  // 240 - 95 = 145.
  for (const post of [nthOf(stream, 0), nthOf(stream, 2), nthOf(stream, 7)])
    leaveMessage(post.author, {
      ...pageOf(post),
      title: '社区内容审核通过',
      text: `您发布的“${post.form.subTitle}”已通过审核。`,
      age: Math.round((Date.now() - momentOf(post.createdTime)) / MINUTE) - 95,
      read: true,
    })
}
