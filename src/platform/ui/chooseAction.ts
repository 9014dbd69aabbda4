import ActionSheet from './ActionSheet.vue'
import { showOver } from './overlay'

/** Offers actions in a sheet from below. The answer is the position of the chosen one; nothing when it was dismissed. */
export const chooseAction = (actions: string[], description?: string): Promise<number | undefined> =>
  showOver<number>(ActionSheet, { actions, description })
