import { common } from '@/common/lib/request'
import { offerPageCard, share, type ShareScene } from '@/platform/wechat'

/** What a share sheet can offer. */
export const shareChoices = {
  chat: { name: '微信', icon: '/static/img/my/shareRanking_1.png' },
  moments: { name: '朋友圈', icon: '/static/img/my/shareRanking_2.png' },
  save: { name: '下载', icon: '/static/img/my/shareRanking_3.png' },
  poster: { name: '生成海报', icon: 'photo' },
}

export type ShareChoice = keyof typeof shareChoices

/** A page of the app as others get it. */
export interface ShareCard {
  title: string
  /** A route with its query. */
  path: string
  summary?: string
  /** Address of the cover. */
  picture?: string
  /** For phones that can't open the mini-program; by default the same page on the web. */
  webUrl?: string
}

const onTheWeb = (path: string) => new URL(path, common.baseUrlShareHtml).href

/** Sends a card that opens the organisation's mini-program. False when the user thought better of it. */
export const shareCard = (scene: ShareScene, card: ShareCard): Promise<boolean> =>
  share(scene, {
    kind: 'program',
    program: { id: common.miniProgramId, type: common.miniProgramType },
    webUrl: onTheWeb(card.path),
    ...card,
  })

/** What goes out when the user shares the page from the phone's own menu. It follows the page's data. */
export const useShare = (read: () => ShareCard): void =>
  offerPageCard(() => {
    const { title, path, webUrl = onTheWeb(path) } = read()
    return { title, webUrl, path }
  })
