import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { articles } from './data'

export default area(({ post }) => {
  // The agreement web page lies outside the app and has no key to sign with.
  post<{ businessCode: string }>(
    '/context/mobile/conArticle/queryConArticleByBusinessCode',
    ({ body }) => articles.find(({ businessCode }) => businessCode === body.businessCode) ?? refuse('协议不存在'),
    { signed: false },
  )
})
