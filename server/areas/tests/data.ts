/*
 * Holds the sample lecturers and the descriptive HTML for tests and trainings. Lecturers are built
 * once from a short table and picked by level through their position in it, while the notes are
 * put together at each call from the goods or the option.
 */
import type { Lecturer } from '@/records/tests'
import { samplePortrait } from '../../world/portraits'
import type { Goods, Option } from '../../world/tests'

/**
 * The order matters: the position sets the id, the portrait, the teacher status and the numbers in
 * the résumé, and teaches refers to it. Add new people at the end.
 */
const people = [
  ['沈国梁', '中国', '国家级篮球教练员，青训课程总监', '青少年基本技术教学'],
  [
    '马尔科·彼得罗维奇',
    '塞尔维亚',
    '青年梯队主教练，欧洲青训体系讲师，从事青少年篮球教学二十五年',
    '比赛阅读与战术启蒙',
  ],
  ['许文婧', '中国', '运动康复学博士', '体能训练与损伤预防'],
  ['韩东', '中国', '晋级测试主考官', '测试标准与执考规范'],
  ['唐晓峰', '中国', '体育学院副教授', '训练课设计'],
] as const

/**
 * Position 2 gives id 'L3', teacherStatus '2', 12 + 3 * 2 = 18 years and 300 + 140 * 2 = 580
 * trained coaches.
 */
export const lecturers: Lecturer[] = people.map(([nameChn, countryName, introduction, subject], at) => ({
  id: `L${at + 1}`,
  photo: samplePortrait(at, nameChn === '许文婧' ? '0' : '1'),
  nameChn,
  teacherStatus: at < 2 ? '1' : '2',
  countryName,
  introduction,
  resume:
    `<p>${nameChn}，${introduction}。</p><h3>主讲方向</h3><p>${subject}。课程以场上示范为主，每个单元都留有分组试讲和点评的时间。</p>` +
    `<h3>经历</h3><ul><li>执教青少年队伍${12 + 3 * at}年</li><li>参与编写KORU篮球晋级测试大纲</li><li>累计培训教练员${300 + 140 * at}余人</li></ul>`,
}))

/**
 * Keys are identity levels and values are positions from 0, so level 22 with [0, 1, 2] means L1,
 * L2 and L3. A position past the end of the table would put undefined into the result.
 */
const teaches: Partial<Record<string, number[]>> = { 21: [0, 4], 22: [0, 1, 2], 23: [1], 31: [3], 41: [2, 4] }

/**
 * A level that is not in the table has no lecturers and gives an empty list.
 */
export const lecturersOf = ({ identityLevel }: Option): Lecturer[] =>
  (teaches[identityLevel] ?? []).map((at) => lecturers[at]!)

const list = (...items: string[]) => `<ul>${items.map((item) => `<li>${item}</li>`).join('')}</ul>`
const refunds = '<h3>退款</h3><p>报名截止前可在“我的报名”中申请退款，截止后请联系工作人员。</p>'

/**
 * Takes the goods, as the text holds for the event as a whole and needs its address. trainingNotes
 * takes an option, because its text names the level.
 */
export const testNotes = ({ address }: Goods): string =>
  '<p>晋级测试按年龄分级，考察运球、传球、投篮和体能。通过者获得相应级别的证书和积分。</p><h3>测试当天</h3>' +
  list(
    `请提前30分钟到${address}签到，并出示球员证件。`,
    '穿篮球鞋和运动服，测试服在现场领取。',
    '成绩在测试结束后三个工作日内公布。',
  ) +
  refunds

export const trainingNotes = ({ attrName }: Option): string =>
  `<p>${attrName}培训包括理论课、场上实践和结业考核，考核通过者获得证书。</p><h3>学员须知</h3>` +
  list('学员须年满十八周岁，身体健康。', '请携带身份证件、运动服和哨子。', '费用含教材和考核，不含食宿。') +
  refunds
