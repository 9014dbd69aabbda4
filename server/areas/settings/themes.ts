/*
 * Makes the theme settings of a merchant from a single number, its colour's place in `colours`.
 * That number also picks the sample pictures, so one index keeps colours and images in step.
 */
import type { ThemeColourSetting, ThemeSetting } from '@/records/params'

/**
 * The order matters: moving a row changes the colour of the merchants below and parts it from its
 * pictures.
 */
const colours = [
  ['koruGreen', '#149CA7', '#A3DBDF', '#E5F5F6'],
  ['koruBlack', '#3A3F4B', '#B5B9C3', '#ECEDF0'],
  ['koruBlue', '#2E6BC6', '#9DBFEC', '#E8F0FB'],
  ['koruOrange', '#E8722C', '#F6BE98', '#FDF0E7'],
] as const

/** A merchant's theme, by the place of its colour above; the sample pictures count their colours the same way. */
function theme(colour: number): ThemeSetting[] {
  const header = [{ url: `/files/sample/header/${colour}.png` }]
  // Banners are counted in steps of nine: colour 2 gets pictures 2, 11 and 20.
  const values = {
    publicThemeColour: colours.map(([code, themesColor, notActiveColor, lightTheme], index): ThemeColourSetting => ({
      code,
      themesColor,
      notActiveColor,
      lightTheme,
      isDefault: index === colour ? 1 : 0,
    })),
    homeBackdrop: header,
    homeBackdropSub: header,
    userBackdrop: header,
    userBackdropSub: header,
    shopBackdrop: [{ url: `/files/sample/backdrop/${colour}.jpg` }],
    courseBackdrop: header,
    contextBackdrop: header,
    conInfoBackdrop: header,
    publicLogo: [{ url: `/files/sample/wordmark/${colour}.png` }],
    servicePhone: [{ value: '400-000-0303' }],
    conAdImg: [0, 1, 2].map((n) => ({ url: `/files/sample/banner/${colour + n * 9}.jpg` })),
  }
  // Each value is sent as JSON text, so the reader has to parse it a second time.
  return Object.entries(values).map(([paramCode, value]) => ({ paramCode, useParamConfigJson: JSON.stringify(value) }))
}

/** By home merchant; any other has the organisation's own. */
const merchants: Partial<Record<string, number>> = { M1001: 2, M2001: 3, M3001: 1 }

/**
 * A missing or unlisted number falls back to 0, the first colour.
 */
export const colourOf = (merchNo = '') => merchants[merchNo] ?? 0

export const themeOf = (merchNo: string | undefined) => theme(colourOf(merchNo))
