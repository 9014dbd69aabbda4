import { useStore } from '@/store'
import type { DictEntry } from '@/records/params'

const ALL_ORGANISATIONS = '00000000'

/** The entries of a dictionary; an organisation's own entries take the places of the general ones they replace. */
export function $getDict(type: string, orgCode = ALL_ORGANISATIONS): DictEntry[] {
  const entries = useStore().textList[type] ?? []
  const general = entries.filter((entry) => entry.orgCode === ALL_ORGANISATIONS)
  const own = orgCode === ALL_ORGANISATIONS ? [] : entries.filter((entry) => entry.orgCode === orgCode)
  const places = new Map([...general, ...own].map((entry) => [entry.dictValue, { ...entry }]))
  return [...places.values()]
}

/** What a coded value reads as; an unknown one reads as itself. */
export function $getDictName(type: string | DictEntry[], value: string | number, orgCode?: string): string {
  const entries = typeof type === 'string' ? $getDict(type, orgCode) : type
  return entries.find(({ dictValue }) => String(dictValue) === String(value))?.dictName || String(value)
}
