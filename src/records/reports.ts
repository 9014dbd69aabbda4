import type { Figure } from './schedules'

type Text = string | null

export interface ReportKey {
  userId: string
  signNo: string
}

/** A player's sign-up for a promotion test (`koruSignupInfo`), as the list of reports shows it. */
export interface ReportRow extends ReportKey {
  goodsName: Text
  /** The stamp of the result's grade. */
  gradeUrl: Text
  identityLevelName: Text
  provinceName: Text
  cityName: Text
  /** When the report was made. */
  updatedTime: Text
  /** The test as JSON text, with `useStartTime` and `useEndTime`. */
  goodsInfo: Text
  koruGoodsInfo?: { thumbnail: Text } | null
}

export interface ScoreRank {
  score: Figure
  siteRank: Figure
  provinceRank: Figure
  provinceTotalPeopleNums: Figure
  countryRank: Figure
  countryTotalPeopleNums: Figure
}

export interface ReportDetail extends ReportRow {
  idPhotoUrl: Text
  realName: Text
  /** 1 male. */
  sex: Figure
  /** Null until every item has its result. */
  koruScoreRank: ScoreRank | null
}

export interface ReportGroup {
  name: string
  paramCode: string
  /** 1 bars of all items, 2 a chart for each, 0 or empty a radar. */
  chartStyle: Figure
}

export interface ReportGroups {
  signNo: string
  scoreModels: ReportGroup[] | null
}

export interface ReportItemQuery {
  signNo: string
  /** Of the group. */
  paramCode: string
}

export interface ItemResult {
  singleValue: Figure
  /** The points that the value earns. */
  singleScore: Figure
  /** The mean of the level. */
  standardScore: Figure
  /** The value that earns all points. */
  fullScore: Figure
  /** The best value that anyone has reached. */
  optimumScore: Figure
  /** The percentage of the country's players whom the player surpasses. */
  limt: Figure
  commentInfo: Text
}

export interface ReportItem {
  name: Text
  unit: Text
  /** 1: more is better. */
  highestType: Figure
  titleImgUrl: Text
  koruScoreResult: ItemResult | null
}
