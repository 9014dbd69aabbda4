import { finishedPage, pendingPage, type PageName } from '@/pages_A/components/approvals/pages'
import { expect, test } from '../test'
import type { App } from './app'
import { fromOffice } from './office'

export const COMMITTEE = '13800000007'
export const OPERATIONS = '13800000006'

/** One kind of application, from being sent to its effect. */
export interface Road {
  /** Its tab in the finished list, without "初审" or "终审". */
  tab: string
  page: PageName
  twoSteps?: boolean
  /** Sends an application. No other task has its `headline`; `effect` checks what the approval has brought about. */
  apply(app: App): Promise<{ headline: string; effect(): Promise<unknown> }>
  /** What the reviewer of a step chooses before passing. */
  choose?(app: App, step: number): Promise<unknown>
}

export const taskCard = (app: App, headline: string) => app.top.locator('.task-card', { hasText: headline })

/** Finds a task in the pending list by its name, and opens it. */
export async function openTask(app: App, as: string, headline: string) {
  await fromOffice(app, as, '未完成')
  await app.top.getByPlaceholder('请输入名称').fill(headline)
  await app.tap('搜索')
  await expect(app.top.locator('.task-card')).toHaveCount(1)
  await taskCard(app, headline).click()
}

export async function decide(app: App, button: '通过' | '不通过', note = '') {
  await app.top.getByPlaceholder('请输入审核说明').fill(note)
  await app.tap(button)
  await app.page.getByText(`确定审核${button}吗？`).waitFor()
  await app.tap('确定')
}

/** A test for each road: in the pending list, passed at each step by its reviewer, in the finished list, in effect. */
export function walkRoads(roads: Road[]) {
  for (const { tab, page, twoSteps, apply, choose } of roads) {
    test(`${tab}: applied for, passed and in effect`, async ({ app }) => {
      test.slow(Boolean(twoSteps))
      const { headline, effect } = await apply(app)
      const steps = twoSteps ? { 初审: COMMITTEE, 终审: OPERATIONS } : { '': OPERATIONS }
      for (const [at, [step, as]] of Object.entries(steps).entries()) {
        await openTask(app, as, headline)
        await app.isAt(pendingPage(page))
        // A refund's history is behind a link.
        if (at && page !== 'refund') await app.shows('审核意见：同意初审')
        await choose?.(app, at)
        await decide(app, '通过', `同意${step}`)
        await app.isAt(pendingPage('list'))
        await app.shows('暂无数据')

        await app.page.goBack()
        await app.tap('已完成')
        await app.tab(tab + step)
        await taskCard(app, headline).click()
        await app.isAt(finishedPage(page))
        await app.shows(`审核意见：同意${step}`)
      }
      await effect()
    })
  }
}
