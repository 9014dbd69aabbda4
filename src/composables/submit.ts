import { ref } from 'vue'

/**
 * Guards a button that changes something: from the tap until the answer has been dealt with, further taps do nothing.
 * `busy` is for the button's look. `readAgain` follows a failure, before the next tap: what shows then is what the server has.
 */
export function useSubmit<Args extends unknown[]>(
  work: (...args: Args) => Promise<unknown>,
  readAgain?: () => unknown,
) {
  const busy = ref(false)
  const submit = async (...args: Args): Promise<void> => {
    if (busy.value) return
    busy.value = true
    try {
      await work(...args)
    } catch (error) {
      await readAgain?.()
      throw error
    } finally {
      busy.value = false
    }
  }
  return { busy, submit }
}
