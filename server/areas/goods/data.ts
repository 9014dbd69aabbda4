/*
 * Supplies the wording of the shop's pages: the guarantees that a merchant gives, and an HTML
 * description put together from an item's own name, pictures and specs. Loading the module also
 * stores a customer service page, so it has to be imported once for that page to exist.
 */
import type { ServiceGuarantee } from '@/records/goods'
import { keepFile } from '../../files/store'
import type { Goods, Merchant } from '../../world/goods'

const guarantees: ServiceGuarantee[] = [
  { title: '正品保证', content: '商品均由品牌方或授权渠道供货，支持验货。' },
  {
    title: '七天无理由退换',
    content: '签收七天内，商品完好、不影响再次销售的可以退换。印有号码或姓名的定制商品除外。',
  },
]

export function guaranteesOf({ freight: { freeFrom } }: Merchant): ServiceGuarantee[] {
  // Without a threshold the shared array itself is returned, so callers mustn't change it. A
  // `freeFrom` of 99 gives a new array whose last title is 满99包邮.
  if (!freeFrom) return guarantees
  return [...guarantees, { title: `满${freeFrom}包邮`, content: `本店商品满${freeFrom}元免运费，偏远地区除外。` }]
}

export const descriptionOf = ({ goodsName, pictures, specs }: Goods) =>
  `<p>${goodsName}。按青少年日常训练与比赛的需要选材，经各站点教练员和学员试用。</p>` +
  pictures.map((url) => `<p><img src="${url}" width="900" height="900"></p>`).join('') +
  `<h4>可选规格</h4><p>${specs.map(({ attrShortName }) => attrShortName).join('、')}</p>` +
  '<h4>购买须知</h4><ul><li>图片与实物可能略有色差，请以实物为准。</li><li>球队团购请先联系客服。</li></ul>'

/** The web page of a merchant's customer service. */
const service = `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>在线客服</title>
<body style="margin: 24px; font: 16px/1.8 system-ui, sans-serif">
<h2>浦东滨江篮球馆客服</h2>
<p>服务时间：每天 9:00 至 21:00。尺码、发货与退换问题，请致电 021-55550120。</p>
</html>`
keepFile('goodssource/service.html', { bytes: Buffer.from(service), mime: 'text/html; charset=utf-8' })
