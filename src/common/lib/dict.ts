import type { DictEntry } from '@/records/params'
import { useStore } from '@/store'
import { isCode, type Code } from './codes'
import { common } from './settings'

const ALL_ORGANISATIONS = '00000000'

/**
 * The entries of a dictionary, their values always as text. An organisation's own entries take the places of the
 * general ones they replace.
 */
export function $getDict(type: string, orgCode = ALL_ORGANISATIONS): DictEntry[] {
  const entries = useStore().textList[type] ?? []
  const of = (owner: string) => entries.filter((entry) => isCode(entry.orgCode, owner))
  const asText = [...of(ALL_ORGANISATIONS), ...of(orgCode)].map((entry) => ({
    ...entry,
    dictValue: String(entry.dictValue ?? ''),
    dictName: entry.dictName ?? '',
  }))
  return [...new Map(asText.map((entry) => [entry.dictValue, entry])).values()]
}

/** What a coded value reads as; an unknown one reads as itself, a missing one as nothing. */
export function $getDictName(type: string | DictEntry[] | null | undefined, value: Code, orgCode?: string): string {
  const entries = typeof type === 'string' ? $getDict(type, orgCode) : type
  const text = String(value ?? '')
  return entries?.find(({ dictValue }) => isCode(dictValue, text))?.dictName || text
}

/** The same in the organisation's dictionary, where a code that has no name must not show. */
export const nameOfCode = (type: string, code: Code): string =>
  $getDict(type, common.orgCode).find(({ dictValue }) => isCode(code, dictValue))?.dictName ?? ''
