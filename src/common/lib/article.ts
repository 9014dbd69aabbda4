import type { Article } from '@/records/article'
import { $H, common } from './request'

/** An article of the organisation; agreements and rules are articles too. */
export const loadArticle = (businessCode: string): Promise<Article> =>
  $H.load('post', '/context/mobile/conArticle/queryConArticleByBusinessCode', { businessCode, orgCode: common.orgCode })
