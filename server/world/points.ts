import type { PointsRank } from '@/records/mine'

/** Ranking points by account. */
export const points: Partial<Record<string, PointsRank[]>> = {
  800003: [{ integralType: '2', integral: 8650, userRank: 128, userProvinceRank: 9, provinceName: '北京市' }],
  800008: [{ integralType: '1', integral: 12860.5, userRank: 36, userProvinceRank: 5, provinceName: '广东省' }],
  800011: [
    { integralType: '1', integral: 1286400, userRank: 1, userProvinceRank: 1, provinceName: '新疆维吾尔自治区' },
    { integralType: '2', integral: 0, provinceName: '新疆维吾尔自治区' },
  ],
}
