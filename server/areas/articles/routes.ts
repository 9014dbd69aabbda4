import { area } from '../../core/area'
import { articles } from './data'

export default area(({ post }) => {
  // The agreement web page lies outside the app and has no key to sign with.
  post<{ businessCode: string }>(
    '/context/mobile/conArticle/queryConArticleByBusinessCode',
    ({ body }) => articles.find(({ businessCode }) => businessCode === body.businessCode),
    { signed: false },
  )
})
