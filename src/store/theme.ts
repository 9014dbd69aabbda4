/*
 * Turns the server's theme settings into CSS variables and a set of pictures, with defaults for
 * both. `applyThemeSettings` parses the JSON list of each setting and takes from it the colours,
 * the banners or a single picture. It works on a copy and returns the result, so storing it is
 * left to the caller.
 */
import type { ThemeColourSetting, ThemeSetting } from '@/records/params'
import type { Theme, ThemeImage } from './types'

const themeFrom = ({
  code,
  themesColor,
  notActiveColor,
  lightTheme,
}: Omit<ThemeColourSetting, 'isDefault'>): Theme => ({
  name: code,
  color: themesColor,
  style: {
    '--themes-color': themesColor,
    '--not-active-color': notActiveColor,
    '--light-theme': lightTheme,
    // There a link has nearly the colour of the text.
    '--link-line': code === 'koruBlack' ? 'underline' : 'none',
  },
})

const defaultColours = {
  code: 'koruGreen',
  themesColor: '#149CA7',
  notActiveColor: '#A3DBDF',
  lightTheme: '#E5F5F6',
}

export const defaultTheme = themeFrom(defaultColours)

export const noPictures = (): ThemeImage => ({
  homeBackdrop: '',
  homeBackdropSub: '',
  userBackdrop: '',
  userBackdropSub: '',
  publicLogo: '',
  contextBackdrop: '',
  conInfoBackdrop: '',
  courseBackdrop: '',
  shopBackdrop: '',
  servicePhone: '',
  conAdImg: [],
})

type Entry = Partial<ThemeColourSetting & { url: string; value: string }>

/**
 * The caller skips a setting on undefined, whereas an empty list is a valid answer that clears its
 * picture or banners.
 */
function readEntries(json: string): Entry[] | undefined {
  try {
    const entries: unknown = JSON.parse(json)
    return Array.isArray(entries) ? entries : undefined
  } catch {
    return undefined
  }
}

type PictureCode = Exclude<keyof ThemeImage, 'conAdImg'>
const isPicture = (code: string): code is PictureCode => code !== 'conAdImg' && code in noPictures()

/** Reads the server's theme; a setting that can't be read leaves the others as they are. */
export function applyThemeSettings(
  settings: ThemeSetting[],
  before: ThemeImage,
): { theme?: Theme; images: ThemeImage } {
  const images = { ...before }
  let theme: Theme | undefined
  for (const { paramCode, useParamConfigJson } of settings) {
    const entries = readEntries(useParamConfigJson)
    if (!entries) continue
    if (paramCode === 'publicThemeColour') {
      const chosen = entries.find(({ isDefault }) => Number(isDefault) === 1)
      // An empty list gives no theme, and a list without a chosen entry gives the default. A
      // chosen entry with only `themesColor` takes its other colours from `defaultColours`.
      if (entries.length) theme = chosen ? themeFrom({ ...defaultColours, ...chosen }) : defaultTheme
    } else if (paramCode === 'conAdImg') images.conAdImg = entries.flatMap(({ url }) => (url ? [{ url }] : []))
    else if (isPicture(paramCode))
      images[paramCode] = entries[0]?.[paramCode === 'servicePhone' ? 'value' : 'url'] ?? ''
  }
  return { theme, images }
}
