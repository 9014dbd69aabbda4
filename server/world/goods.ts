/** What the shop sells. */
interface Goods {
  goodsId: string
  goodsName: string
  thumbnail: string
  /** The businesses (`commType`) after whose payment it is recommended. */
  recommendedAfter: string[]
}

const samples: [name: string, recommendedAfter: string[]][] = [
  ['KORU 青训比赛服套装 透气速干 可印号码', ['1', '2']],
  ['KORU 少年实战篮球鞋 防滑耐磨', ['1', '2', '5']],
  ['KORU 晋级测试指定用球 5号', ['1', '3', '5']],
  ['KORU 教练员装备包 独立鞋仓', ['4', '5']],
  ['KORU 运动水壶 750ml', ['1', '5', '8']],
]

export const goods: Goods[] = samples.map(([goodsName, recommendedAfter], at) => ({
  goodsId: `SG${1001 + at}`,
  goodsName,
  thumbnail: `/files/sample/goods/${at}.jpg`,
  recommendedAfter,
}))
