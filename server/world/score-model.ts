import type { ScoreStandard } from '@/records/scores'

/** A value for the lowest level, U4, and one for the highest, U16; those between lie on the line. */
type ByLevel = readonly [lowest: number, highest: number]

/** Something that a promotion test measures. */
export interface Drill {
  paramCode: string
  name: string
  unit: string
  /** A time, to which penalties are added. */
  timed?: true
  decimals: number
  /** The values that earn 60 points and 100. Where the second is the smaller, less is better. */
  pass: ByLevel
  full: ByLevel
  rule: string
}

const drill = (paramCode: string, name: string, unit: string, pass: ByLevel, full: ByLevel, rule: string): Drill => ({
  paramCode,
  name,
  unit,
  pass,
  full,
  rule,
  decimals: unit === 's' ? 2 : 0,
})

const timed = (paramCode: string, name: string, pass: ByLevel, full: ByLevel, rule: string): Drill => ({
  ...drill(paramCode, name, 's', pass, full, rule),
  timed: true,
})

/** The drills of every level, in their groups. */
export const scoreModel: readonly { paramCode: string; name: string; drills: Drill[] }[] = [
  {
    paramCode: 'fitness',
    name: '身体素质',
    drills: [
      drill('longJump', '立定跳远', 'cm', [70, 190], [110, 250], '双脚同时起跳，测两次，取最好成绩。'),
      drill('sprint', '20米冲刺', 's', [7, 4.2], [5.4, 3.2], '站立式起跑，躯干过线停表。'),
      drill('skipping', '30秒跳绳', '次', [15, 60], [45, 100], '单摇，失误后可继续，计成功次数。'),
    ],
  },
  {
    paramCode: 'dribbling',
    name: '运球技术',
    drills: [
      timed('slalom', '绕桩运球', [32, 14], [22, 9], '绕过五个标志桶往返一次。碰倒标志桶罚1秒，漏绕罚2秒。'),
      timed('layup', '全场运球上篮', [40, 20], [28, 13], '左右手各上篮一次，投中为止。走步或两次运球罚2秒。'),
    ],
  },
  {
    paramCode: 'shooting',
    name: '传球与投篮',
    drills: [
      drill('passing', '30秒对墙传球', '次', [8, 22], [18, 36], '距墙两米，双手胸前传球，计接住的次数。'),
      drill('shots', '一分钟投篮', '个', [3, 6], [9, 14], '自投自抢，计投中的个数。'),
    ],
  },
]

export const drills = scoreModel.flatMap((group) => group.drills)

export const PASS = 60

const at = ([lowest, highest]: ByLevel, level: string) => lowest + ((highest - lowest) * (Number(level) - 1)) / 12

/** The value that earns so many points. */
export function valueFor({ pass, full, decimals }: Drill, level: string, points: number): number {
  const least = at(pass, level)
  const most = at(full, level)
  return Number((least + ((most - least) * (points - PASS)) / (100 - PASS)).toFixed(decimals))
}

/** From 0 to 100. */
export function pointsFor(of: Drill, level: string, value: number): number {
  const least = valueFor(of, level, PASS)
  const most = valueFor(of, level, 100)
  return Math.min(100, Math.max(0, PASS + ((100 - PASS) * (value - least)) / (most - least)))
}

const grades = Object.entries({ 优秀: 90, 良好: 75, 合格: PASS })

const gradeNames = [...grades.map(([name]) => name), '待提高']

/** The grade that so many points earn, from 0 for the best. */
export const gradeOf = (points: number) => grades.filter(([, least]) => points < least).length

export const lessIsBetter = ({ pass, full }: Drill) => full[0] < pass[0]

/** The best first, so that a value on a border gets the better level. */
export function standardsOf(of: Drill, level: string): ScoreStandard[] {
  const [best, worst] = lessIsBetter(of) ? [0, 999] : [999, 0]
  const borders = [best, ...grades.map(([, points]) => valueFor(of, level, points)), worst]
  return gradeNames.map((standardLevel, nth) => ({
    standardLevel,
    paramRange: borders
      .slice(nth, nth + 2)
      .sort((one, other) => one - other)
      .join('~'),
  }))
}
