import type { Article } from '@/records/article'
import { $H, common } from './request'

/** An article of the organisation, if it has one under this code; agreements and rules are articles too. */
export const loadArticle = (businessCode: string, orgCode = common.orgCode): Promise<Article | null> =>
  $H.load('post', '/context/mobile/conArticle/queryConArticleByBusinessCode', { businessCode, orgCode })
