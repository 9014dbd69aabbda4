/** By group: 0 a radar, 1 bars of all drills, 2 a chart for each. */
export const chartStyles: Partial<Record<string, number>> = { fitness: 0, dribbling: 2, shooting: 1 }

/** What a result says, by its grade. */
export const verdicts = [
  '表现优秀，请继续保持。',
  '表现良好，还有提升的空间。',
  '已达到合格线，需要巩固。',
  '暂未达到合格线，建议重点练习。',
]

/** By drill: the number of its picture, and what to practise. */
export const advice: Partial<Record<string, [icon: number, text: string]>> = {
  longJump: [38, '每周安排两次蛙跳和收腹跳，起跳时摆臂与蹬地同时发力，落地屈膝缓冲。'],
  sprint: [39, '多做十米起动和高抬腿练习，起跑时压低重心，过线之后再减速。'],
  skipping: [40, '用手腕摇绳、前脚掌着地，每天三组，每组三十秒，先求连贯再求速度。'],
  slalom: [41, '运球时抬头看路，变向时降低重心，弱侧手每天单独练习五分钟。'],
  layup: [42, '先慢速练熟左右两侧的三步上篮，再加上全场推进，注意最后一步向上起跳。'],
  passing: [43, '传球时伸臂翻腕，接球时主动迎球，对墙画一个目标，练习传到同一位置。'],
  shots: [44, '从篮下近距离练起，保持出手动作一致，投中十个后再后退一步。'],
}
