import { openRoute } from '@/common/lib/open'
import { alert, confirm } from '@/platform/ui'

declare global {
  interface ImportMetaEnv {
    /** Start page of the outside site where 3x3 players keep their ranking. */
    readonly VITE_PLAYER_SITE?: string
  }
}

const site = import.meta.env.VITE_PLAYER_SITE ?? ''
const title = '恭喜您成为3x3球员'
const message = '信息已保存，可以报名3x3赛事了'

/** Tells a new 3x3 player so. True when the players' site is wanted next. */
export async function popupSucc(): Promise<boolean> {
  if (site) return confirm(message, { title, confirmText: '前往球员网站', cancelText: '完成' })
  await alert(message, { title, confirmText: '完成' })
  return false
}

export const goToCust = (): Promise<void> => openRoute(site)
