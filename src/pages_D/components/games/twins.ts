import { defaultPictures } from '@/common/lib/pictures'
import { $H, type RequestOptions } from '@/common/lib/request'
import type { GameDetail } from '@/records/games'

/** What tells 3x3 competitions and youth games apart in every room; each room's own table extends it. */
export interface Twin {
  youth: boolean
  /** Where its pages are. */
  folder: string
  /** The call that gives an event. */
  eventPath: string
  /** In place of a team's missing logo. */
  noLogo: string
}

export const adult: Twin = {
  youth: false,
  folder: '/pages_D/vivew',
  eventPath: '/koru/mobile/ththGoodsInfo/detail',
  noLogo: defaultPictures.player,
}

export const youth: Twin = {
  youth: true,
  folder: '/pages_D/vivew/youthGame',
  eventPath: '/koru/mobile/qxGoodsInfo/detail',
  noLogo: defaultPictures.logo,
}

export const getDetailData = (twin: Twin, goodsId: string, options: RequestOptions) =>
  $H.record<GameDetail>(twin.eventPath, goodsId, options)
