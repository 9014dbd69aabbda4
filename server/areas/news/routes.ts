/*
 * Answers the calls for news, reviews and albums from the arrays in `./data`. Articles leave
 * through `asSeenBy`, which turns the stored account sets into numbers and flags for whoever
 * reads. `newsOf` and `reviewOf` refuse an unknown id, so a counter is touched only once its
 * record is found. Counts change on the shared records, and the next list shows them.
 */
import type { CountEvent } from '@/common/lib/counts'
import type { AlbumQuery } from '@/records/highlights'
import type { NewsDetail, NewsQuery, ReviewQuery } from '@/records/news'
import { unconfirmedPaths } from '../../../src/config/unconfirmedPaths'
import { area } from '../../core/area'
import { paged, pagedAs, refuse } from '../../core/envelope'
import { fits } from '../../core/filters'
import { needs } from '../../core/forms'
import type { Person } from '../../world/people'
import { orgCode } from '../../world/sample-people'
import { filesOf, news, reviews, type NewsSample } from './data'

interface Reader {
  orgCode: string
  registerUserId: string
}

const askedBy = (reader?: Person) => ({ orgCode, registerUserId: reader?.registerUserId })

const asSeenBy = (reader: Person | undefined, item: NewsSample): NewsDetail => {
  // Takes the sets and the earlier numbers out of `shown`, so they stay out of the reply; the four
  // fields below are all it tells about accounts.
  const { likes, earlierLikes, collections, earlierCollections, ...shown } = item
  // A visitor has no account to look for, so both flags are 0 for them.
  const marked = (accounts: Set<string>) => (reader && accounts.has(reader.registerUserId) ? 1 : 0)
  return {
    ...shown,
    likeNumber: earlierLikes + likes.size,
    likeStatus: marked(likes),
    collectionNumber: earlierCollections + collections.size,
    collectStatus: marked(collections),
  }
}

const newsOf = (id: unknown) => news.find((each) => each.id === id) ?? refuse('资讯不存在')
const reviewOf = (id: unknown) => reviews.find((each) => each.id === id) ?? refuse('相册不存在')

export default area(({ get, post }) => {
  post<NewsQuery & Reader>('/context/mobile/conInfo/list', ({ body, visitor }) => {
    needs(body, { ...askedBy(visitor), category: '1' })
    // An article without a city passes before `fits` is asked; the others must match the city that
    // the app sends.
    const found = news.filter(({ cityCode }) => !cityCode || fits(body.appletCityCode, cityCode))
    return pagedAs(found, body, (item) => asSeenBy(visitor, item))
  })

  post(unconfirmedPaths.newsDetail, ({ body, visitor }) => {
    needs(body, askedBy(visitor))
    return asSeenBy(visitor, newsOf(body.id))
  })

  post<CountEvent & Reader>('/context/mobile/conInfo/calCount', (call) => {
    const { id, countType } = call.body
    const item = newsOf(id)
    needs(call.body, askedBy(call.visitor))
    // 1 and 2 add up on every call, so a repeat counts again. 3 to 6 add to or delete from a set,
    // so a repeat changes nothing. `user` is read only in the branches that store an account; hits
    // and shares do without it.
    if (countType === 1) item.hitsNumber += 1
    else if (countType === 2) item.sharesNumber += 1
    else if (countType === 3) item.likes.add(call.user.registerUserId)
    else if (countType === 4) item.likes.delete(call.user.registerUserId)
    else if (countType === 5) item.collections.add(call.user.registerUserId)
    else if (countType === 6) item.collections.delete(call.user.registerUserId)
    else refuse('未知的操作')
  })

  post<ReviewQuery>('/koru/mobile/koruWonderfulReview/list', ({ body }) => {
    needs(body, { orgCode })
    // The city chosen in the query goes before the app's own. An empty `cityCode` falls through to
    // the second as a missing one does.
    const city = body.cityCode || body.appletCityCode
    return paged(
      reviews.filter(
        ({ cityCode, provinceCode, merchNo }) =>
          fits(city, cityCode) && fits(body.provinceCode, provinceCode) && fits(body.merchNo, merchNo),
      ),
      body,
    )
  })

  get('/koru/mobile/koruWonderfulReview/detail/:id', ({ params }) => reviewOf(params.id))
  // `void` keeps the new count out of the answer.
  get('/koru/mobile/koruWonderfulReview/clickCount/:id', ({ params }) => void (reviewOf(params.id).hitNums += 1))
  // The files are built anew for each page, but from the review's id alone, so the pages of one
  // album fit together.
  post<AlbumQuery>(unconfirmedPaths.albumFiles, ({ body }) => paged(filesOf(reviewOf(body.businessId)), body))
})
