import type { Audited, AuditRecord, AuditStatus, Decision } from '@/records/audit'
import type { Task, TaskFace } from '@/records/tasks'
import { pick } from '../../src/common/lib/pick'
import { MINUTE } from '../../src/common/lib/time'
import { pendingPage } from '../../src/pages_A/components/approvals/pages'
import type { Call } from '../core/area'
import { refuse, told } from '../core/envelope'
import { needs, textOf } from '../core/forms'
import { latestFirst, takeOut } from '../core/lists'
import { hoursAgo, later, timeText } from './calendar'
import { leaveMessage, notify, type Sketch, type Target } from './messages'
import { people, type Person } from './people'
import { mayTake, pendingTask, reviewPages, reviews, stepName, stepsOf, type Kind, type Step } from './reviews'

export interface Application<Form = unknown> {
  id: string
  applyNo: string
  kind: Kind
  applicant: Person
  form: Form
  auditStatus: AuditStatus
  auditInfo: string
  applyTime: string
  history: AuditRecord[]
}

/** What a subject says of its kind of application. */
interface Rules<Form> {
  /** What its row shows in the task lists. */
  row(application: Application<Form>): TaskFace & Partial<Pick<Task, 'applyCate'>>
  /** The applicant's page for it, which the message of a decision opens. */
  page(application: Application<Form>): Target
  /** The effect of the last pass. It may `refuse`, which leaves the application waiting. */
  approved(application: Application<Form>): void
  /** The states that it can be revoked in; only "0" when not given. */
  revocable?: readonly AuditStatus[]
  /** Too small a matter to open its page on the applicant's phone: a decision leaves its message without a push. */
  quiet?: boolean
}

/** A decision as it comes in. */
export type GivenDecision = Partial<Record<keyof Decision, unknown>>

/** Of every kind, the newest first. */
export const applications: Application[] = []

const rulesOf = new Map<Kind, Rules<unknown>>()
let lastId = 70_000

export const isWaiting = ({ auditStatus }: Application) => auditStatus === '0' || auditStatus === '1'

/** The step that an application waits for. */
export const nextStep = (application: Application): Step | undefined =>
  isWaiting(application) ? stepsOf(application.kind)[Number(application.auditStatus)] : undefined

/** What waits for a person's decision, among these task types. */
export const tasksOf = (person: Person, types: readonly string[]) =>
  applications.filter((application) => {
    const step = nextStep(application)
    return step && mayTake(person, step) && types.includes(pendingTask(step))
  })

/** The same as the app asks for it: by one of the user's task types, or by all of them. */
export function tasksAskedFor({ user, body }: Pick<Call, 'user' | 'body'>) {
  const own = Object.values(reviews).flatMap(({ steps }) => steps.filter((step) => mayTake(user, step)))
  const types = [...new Set(own.map(pendingTask))]
  needs(body, { applyCate: [...types, types.join()] })
  return tasksOf(user, textOf(body.applyCate).split(','))
}

export const isReviewer = (person: Person | undefined, kind: Kind) =>
  person !== undefined && stepsOf(kind).some((step) => mayTake(person, step))

const outcomes: Record<AuditStatus, [result: AuditRecord['auditStatus'], words: string]> = {
  0: ['2', '提交申请'],
  1: ['1', '初审通过'],
  2: ['1', '审核通过'],
  3: ['0', '审核不通过'],
  4: ['0', '初审不通过'],
  5: ['3', '撤销申请'],
  6: ['1', '生效'],
}

function move(application: Application, to: AuditStatus, by: string, note = '', createdTime = timeText()) {
  const [result, words] = outcomes[to]
  Object.assign(application, { auditStatus: to, auditInfo: note }, to === '0' && { applyTime: createdTime })
  application.history.push({ auditStatus: result, auditMessage: `${by} ${words}`, auditOpinion: note, createdTime })
}

export const nameOf = ({ name, nickname }: Person) => name || nickname

/** An application as a row of the task lists, at one of its steps. */
export function taskOf(application: Application, step: Step, applyCate = step.task): Task {
  const name = stepName(application.kind, step)
  const applyCateName = reviews[application.kind].name + (name && ` · ${name}`)
  return {
    ...pick(application, 'id', 'applyNo', 'applyTime'),
    applyCate,
    applyCateName,
    ...rulesOf.get(application.kind)!.row(application),
  }
}

/** Those who may take the step that an application waits for. */
export function reviewersOf(application: Application) {
  const step = nextStep(application)
  return step ? people.filter((person) => mayTake(person, step)) : []
}

/** The message that asks them for it, and opens the application. */
export function callFor(application: Application): Sketch {
  const { id, applyNo, kind, applicant } = application
  const { name } = reviews[kind]
  return {
    title: `有新的${name}等待${stepName(kind, nextStep(application)!) || '审批'}`,
    text: `${nameOf(applicant)}提交了${name}，请及时处理。`,
    url: pendingPage(reviewPages[kind]).slice(1),
    extras: { id: kind === 'enterprise' ? applyNo : id },
  }
}

/**
 * Tells the reviewers who are next, but for whoever has just brought it to them. Never by a push: that opens its page
 * by itself, and would take them from their work with every application.
 */
function callReviewers(application: Application, by: Person) {
  for (const person of reviewersOf(application)) if (person !== by) leaveMessage(person, callFor(application))
}

function handIn<Form>(application: Application<Form>) {
  move(application, '0', nameOf(application.applicant))
  callReviewers(application, application.applicant)
  return application
}

/** Takes a reviewer's decision, once, and tells the applicant and who is next. `checked` runs when the decision may be taken. */
export function decide(
  reviewer: Person,
  application: Application,
  { auditStatus, auditInfo }: GivenDecision,
  checked?: (passes: boolean) => void,
) {
  const { kind, applicant } = application
  if (!isReviewer(reviewer, kind)) refuse('您暂无权限')
  if (application.auditStatus === '5') refuse('申请人已撤销该申请')
  if (!isWaiting(application)) refuse('该申请已处理，请勿重复审核')
  const to = (['1', '2', '3', '4'] as const).find((code) => code === String(auditStatus)) ?? refuse('审核结果不正确')
  const isLast = to === '2' || to === '3'
  // Who has the rights for both steps may take them in one.
  const taken = stepsOf(kind).slice(Number(application.auditStatus), isLast ? undefined : -1)
  if (!taken.length) refuse('该申请已处理，请勿重复审核')
  if (!taken.every((step) => mayTake(reviewer, step))) refuse('您暂无该环节的审核权限')
  const note = textOf(auditInfo)
  const passes = to === '1' || to === '2'
  if (!note && !passes) refuse('请输入审核说明')
  checked?.(passes)

  const rules = rulesOf.get(kind)!
  if (to === '2') rules.approved(application)
  move(application, to, nameOf(reviewer), note)
  const title = `${reviews[kind].name}${outcomes[to][1]}`
  // The note of a first pass is meant for whoever decides next.
  const reason = note && to !== '1' ? `\n审核说明：${note}` : ''
  const tell = rules.quiet ? leaveMessage : notify
  tell(applicant, { title, text: `您的${title}。${reason}`, ...rules.page(application) })
  callReviewers(application, reviewer)
}

/** Posts, comments and replies are decided in one step. */
export const auditLevel = '1'

type Repeated = 'id' | 'applyNo' | 'permission' | 'registerId' | 'orgCode' | 'auditLevel'

const ofContent: Repeated[] = ['id', 'auditLevel', 'orgCode', 'registerId']

/** What a decision repeats of the application and the reviewer, where that is not `id` and `permission`. */
const repeatedBy: Partial<Record<Kind, Repeated[]>> = {
  level: ['applyNo', 'permission'],
  refund: ['applyNo', 'permission'],
  enterprise: ['id', 'registerId'],
  competition: ['id', 'registerId'],
  post: ofContent,
  comment: ofContent,
  reply: ofContent,
}

function needsRepeated({ user, body }: Pick<Call, 'user' | 'body'>, { id, applyNo, kind, auditStatus }: Application) {
  // Somebody else may have taken the first step since the reviewer read the application.
  const reached = stepsOf(kind).slice(0, Number(auditStatus) + 1)
  const permission = reached.map(({ task }) => task)
  const facts = { id, applyNo, permission, registerId: user.registerUserId, orgCode: user.orgCode, auditLevel }
  needs(body, pick(facts, ...(repeatedBy[kind] ?? ['id', 'permission'])))
}

/**
 * The "/audit" call of a kind, by `id` or `applyNo`. `choose` takes what the reviewer chooses with the decision, once
 * right, state and note are checked; it may `refuse`.
 */
export const auditCall =
  <Form>(
    kind: { byKey(key: unknown): Application<Form> },
    choose?: (application: Application<Form>, body: Call['body'], passes: boolean) => void,
  ) =>
  ({ user, body }: Pick<Call, 'user' | 'body'>) => {
    const application = kind.byKey(body.id ?? body.applyNo)
    decide(user, application, body, (passes) => {
      needsRepeated({ user, body }, application)
      choose?.(application, body, passes)
    })
    return told('审核成功', true)
  }

/** Closes a waiting application whose wish has come true by other means. */
export const settle = (application: Application, note: string) => move(application, '2', '系统', note)

/** The application as its pages read it. */
export const recordOf = <Form extends object>(application: Application<Form>): Form & Audited => {
  const { applicant, form, history } = application
  return {
    ...form,
    ...pick(application, 'id', 'applyNo', 'auditStatus', 'auditInfo', 'applyTime'),
    applyName: nameOf(applicant),
    applyPhone: applicant.phoneNumber,
    permission: nextStep(application)?.task ?? '',
    auditRecords: history,
  }
}

interface Sample<Form> {
  applicant: Person
  form: Form
  state?: AuditStatus
  daysAgo?: number
  /** When it was sent, in place of about so many days ago. */
  at?: string
  /** Of the last decision. */
  note?: string
  id?: string
}

/** The applications of one kind, and what their applicants can do. */
export function applicationsFor<Form>(kind: Kind, rules: Rules<Form>) {
  rulesOf.set(kind, rules)
  const all: Application<Form>[] = []

  function open(applicant: Person, form: Form, id = String(++lastId)): Application<Form> {
    const application: Application<Form> = {
      id,
      kind,
      applicant,
      form,
      applyNo: `AP${id}`,
      auditStatus: '0',
      auditInfo: '',
      applyTime: '',
      history: [],
    }
    all.unshift(application)
    applications.unshift(application)
    return application
  }

  const byKey = (key: unknown) =>
    all.find(({ id, applyNo }) => id === String(key) || applyNo === key) ?? refuse('申请不存在')

  function own(person: Person, key: unknown) {
    const application = byKey(key)
    return application.applicant === person ? application : refuse('没有权限查看')
  }

  /** A person's applications, the one sent last first. */
  const of = (person: Person) => all.filter(({ applicant }) => applicant === person).sort(latestFirst('applyTime'))

  return {
    all,
    of,
    /** By `id` or `applyNo`, whoever asks. */
    byKey,

    /** For `needs`: the number that an application keeps when it is sent again. A new one has none. */
    numberOf: (id: unknown) => all.find((each) => each.id === id)?.applyNo,

    /** By `id` or `applyNo`, for the applicant and for those who decide this kind. */
    shownTo: (person: Person, key: unknown) => (isReviewer(person, kind) ? byKey(key) : own(person, key)),

    /** A new application; with the `id` of a rejected or revoked one, that one again. */
    submit(person: Person, form: Form, id?: unknown) {
      const application = id ? own(person, id) : open(person, form)
      if (id && !['3', '4', '5'].includes(application.auditStatus)) refuse('该申请当前不能修改')
      application.form = form
      return handIn(application)
    },

    /** A new application for a record that has its id already. */
    submitUnder(id: string, person: Person, form: Form) {
      return handIn(open(person, form, id))
    },

    /** Takes it out of every list, when what it is about has been deleted. */
    drop(application: Application<Form>) {
      takeOut(all, application)
      takeOut(applications, application)
    },

    revoke(person: Person, key: unknown) {
      const application = own(person, key)
      if (!(rules.revocable ?? ['0']).includes(application.auditStatus)) refuse('该申请当前不能撤销')
      move(application, '5', nameOf(person))
      return application
    },

    /** An application of the past, with the history that led to its state. Its effect is not brought about. */
    sample({ applicant, form, state = '0', daysAgo = 1, at: sent, note = '', id }: Sample<Form>) {
      const application = open(applicant, form, id)
      const first = stepsOf(kind).length > 1 ? (['1'] as const) : []
      const ways: Partial<Record<AuditStatus, AuditStatus[]>> = { 0: [], 2: [...first, '2'], 3: [...first, '3'] }
      const way = ways[state === '6' ? '2' : state] ?? [state]
      const earlier = (applications.length * 1013) % 10_000
      const start = sent ?? hoursAgo(daysAgo * 24 + 4 + earlier / 3600)
      move(application, '0', nameOf(applicant), '', start)
      way.forEach((to, at) => {
        const by = to === '5' ? nameOf(applicant) : to === '1' || to === '4' ? '李振华' : '何雨桐'
        move(application, to, by, at === way.length - 1 ? note : '', later(start, 95 * (at + 1) * MINUTE))
      })
      application.auditStatus = state
      return application
    },
  }
}
