import type { Rule } from './validate'

/** A person's name in the shapes that sign-ups and certificates need. */
export interface PersonName {
  /** As the ID document has it. */
  name: string
  lastName: string
  firstName: string
  /** The whole name, where it is written in Latin letters. */
  enName?: string
  /** Spelling of the surname and of the given name. */
  enlastName: string
  enfirstName: string
  /** Both, with a blank between them. */
  nameSpell: string
}

const compoundSurnames = new Set(
  (
    '欧阳 太史 端木 上官 司马 东方 独孤 南宫 万俟 闻人 夏侯 诸葛 尉迟 公羊 赫连 澹台 皇甫 宗政 濮阳 公冶 太叔 申屠 公孙 慕容 ' +
    '仲孙 钟离 长孙 宇文 城池 司徒 鲜于 司空 汝嫣 闾丘 子车 亓官 司寇 巫马 公西 颛孙 壤驷 公良 漆雕 乐正 宰父 谷梁 拓跋 夹谷 ' +
    '轩辕 令狐 段干 百里 呼延 东郭 南门 羊舌 微生 公户 公玉 公仪 梁丘 公仲 公上 公门 公山 公坚 左丘 公伯 西门 公祖 第五 公乘 ' +
    '贯丘 公皙 南荣 东里 东宫 仲长 子书 子桑 即墨 达奚 褚师'
  ).split(' '),
)

function splitName(name: string): [surname: string, given: string] {
  const letters = [...name]
  const length = letters.length > 2 && compoundSurnames.has(letters.slice(0, 2).join('')) ? 2 : 1
  return [letters.slice(0, length).join(''), letters.slice(length).join('')]
}

/** The dictionary is large: it comes when someone types a name. */
export const loadPinyin = () => import('pinyin-pro')

async function spell(text: string, surname: 'head' | 'off'): Promise<string> {
  // Without a connection the spelling is left to the user.
  const dictionary = await loadPinyin().catch(() => undefined)
  const syllables = dictionary?.pinyin(text, { type: 'array', toneType: 'none', nonZh: 'removed', surname }) ?? []
  // Passports write "ü" as "YU".
  return syllables.join('').replaceAll('ü', 'yu').toUpperCase()
}

/** What a name says about its other shapes. One with Latin letters isn't split, and its spelling is the form's affair. */
export async function nameParts({
  name,
  lastName,
}: Pick<PersonName, 'name' | 'lastName'>): Promise<Partial<PersonName>> {
  if (/[a-z]/i.test(name)) {
    // A surname that isn't in the name belongs to the one that stood there before.
    const outdated = name.includes(lastName) ? {} : { lastName: '', enlastName: '' }
    return { firstName: name, enName: name, ...outdated }
  }
  const [surname, given] = splitName(name)
  const [enlastName, enfirstName] = await Promise.all([spell(surname, 'head'), spell(given, 'off')])
  return { lastName: surname, firstName: given, enName: '', enlastName, enfirstName }
}

export const joinSpelling = ({ enlastName, enfirstName }: Pick<PersonName, 'enlastName' | 'enfirstName'>): string =>
  `${enlastName.trim()} ${enfirstName.trim()}`

/** The first word is the surname, all the rest the given name. Old records have "undefined" in place of a missing part. */
export function splitSpelling(nameSpell: string | null | undefined): Pick<PersonName, 'enlastName' | 'enfirstName'> {
  const [enlastName = '', ...rest] = (nameSpell ?? '')
    .trim()
    .split(/\s+/)
    .map((word) => (word === 'undefined' ? '' : word))
  return { enlastName, enfirstName: rest.join(' ').trim() }
}

/** `whose` is "球员" where the form is about somebody else. */
export const nameRules = (whose = ''): Rule<'name' | 'nameSpell'>[] => [
  { name: 'name', type: 'required', errmsg: `请输入${whose}姓名` },
  { name: 'name', type: 'lengthRange', min: 1, max: 64, errmsg: `请正确输入${whose}姓名` },
  { name: 'nameSpell', type: 'required', errmsg: `请输入${whose}姓名拼音` },
]

export const spellingRule: Rule<'nameSpell'> = {
  name: 'nameSpell',
  type: 'regex',
  regex: /[a-z]+(\s[a-z]+)*/i,
  errmsg: '请正确输入姓名拼音',
}
