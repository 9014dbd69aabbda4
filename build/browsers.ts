/** The oldest browsers that the app runs in. The `lib` of `tsconfig.app.json` keeps to what they know, ES2022. */
export const oldestBrowsers = ['chrome97', 'safari15.4']
