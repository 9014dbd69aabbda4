const chores: (() => void)[] = []

/** For what happens as time passes: it is done before each call is answered, so no answer is ever out of date. */
export const beforeEachCall = (chore: () => void) => void chores.push(chore)

export const doChores = () => chores.forEach((chore) => chore())
