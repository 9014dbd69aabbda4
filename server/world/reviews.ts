import type { PageName } from '@/pages_A/components/approvals/pages'

/** One step of a decision. */
export interface Step {
  /** Its task type (`applyCate`), under which the office menu lists it. */
  task: string
  /** Any of these permission codes allows it. */
  rights: readonly string[]
  /** The task type whose pending node grants it, where that is not its own. */
  waitsUnder?: string
}

interface Review {
  name: string
  steps: readonly [Step] | readonly [Step, Step]
}

const step = (task: string, ...rights: string[]): Step => ({ task, rights })

const oneStep = (name: string, task: string, right: string): Review => ({ name, steps: [step(task, right)] })

/** The committee decides first, operations last. */
const twoSteps = (name: string, stem: string, first: Partial<Step> = {}): Review => ({
  name,
  steps: [
    { ...step(`${stem}:committee`, `${stem}:committeebtn`), ...first },
    step(`${stem}:operation`, `${stem}:operationbtn`),
  ],
})

/** Who decides each kind of application. */
const table = {
  // The page of a site application reads the buttons of both steps from the operation's node.
  site: twoSteps('站点申请', 'koru:apply:merch', { waitsUnder: 'koru:apply:merch:operation' }),
  level: twoSteps('级别追加申请', 'koru:apply:merch:level'),
  coach: oneStep('教练员申请', 'koru:apply:coach', 'koru:apply:coach:audit'),
  recommender: oneStep('推荐方申请', 'koru:apply:chnMerch', 'koru:apply:chnMerch:audit'),
  joining: oneStep('归属站点申请', 'koru:apply:joinMerch', 'koru:apply:joinMerch:audit'),
  test: {
    name: '晋级测试申请',
    steps: [
      step('koru:apply:challengeregion', 'koru:apply:challenge:regioncheck'),
      step('koru:apply:challenge', 'koru:apply:challenge:check'),
    ],
  },
  refund: twoSteps('退款申请', 'koru:apply:refund', {
    rights: ['koru:apply:refund:merch:committeebtn', 'koru:apply:refund:org:committeebtn'],
  }),
  enterprise: oneStep('企业认证申请', 'con:ent:apply', 'koru:apply:enter:audit'),
  post: oneStep('社区内容', 'con:info', 'koru:apply:cont:audit'),
  comment: oneStep('评论', 'con:info:comment', 'koru:apply:con:info:audit'),
  reply: oneStep('回复', 'con:info:comment:reply', 'koru:apply:con:reply:audit'),
  competition: oneStep('3x3赛事申请', 'thth:goods', 'thth:goods:audit'),
  youthGame: twoSteps('青训赛事申请', 'qx:goods'),
} satisfies Record<string, Review>

export type Kind = keyof typeof table

export const reviews: Record<Kind, Review> = table

/** Where the app decides each kind. */
export const reviewPages: Record<Kind, PageName> = {
  site: 'addSite',
  level: 'appendLevel',
  coach: 'addCoach',
  recommender: 'addChannel',
  joining: 'addToSite',
  test: 'addChallenge',
  refund: 'refund',
  enterprise: 'Trade',
  post: 'unitCont',
  comment: 'unitComment',
  reply: 'Reply',
  competition: 'Match',
  youthGame: 'youthGame',
}

export const stepsOf = (kind: Kind): readonly Step[] => reviews[kind].steps

/** "初审" or "终审"; nothing where one step decides. */
export const stepName = (kind: Kind, step: Step) =>
  stepsOf(kind).length < 2 ? '' : step === stepsOf(kind)[0] ? '初审' : '终审'

export const pendingTask = ({ task, waitsUnder }: Step) => waitsUnder ?? task

export const mayTake = ({ permissions }: { permissions: readonly string[] }, { rights }: Step) =>
  rights.some((right) => permissions.includes(right))

/** The codes for the first of two steps, or for the last step of every kind. */
export const rightsOf = (which: 'first' | 'last'): string[] =>
  Object.values(reviews)
    .flatMap(({ steps }) => (which === 'first' ? steps.slice(0, -1) : steps.slice(-1)))
    .flatMap(({ rights }) => rights)
