/*
 * Serves the lists, details, time slots, lecturers and rankings of tests and trainings. Handlers
 * check the request with needs, look up goods or an option, and build rows from the sample world
 * at each call, so sales counts follow new sign-ups. Lists pass through select and then paged, so
 * that a page is cut from what is left after filtering. Several endpoints serve two kinds of page,
 * told apart by whether one field was sent at all.
 */
import type { RankedTest, RankedTestQuery, TestOrTrainingQuery, TestRankingQuery } from '@/records/events'
import type { GoodsDetail, LevelLecturers, LevelQuery, LevelSlots, TimeSlot } from '@/records/tests'
import { pick } from '../../../src/common/lib/pick'
import { area } from '../../core/area'
import { paged, refuse } from '../../core/envelope'
import { fits, mentions, reaches } from '../../core/filters'
import { filled, needs, present } from '../../core/forms'
import { inCity, select } from '../../world/calendar'
import { rankedTests, ranking } from '../../world/results'
import { orgCode } from '../../world/sample-people'
import { goodsRow, takersOf } from '../../world/signups'
import { goodsOf, testsAndTrainings, type Goods } from '../../world/tests'
import { lecturers, lecturersOf, testNotes, trainingNotes } from './data'

/**
 * Filtered anew at each call, because approving an application adds goods while the server runs.
 */
const published = () => testsAndTrainings.filter(({ publishStatus }) => publishStatus === '1')
/**
 * No publish status is tested here. The detail hands publishStatus on to the page instead.
 */
const known = (key: unknown) => goodsOf(key) ?? refuse('活动不存在')

/**
 * Refuses in two steps, first for unknown goods and then for a level that these goods do not have,
 * so an attrId from another event is not accepted.
 */
const optionOf = (query: Partial<LevelQuery>) =>
  known(query.goodsId).options.find(({ attrId }) => attrId === query.attrId) ?? refuse('级别不存在')

/**
 * Gives two paths joined by a comma. For a test and number 3 they are '/files/sample/test/4.jpg'
 * and '/files/sample/venue/3.jpg'.
 */
const picturesOf = ({ category }: Goods, number: number) =>
  `/files/sample/${category === '0' ? 'test' : 'training'}/${number + 1}.jpg,/files/sample/venue/${number}.jpg`

function detailOf(goods: Goods): GoodsDetail {
  const row = goodsRow(goods)
  const { publishStatus, contactsTel } = goods
  // Decides where the description goes: a test has one text at the top and blank ones in its
  // options, a training has it the other way round.
  const isTest = goods.category === '0'
  return {
    ...row,
    publishStatus,
    contactsTel,
    originalPrice: row.originalPriceMin,
    presentPrice: row.presentPriceMin,
    detailImg: `${goods.thumbnail},${picturesOf(goods, Number(goods.id))}`,
    context: isTest ? testNotes(goods) : '',
    // Anyone sees these, so an account shows its avatar and not the ID photo that it has sent.
    signUserHeadImg: takersOf(goods)
      .slice(-20)
      .map(({ account, person }) => (account ? account.headImg : person.idPhotoUrl)),
    goodsAttrInfoList: goods.options.map((option) => {
      const { attrName, identityLevel } = option
      // Numbered by level here and by goods id above, so options of one event can show different
      // pictures.
      const pictures = picturesOf(goods, Number(identityLevel))
      return {
        ...pick(option, 'attrId', 'stock', 'originalPrice', 'presentPrice'),
        attrName,
        identityLevel,
        ...pick(goods, 'goodsId', 'merchNo', 'useStartTime', 'useEndTime'),
        attrShortName: attrName,
        saleNum: takersOf(option).length,
        detailImg: pictures,
        thumbnail: pictures,
        context: isTest ? '' : trainingNotes(option),
      }
    }),
  }
}

type RankedLevelQuery = Pick<RankedTest, 'orgCode' | 'goodsId' | 'choiceIdentityLevel'>

export default area(({ get, post }) => {
  post<TestOrTrainingQuery & { goodsShortName: string; keywords: string }>(
    ['/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfMobile', '/koru/mobile/koruGoodsInfo/newList'],
    ({ body }) => {
      // The lists' own pages narrow them by year, the modules of other pages by a city.
      const own = body.buyTime === undefined ? { appletCityCode: present } : {}
      // The check depends on buyTime being sent at all: without it appletCityCode must be there
      // too, while a blank buyTime still counts as sent.
      needs(body, {
        orgCode,
        merchNo: present,
        category: ['0', '1'],
        status: present,
        provinceCode: present,
        cityCode: present,
        ...own,
      })
      // A missing filter lets everything through, since any text starts with and includes ''. A
      // buyTime of '2025' keeps goods whose sign-up starts in that year. The short name wins over
      // keywords when both are filled.
      const asked = published().filter(
        (goods) =>
          fits(body.category?.toString(), goods.category) &&
          fits(body.identityType, goods.identityType) &&
          fits(body.provinceCode, goods.provinceCode) &&
          goods.cityCode !== body.ignoreCityCode &&
          goods.buyStartTime.startsWith(body.buyTime ?? '') &&
          goods.useStartTime.startsWith(body.useTime ?? '') &&
          goods.goodsShortName.includes(body.goodsShortName || body.keywords || ''),
      )
      return paged(select(asked.map(goodsRow), inCity(body)), body)
    },
  )

  get('/koru/mobile/koruGoodsInfo/detail/:id', ({ params }) => detailOf(known(params.id)))

  post<LevelQuery>('/koru/mobile/koruAttrTimes/queryAttrTimes', ({ body }): LevelSlots => {
    const { identityLevel, slots } = optionOf(body)
    const attrTimesGroup: Record<string, TimeSlot[]> = {}
    for (const slot of slots) {
      // The day is the first ten characters of the start, so '2025-03-08 14:00:00' goes under
      // '2025-03-08'. The list for a day is made with its first slot, and a day without slots has
      // no key.
      const day = (attrTimesGroup[slot.startTime.slice(0, 10)] ??= [])
      // The slot is copied before the count is added, so the stored slot keeps no outdated
      // saleNum.
      day.push({ ...slot, saleNum: takersOf(slot).length })
    }
    return { identityLevel, attrTimesGroup }
  })

  post<LevelQuery>('/koru/mobile/koruAttrTeachRef/queryTeachForGoodsIdAndAttrId', ({ body }): LevelLecturers => {
    const option = optionOf(body)
    return {
      goodsId: known(body.goodsId).goodsId,
      identityLevel: option.identityLevel,
      teacherInfoList: lecturersOf(option),
    }
  })

  post<LevelQuery & { id: string }>('/koru/mobile/koruTeacherInfo/detail', ({ body }) => {
    // Both must be filled although the lecturer is found by id alone. Whether that lecturer
    // teaches this level is not tested.
    needs(body, { goodsId: filled, attrId: filled })
    return lecturers.find(({ id }) => id === body.id) ?? refuse('讲师不存在')
  })

  get('/koru/mobile/koruTeacherInfo/getAllGoods/:id', ({ params }) => {
    // some stops at the first match, so goods appear once even if the lecturer teaches several of
    // their levels.
    const taught = published().filter(({ options }) => options.flatMap(lecturersOf).some(({ id }) => id === params.id))
    return select(taught.map(goodsRow), {})
  })

  post<RankedTestQuery & { registerUserId: string }>(
    '/koru/mobile/koruGoodsInfo/queryHomePageGoodsInfo',
    ({ body, visitor }) => {
      // The page that chooses a test asks by province, the home tab for its user.
      const isHome = body.provinceCode === undefined
      // For the home tab the id expected is that of the signed-in visitor, and undefined if there
      // is none.
      const own = isHome ? { type: '1', registerUserId: visitor?.registerUserId } : { type: '2' }
      needs(body, { orgCode, merchNo: present, cityCode: present, ...own })
      const asked = rankedTests().filter(
        (test) => fits(body.provinceCode, test.provinceCode) && mentions(body.goodsShortName, test.goodsShortName),
      )
      return paged(select(asked, body), body)
    },
  )

  post<RankedLevelQuery>('/koru/mobile/koruGoodsInfo/queryGoodsAttrInfo', ({ body }) => {
    // The test has to be found before the check, because its own levels are the values allowed for
    // choiceIdentityLevel.
    const test = rankedTests().find(({ goodsId }) => goodsId === body.goodsId) ?? refuse('晋级测试不存在')
    needs(body, { orgCode, choiceIdentityLevel: test.identityLevelListName.map(({ value }) => value) })
    return pick(test, 'choiceIdentityLevel', 'choiceIdentityLevelName', 'identityLevelListName')
  })

  post<TestRankingQuery>('/koru/mobile/koruSignupInfo/newRankingList', ({ body }) => {
    // The home tab ranks one test, the boards also a province or the country.
    const reach = body.provinceCode === undefined ? { goodsId: filled } : {}
    needs(body, { orgCode, merchNo: present, rank: filled, identityLevel: present, ...reach })
    // Picks the rank to judge by from the narrowest area sent: goodsId wins even if a province is
    // sent too, and with neither it is the rank in the country.
    const place = body.goodsId ? 'siteRank' : body.provinceCode ? 'provinceRank' : 'countryRank'
    return paged(
      ranking(body.identityLevel ?? '', body).filter((result) => reaches(body.rank, result[place])),
      body,
    )
  })
})
