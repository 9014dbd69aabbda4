let sending = false

/** The organisation's server sends null for an empty text or list. Switched on, this one does too. */
export const sendNulls = (on: boolean) => void (sending = on)
export const sendsNulls = () => sending

const isEmpty = (value: unknown) => value === '' || (Array.isArray(value) && !value.length)

/** An answer as JSON text. */
export const answerText = (answer: unknown) =>
  JSON.stringify(answer, sending ? (_, value: unknown) => (isEmpty(value) ? null : value) : undefined)
