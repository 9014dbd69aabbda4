import { readStored, store } from '@/platform/phone/storage'
import { toast } from '@/platform/ui'

/** The terms that were searched, the newest first, under a key for each subject. */
interface Histories {
  playerSearchHistory: string[]
  /** Goods and shop orders. */
  searShopchList: string[]
}

declare module '@/platform/phone/storage' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface StoredValues extends Histories {}
}

export type HistoryKey = keyof Histories

export const readHistory = (key: HistoryKey): string[] => readStored(key) ?? []

/** Puts a term at the front of its history. An empty one is refused, and the user told. */
export function takeTerm(key: HistoryKey, term: string): boolean {
  if (term) store(key, [...new Set([term, ...readHistory(key)])])
  else toast('搜索内容不能为空')
  return term !== ''
}
