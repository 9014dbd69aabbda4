import { area } from '../../core/area'
import { filled, needs } from '../../core/forms'
import { orgCode } from '../../world/sample-people'
import { articles } from './data'

export default area(({ post }) => {
  // The agreement web page lies outside the app and has no key to sign with.
  post(
    '/context/mobile/conArticle/queryConArticleByBusinessCode',
    ({ body }) => {
      needs(body, { businessCode: filled, orgCode: ['', orgCode] })
      return articles.find(({ businessCode }) => businessCode === body.businessCode)
    },
    { signed: false },
  )
})
