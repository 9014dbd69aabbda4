const alphabet = 'ABCDEFGHJKLMNOPQRSTWXYZ'
/** The character with which each letter begins when Chinese is sorted by its sound. */
const firstSounds = '吖八嚓哒婀发旮哈讥咔垃妈拿噢趴七蚺仨他挖夕丫匝'

/** Characters that sound otherwise in names, of places and people. */
const inNames: Partial<Record<string, string>> = {
  重: 'C',
  长: 'C',
  厦: 'X',
  秘: 'B',
  单: 'S',
  解: 'X',
  仇: 'Q',
  曾: 'Z',
  翟: 'Z',
  查: 'Z',
  藏: 'Z',
}

// Making one takes a phone long enough to be felt, so it waits for its first use.
let collator: Intl.Collator | undefined

export const bySound = (a: string, b: string): number =>
  (collator ??= new Intl.Collator('zh-CN-u-co-pinyin')).compare(a, b)

function soundOf(character: string): string {
  if (/[a-z]/i.test(character)) return character.toUpperCase()
  if (!/\p{Script=Han}/u.test(character)) return ''
  let found = 0
  for (let next = 1; next < alphabet.length && bySound(firstSounds[next]!, character) <= 0; next++) found = next
  return alphabet[found]!
}

const known = new Map<string, string>()

/** The letter under which a text that begins so is found; none for signs. */
export function letterOf(character: string): string {
  const letter = known.get(character) ?? inNames[character] ?? soundOf(character)
  known.set(character, letter)
  return letter
}

/** The letters with which a text is looked up: "HZS" for 杭州市. Signs have none. */
export const lettersOf = (text: string): string => [...text].map(letterOf).join('')
