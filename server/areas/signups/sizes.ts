/*
 * Gives each event type its table of shirt sizes with body measures, either as the list of size
 * names or as the settings that a sign-up page reads.
 */
import type { SizeSettings } from '@/records/tests'

/**
 * Each size adds 10 to the height range, 6 to the chest and 4 to the length: for adults S is
 * 151-160, 96 and 64, and M is 161-170, 102 and 68.
 */
const measures = (names: string[], height: number, chest: number) =>
  Object.fromEntries(
    names.map((name, at) => [
      name,
      {
        身高: `${height + 10 * at + 1}-${height + 10 * at + 10}`,
        胸围: chest + 6 * at,
        衣长: (chest * 2) / 3 + 4 * at,
      },
    ]),
  )

const forAdults = measures(['S', 'M', 'L', 'XL'], 150, 96)

/** The shirts that come with an event, by whom it is for. */
const shirts: Partial<Record<string, typeof forAdults>> = {
  1: measures(['120', '130', '140', '150', 'S', 'M', 'L', 'XL'], 110, 72),
  2: forAdults,
  3: forAdults,
}

export const sizesFor = (identityType: string): string[] => Object.keys(shirts[identityType] ?? {})

/**
 * JSON.stringify gives undefined for an identity type without shirts, which is why the fallback to
 * an empty text works.
 */
export const sizeSettings = (identityType = ''): SizeSettings => ({
  clothingSize: JSON.stringify(shirts[identityType]) ?? '',
  clothingBusinessCode: 'size_koru_001',
})
