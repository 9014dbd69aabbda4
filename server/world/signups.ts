import type { Signup } from '@/records/mine'
import { fromNow } from './calendar'

let lastTraining = 0
const training = (
  goodsShortName: string,
  identityLevelName: string,
  [provinceName, cityName]: [string, string],
  [start, end]: [number, number],
  result?: number,
): Signup => {
  const id = `T${++lastTraining}`
  return {
    signNo: `S${id}`,
    koruGoodsInfo: {
      goodsShortName,
      thumbnail: `/files/sample/court/${lastTraining}.jpg`,
      useStartTime: fromNow(start, '09:00:00'),
      useEndTime: fromNow(end, '17:00:00'),
    },
    goodsInfo: JSON.stringify({ id, category: '1' }),
    result,
    identityLevelName,
    provinceName,
    cityName,
  }
}

/** Training sign-ups by member. */
export const trainings: Partial<Record<string, Signup[]>> = {
  U800003: [
    training('高级教练员培训班', '高级教练员', ['北京市', '北京市'], [12, 15]),
    training('青少年体能训练专题培训', '中级教练员', ['浙江省', '杭州市'], [-1, 1]),
    training('中级教练员培训班', '中级教练员', ['北京市', '北京市'], [-80, -78], 1),
    training('晋级测试考官培训', '考官培训', ['上海市', '上海市'], [-200, -200], 2),
  ],
}
