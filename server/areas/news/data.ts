/*
 * Builds the in-memory articles, reviews and album files that the news routes answer from. `item`
 * numbers the articles as the list is evaluated and derives id, picture, date and counters from
 * that number, so the order of the list decides the ids. The routes raise counters and fill sets
 * on these same objects, so changes last as long as the process. Albums aren't stored: `filesOf`
 * computes them from the review's id, so review 601 gets 14 + 4207 % 40 = 21 files on each call.
 */
import type { AlbumFile } from '@/records/highlights'
import type { NewsDetail, Review } from '@/records/news'
import { pick } from '../../../src/common/lib/pick'
import { nthOf } from '../../core/lists'
import { fromNow } from '../../world/calendar'
import { inCities, townOf } from '../../world/venues'

/**
 * Left out of the stored article because each reply works them out from the account sets below.
 */
type Counters = 'likeNumber' | 'likeStatus' | 'collectionNumber' | 'collectStatus'

export interface NewsSample extends Omit<NewsDetail, Counters> {
  /** Empty: news for everyone. */
  cityCode: string
  /** Accounts, and how many of them there were before this server started. */
  likes: Set<string>
  /**
   * Added to the size of the set for the number shown: 37 earlier likes and two accounts in
   * `likes` give 39.
   */
  earlierLikes: number
  collections: Set<string>
  earlierCollections: number
}

const story = (title: string, picture: number) =>
  `<p>KORU篮球今日发布消息：${title}。各地站点已同步收到通知，会员可以在“我的”页面查看与自己相关的安排。</p>` +
  `<p><img src="/files/sample/news/${picture}.jpg" alt=""></p>` +
  '<h3>你需要知道的</h3><ul><li>具体时间与地点以各站点的通知为准</li><li>未成年人参加活动须有家长陪同</li><li>如有疑问，请联系所在站点或拨打客服电话</li></ul>' +
  '<p>我们希望每一位走上球场的人都能安全、快乐地打球，也欢迎大家在社区分享自己的篮球故事。</p>'

/**
 * Shared by the calls of `item`. A new article at the top of the list would shift the ids, dates
 * and pictures of those after it, and the test counts on 801 being the first.
 */
let last = 0
/**
 * The third call gives id 803, 751 hits and 111 % 90 = 21 earlier likes. `more` is spread last, so
 * it replaces derived values, such as a thumbnail with an empty text; the picture inside `content`
 * stays.
 */
const item = (title: string, more: Partial<NewsSample> = {}): NewsSample => {
  const number = ++last
  return {
    id: String(800 + number),
    title,
    thumbnail: `/files/sample/news/${number}.jpg`,
    publishTime: fromNow(-2 * number, '10:20:00'),
    content: story(title, number),
    contentUrl: '',
    cityCode: '',
    hitsNumber: 230 * number + 61,
    sharesNumber: 3 * number,
    likes: new Set(),
    earlierLikes: (number * 37) % 90,
    collections: new Set(),
    earlierCollections: number * 4,
    ...more,
  }
}

/**
 * `readonly` fixes which articles there are, not what they hold: the routes still change their
 * counters and sets.
 */
export const news: readonly NewsSample[] = [
  item('2026 KORU 3x3城市联赛开启报名，十二座城市等你来战'),
  item('晋级测试新版评分标准发布', { thumbnail: '' }),
  item('北京赛区：少年3x3决赛日观赛指南与交通提示', { cityCode: '110100' }),
  item('教练员注册年审通知：请在月底前完成线上学习并上传继续教育证明材料', {
    contentUrl: '/pages_A/vivew/onlineCourses/onlineCoursesList?categotizeNo=3',
  }),
  item('如何帮助孩子安全度过生长期？运动医学专家谈青少年训练负荷与恢复'),
  item('上海滨江球馆夏季开放时间', { cityCode: '310100' }),
  item('裁判员公益讲座回顾'),
  item('女子篮球体验课新增六个城市'),
  item('小篮球进校园：本学期走进四十所小学'),
  item('KORU商城会员价上线'),
  item('考官说：晋级测试最容易丢分的五个细节'),
  item('年度优秀站点与教练员名单公布'),
]

interface ReviewSample extends Review {
  provinceCode: string
  cityCode: string
  merchNo: string
}

const occasions = [
  '城市联赛决赛日',
  '少年3x3总决赛',
  'U4-U9晋级测试',
  '亲子篮球开放日',
  '街头之夜扣篮大赛精彩瞬间',
  '训练营结营仪式',
]

/**
 * `nth` picks the occasion, while `number` gives id, picture and hits: number 4 becomes id 604
 * with 332 hits.
 */
export const reviews: readonly ReviewSample[] = inCities(
  { 北京市: 6, 上海市: 5, 广州市: 3, 深圳市: 1, 成都市: 2, 杭州市: 4, 西安市: 2 },
  (venue, nth, number) => {
    const shortTitle = `${townOf(venue)}${nthOf(occasions, nth)}`
    return {
      id: String(600 + number),
      title: `精彩回顾｜${shortTitle}`,
      shortTitle,
      thumbnail: `/files/sample/review/${number}.jpg`,
      ...pick(venue, 'provinceCode', 'cityCode', 'merchNo'),
      hitNums: number * 83,
    }
  },
)

/** Photos, and now and then a film. */
export const filesOf = ({ id }: Review): AlbumFile[] =>
  Array.from({ length: 14 + ((Number(id) * 7) % 40) }, (_, at) =>
    at % 13 === 4
      ? { fileUrl: `/files/sample/video/${at}.mp4`, fileType: '2' }
      : { fileUrl: `/files/sample/${at % 3 ? 'still' : 'reel'}/${Number(id) + at}.jpg`, fileType: '1' },
  )
