/*
 * Times how long taps take to answer. Per road, a phone is opened anew for each run, the road is
 * walked twice in it, and the median of the runs is kept. `medians` pairs figures by their place,
 * so a walk must yield the same figures in the same order each time.
 */
import { preloadRules } from '../../src/config/app'
import { onPhone, untilFetchedAhead, untilQuiet, type Phone } from './phone'
import { roads, type Road } from './roads'
import { timeTap } from './stopwatch'
import { medians, type Figure, type Settings } from './table'

/** Walks a road twice. As for a user, a page profits from those that were open before it, and from nothing else. */
async function walk({ app, page }: Phone, road: string, { as, steps }: Road): Promise<Figure[]> {
  const isAtTab = async () => (await app.top.locator('.tab-bar').count()) > 0
  async function goBack() {
    await page.goBack()
    await untilQuiet(page, 500)
  }

  await app.start({ as })
  await untilFetchedAhead(page)
  const figures: Figure[] = []
  for (const opening of ['first', 'again']) {
    for (const step of steps) {
      if (step === 'back') {
        await goBack()
        continue
      }
      const tab = app.top.locator('.tab-bar').getByText(step.tap, { exact: true })
      // A tab is preferred by its exact label; other taps take the first text that contains
      // theirs.
      const { frame, content, waited } = await timeTap(
        (await tab.count()) ? tab : app.top.getByText(step.tap).first(),
        step,
      )
      await (step.route in preloadRules ? untilFetchedAhead(page) : untilQuiet(page, 500))
      // Steps without a name are still walked, as later ones start from them, but give no figures.
      if (!step.name) continue
      const name = `${road}, ${step.name}, ${opening}`
      figures.push(
        { name: `${name}: frame`, value: frame, unit: 'ms', aim: 100 },
        { name: `${name}: content`, value: content - waited, unit: 'ms', aim: opening === 'first' ? 200 : 100 },
      )
    }
    // Steps may end deep inside; the second pass has to start where the first did.
    while (!(await isAtTab())) await goBack()
    await app.tap('首页')
  }
  return figures
}

export async function taps({ address, runs, only }: Settings): Promise<Figure[]> {
  const figures: Figure[] = []
  for (const [name, road] of Object.entries(roads)) {
    if (!name.includes(only)) continue
    figures.push(...(await medians(runs, () => onPhone(address, (phone) => walk(phone, name, road)))))
  }
  return figures
}
