import { $throTtle } from '@/common/lib/throttle'
import { navigateTo } from '@/platform/pages'

/** Opens a 3x3 competition or a youth game. */
export const checkDetail = $throTtle(({ goodsId }: { goodsId: string }, youth: boolean = false) =>
  navigateTo(`/pages_D/vivew${youth ? '/youthGame' : ''}/competition/eventDetails`, { goodsId }),
)
