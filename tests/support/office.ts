import type { App } from './app'

/** Starts the app and goes by the mine tab to an entry of the office's menu. */
export async function fromOffice(app: App, as: string, entry: string) {
  await app.start({ as })
  await app.tap('我的')
  await app.top.getByText('移动办公').click()
  // The count of waiting tasks joins the name of its entry once it has come.
  await app.tap(new RegExp(`^(\\d+\\+? )?${entry}$`))
}
