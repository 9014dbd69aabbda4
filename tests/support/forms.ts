import { expect, type Locator } from '@playwright/test'
import type { App } from './app'

/** The bar of buttons at the foot of the page in front. */
export const bar = (app: App) => app.top.locator('.footer-button')

/** The dialog in front. */
export const dialog = (app: App) => app.page.locator('.van-dialog:visible').last()

/** The body of the next request to a path. */
export const sent = (app: App, path: string) =>
  app.page.waitForRequest((request) => request.url().endsWith(path)).then((request) => request.postDataJSON())

/** The bodies that the app sends to a path from now on. */
export function sentTo(app: App, path: string) {
  const bodies: Record<string, unknown>[] = []
  app.page.on('request', (request) => request.url().endsWith(path) && bodies.push(request.postDataJSON()))
  return bodies
}

/** Opens the sheet of a row or a filter, taps these names and confirms. */
export async function pick(app: App, label: string | Locator, ...names: (string | RegExp)[]) {
  await (typeof label === 'string' ? app.top.getByText(label, { exact: true }) : label).click()
  const sheet = app.page.locator('.van-picker:visible, .van-cascader:visible')
  await sheet.locator('.van-picker-column__item, .van-cascader__option').first().waitFor()
  await expect(app.page.locator('.van-popup--bottom[class*="-enter-"]')).toHaveCount(0)
  // A wheel may hold the name out of sight.
  for (const name of names) await sheet.getByText(name, { exact: true }).last().dispatchEvent('click')
  await app.tap('确定')
  await expect(sheet).toBeHidden()
}
