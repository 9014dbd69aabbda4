/*
 * Turns the answers sent with a sign-up into a checked form. The fields come from the activity's
 * records through the page's own form code, the answers are laid over them, and then the page's
 * checks and isOffered judge the values. The first failure refuses the whole sign-up.
 */
import type { FieldRecord, FormOption } from '@/records/activities'
import { firstFailure } from '../../../src/pages_D/components/dynamicForm/checks'
import {
  bookingsOf,
  entriesOf,
  initFun,
  readAnswers,
  treeOf,
  type Field,
} from '../../../src/pages_D/components/dynamicForm/fields'
import { refuse } from '../../core/envelope'

/**
 * Paths lead to the leaves alone: 成人-男款-S is one, 成人-男款 is not.
 */
const pathsOf = (tree: FormOption[]): string[] =>
  tree.flatMap(({ label, children }) =>
    children?.length ? pathsOf(children).map((rest) => `${label}-${rest}`) : label,
  )

/** Whether the form could have given this value. */
function isOffered(field: Field, form: Field[]): boolean {
  const { value, config } = field
  // Takes the whole form because the entries can depend on another field, as the classes do on the
  // age group.
  const isEntry = (text: string) => Boolean(entriesOf(field, form)?.some(({ label }) => label === text))
  const parts = value.split(',')
  switch (field.kind) {
    case 'choice':
      return isEntry(value)
    case 'ticks':
      return parts.every(isEntry)
    case 'cascade':
      return pathsOf(treeOf(field)).includes(value)
    case 'booking':
      return (config.params ?? []).flatMap(bookingsOf).includes(value)
    case 'crop':
    case 'pictures':
    case 'videos':
      // Without a maximum one file is allowed.
      return parts.length <= (config.fileMaxNumber || 1) && parts.every((part) => /^(https?:\/\/|\/files\/)/.test(part))
    case 'date':
    case 'birthday':
      return /^\d{4}[-/]\d\d[-/]\d\d$/.test(value)
    default:
      // Spreading counts code points, so a character stored as a surrogate pair counts once.
      return [...value].length <= (config.maxLength || 999)
  }
}

/** The form with the values that were sent. Labels and rules are the activity's own, whatever the answers say. */
export function filledForm(records: FieldRecord[], signupAllFormInfo: string | undefined): Field[] {
  const form = initFun(records)
  const answers = readAnswers(signupAllFormInfo)
  form.forEach((field, at) => {
    const answer = answers[at]
    // Matched by place and key together, since a form can hold the same key twice, as the two
    // spec_reserveDate fields.
    field.value = answer?.compKey === field.compKey ? answer.value : refuse('报名信息不完整，请重新填写')
  })
  const failure = firstFailure(form)
  if (failure) refuse(failure.message)
  // Empty values pass, as firstFailure has already judged what is required.
  const odd = form.find((field) => field.value && !isOffered(field, form))
  return odd ? refuse(`${odd.label}无效，请重新填写`) : form
}
