import { isCode } from '@/common/lib/codes'
import type { ShopGoodsComment } from '@/records/goodsReviews'

/** Only a review that says it is named shows its writer. */
export const isNamed = ({ anonymousStatus }: ShopGoodsComment): boolean => isCode(anonymousStatus, 0)

export const reviewerName = (review: ShopGoodsComment): string =>
  isNamed(review) ? (review.commentUserName ?? '') : '匿名用户'

export const boughtText = (attrName: string | null, pieces: number | null): string =>
  [attrName, pieces && `${pieces}件`].filter(Boolean).join('；')
