import type { Banner } from '@/records/home'
import { keepFile } from '../../files/store'
import { competitions } from '../../world/games'

/** A web page outside the app, for the banner that leads to one. */
const notice = `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>赛季公告</title>
<style>body { margin: 0; padding: 24px; font: 16px/1.8 system-ui, sans-serif; color: #1f2329 } h1 { font-size: 22px }</style>
<h1>新赛季，一起上场</h1>
<p>本赛季的3x3公开赛、青训赛事与晋级测试已陆续开放报名。</p>
<p>参赛前请确认个人信息完整，并提前三十分钟到场签到、热身。</p>
<p><a href="#more">查看更多</a></p>
<p id="more">各站点的具体安排以赛事详情页为准。</p>
</html>`
keepFile('content/notice.html', { bytes: Buffer.from(notice), mime: 'text/html; charset=utf-8' })

const banner = (picture: string, adUrl: string): Banner => ({ imgUrl: `/files/sample/${picture}.jpg`, adUrl })

const ofEvent = `/pages_D/vivew/competition/eventDetails?goodsId=${competitions[0]!.goodsId}`
const ofGoods = '/pages_C/vivew/shopping/shoppinGoods?id=SG1002'
const ofArticle = '/pages/index/aherf?str=wz&id=5001'

/** By home merchant. One without banners shows the pictures of its theme. */
const banners: Partial<Record<string, readonly Banner[]>> = {
  '': [
    banner('banner/8', ofEvent),
    banner('banner/27', '/files/content/notice.html'),
    banner('banner/25', ofArticle),
    banner('showcase/16', ofGoods),
  ],
  M1001: [banner('banner/16', ofEvent)],
  M2001: [],
}

export const bannersOf = (merchNo = '') => banners[merchNo] ?? banners['']

/** Articles that a catalogue entry may name, by its id. */
export const catalogArticles: Partial<Record<string, string>> = {
  5001:
    '<h2>关于KORU篮球</h2><p>KORU篮球由各地训练中心、教练员与球员共同组成。</p>' +
    '<p><img src="/files/sample/youth/0.jpg"></p><p>在这里，你可以参加测试、训练和比赛，也可以记录自己的成长。</p>' +
    '<p><a href="/files/content/notice.html">本赛季公告</a></p>',
}
