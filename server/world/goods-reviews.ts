/*
 * Keeps the reviews that buyers write about shop goods, in one map by id. Sample reviews are made
 * for a goods the first time its reviews are asked for, and new ones join them through
 * `addReview`. Both go through `keep`, which gives out the ids, and `reviewRecord` turns a stored
 * review into its public form.
 */
import type { ShopGoodsComment } from '@/records/goodsReviews'
import { pick } from '../../src/common/lib/pick'
import { latestFirst, nthOf } from '../core/lists'
import { hoursAgo, timeText } from './calendar'
import type { Goods, GoodsLine } from './goods'
import type { Person } from './people'
import { samplePortrait } from './portraits'
import { orgCode } from './sample-people'

/** What a buyer says of a line. */
export interface Opinion {
  text: string
  pictures: string[]
  /** Values of the parameter "commentTags". */
  tags: string[]
  anonymous: boolean
}

interface GoodsReview extends Opinion, GoodsLine {
  id: string
  writer: Pick<Person, 'nickname' | 'headImg'>
  time: string
  /** The merchant answers once. */
  answer?: { text: string; time: string }
}

/**
 * Tracked apart from the reviews themselves: a goods may already have one from `addReview` and
 * still need its samples.
 */
const sampled = new Set<Goods>()
const byId = new Map<string, GoodsReview>()

/** The reviews of a goods, the latest first. Its samples are made when someone first asks. */
export function reviewsOf(goods: Goods): GoodsReview[] {
  if (!sampled.has(goods)) samplesOf(goods).forEach(keep)
  sampled.add(goods)
  // `filter` returns a new array, so sorting doesn't disturb the map.
  return [...byId.values()].filter((review) => review.goods === goods).sort(latestFirst('time'))
}

export const reviewById = (id: unknown) => byId.get(String(id))

function keep(review: Omit<GoodsReview, 'id'>) {
  // The id follows from the map's size, starting at GR10001. This stays unique only while no
  // review is ever deleted. Sample ids depend on which goods is asked for first.
  const id = `GR${10_001 + byId.size}`
  byId.set(id, { ...review, id })
}

export function addReview(writer: Person, line: GoodsLine, opinion: Opinion, time = timeText()) {
  // Only the goods, spec and quantity are taken from the line, so its other fields don't end up in
  // the review.
  keep({ ...opinion, ...pick(line, 'goods', 'spec', 'quantity'), writer, time })
}

/** What anyone may read; nothing in an anonymous review tells who wrote it. */
export function reviewRecord(review: GoodsReview): ShopGoodsComment {
  const { id, spec, writer, anonymous, pictures, answer } = review
  const { goodsId: goodsNo, attrId: attrNo, attrName, merchNo } = spec
  return {
    id,
    orgCode,
    merchNo,
    goodsNo,
    attrNo,
    attrName,
    goodsNum: review.quantity,
    commentInfo: review.text,
    commentPicUrl: pictures.length ? JSON.stringify(pictures.map((url) => ({ url, show: '1' }))) : '',
    commentTags: review.tags.join(),
    commentTime: review.time,
    anonymousStatus: anonymous ? '1' : '0',
    commentUserName: anonymous ? '' : writer.nickname,
    commentUserHeadImg: anonymous ? '' : writer.headImg,
    replyList: answer ? [{ id, commentId: id, orgCode, merchNo, replyInfo: answer.text, replyTime: answer.time }] : [],
  }
}

const writers = [
  '浩浩爸爸',
  '小满妈妈',
  '后仰跳投',
  '朵朵家',
  '周末打球的老张',
  '球友6208',
  '乐乐和他的篮球',
  '阿May',
  '控卫小林',
]
const opinions: [text: string, tags: string[], answer?: string][] = [
  ['孩子很喜欢，收到当天就带去训练了，做工比想象中好。', ['1', '4'], '感谢支持，祝小球员训练愉快！'],
  ['发货很快，隔天就到了，包装也结实。', ['2', '5']],
  ['教练推荐买的，用了两周没有问题，这个价格很值。', ['1', '3']],
  ['', []],
  ['颜色比图片稍深一点，其他都还好。', [], '不同屏幕会有些色差，不合适七天内可以联系我们退换。'],
  ['质量很好 物流很快 ', ['1', '2']],
  ['第二次回购了，队里几个孩子一起买的，客服回复也及时。', ['3', '4']],
  ['规格和描述一致，比赛前刚好赶上。', ['2']],
]

/** About one buyer in six has written; SG1001 has 45 reviews. */
function samplesOf(goods: Goods): Omit<GoodsReview, 'id'>[] {
  // SG1001 gives 0, and each later goods starts one step further into the lists, so neighbouring
  // goods don't open with the same review.
  const number = Number(goods.goodsId.replace(/\D/g, '')) - 1001
  // 100 buyers give 16 reviews; from 270 buyers on the limit of 45 applies.
  return Array.from({ length: Math.min(45, Math.floor(goods.buyers / 6)) }, (_, at) => {
    const n = number + at
    const [text, tags, answer] = nthOf(opinions, n)
    // The gaps widen with age: 5, 27, then 53 hours ago. Starting at 5 keeps an answer, 3 hours
    // after its review, in the past.
    const hours = 5 + at * at * 2 + at * 20
    return {
      goods,
      spec: nthOf(goods.specs, n * 3),
      quantity: n % 6 === 2 ? 2 : 1,
      text,
      tags,
      writer: {
        nickname: nthOf(writers, n),
        headImg: n % 9 === 5 ? '' : samplePortrait(n % 9, nthOf(['1', '0'], n % 9)),
      },
      pictures: text ? Array.from({ length: nthOf([2, 0, 0, 1, 0, 0, 4], n) }, (_, i) => nthOf(goods.pictures, i)) : [],
      anonymous: n % 5 === 2,
      time: hoursAgo(hours),
      answer: answer ? { text: answer, time: hoursAgo(hours - 3) } : undefined,
    }
  })
}
