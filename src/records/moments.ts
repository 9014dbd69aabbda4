export interface MomentEvent {
  goodsShortName: string
  provinceName?: string | null
  cityName?: string | null
  useEndTime?: string | null
  imageList?: string[] | null
}

/** A player's event photos, by time and by event. */
export interface PlayerMoments {
  userInfo?: { name?: string | null } | null
  datas?: { time: string; goodsInfos?: MomentEvent[] | null }[] | null
}

/** An entry of the parameter `playerMoment`: the artwork for one of the app's poster templates. */
export interface TemplateEntry {
  modelId: string
  /** Lies over the photo. */
  modelUrl: string
  thumbUrl: string
  /** Lies under it. */
  bgUrl: string
}
