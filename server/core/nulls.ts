let sending = false

/**
 * The organisation's server sends null for an empty text or list, and for an answer that is an empty list an empty text.
 * Switched on, this one does too.
 */
export const sendNulls = (on: boolean) => void (sending = on)
export const sendsNulls = () => sending

const isEmptyList = (value: unknown) => Array.isArray(value) && !value.length

/** An answer as JSON text. */
export function answerText(answer: object): string {
  if (!sending) return JSON.stringify(answer)
  return JSON.stringify(answer, function (this: unknown, key, value: unknown) {
    if (isEmptyList(value)) return this === answer && key === 'data' ? '' : null
    return value === '' ? null : value
  })
}
