/*
 * Holds the sample messages of each account as sketches, with an age in place of a date. The
 * messages routes walk through these lists at load and leave each sketch in its account's mailbox.
 * A sketch may open a page, whose parameters stand either in the url's query or in extras.
 * Sketches without read set are the ones meant to show up as new.
 */
import { thisYear } from '../../world/calendar'
import { competitions, youthGames } from '../../world/games'
import type { Sketch } from '../../world/messages'

/**
 * Ages are counted in minutes, so the reminder with age 12 is twelve minutes old.
 */
const HOUR = 60
/**
 * A day is 1440 minutes. The weekly summaries use (week + 1) * 7 * DAY: number 14 is 7 days old
 * and number 1 is 98 days old.
 */
const DAY = 24 * HOUR

const competitionPage = 'pages_D/vivew/competition/eventDetails'
const youthGamePage = 'pages_D/vivew/youthGame/competition/eventDetails'

/**
 * Two accounts list this same object, so any change made to it would show in both.
 */
const newGame: Sketch = {
  title: '青训赛事报名已开始',
  text: `${youthGames[0]!.goodsName}报名已开始，名额有限，报满即止。`,
  age: 3 * DAY,
  url: youthGamePage,
  extras: { goodsId: youthGames[0]!.goodsId, isUserPerfect: '1' },
}

/**
 * The folder chooses between the two kinds of competition, which have their own registration pages
 * under the same sub-path. Giving the wrong folder opens the page of the other kind.
 */
const entered = (folder: string, teamSignNo: string, teamName: string): Sketch => ({
  title: '报名成功',
  text: `“${teamName}”已完成报名，点击查看报名详情。`,
  age: 2 * DAY,
  read: true,
  url: `${folder}/registrationDetails/registrationDetails`,
  extras: { teamSignNo },
})

/**
 * The constant assertion keeps each row a pair of title and file name. Without it the rows would
 * widen to string arrays and the pairing would be lost to the type checker.
 */
const materials = [
  ['U10训练计划', 'training-plan.docx'],
  ['三对三基础战术', 'tactics.pptx'],
  ['阶段测验成绩', 'scores.xlsx'],
  ['教练员手册', 'handbook.pdf'],
  ['训练营海报', 'poster.jpg'],
  ['场地示意图', 'court.svg'],
  ['结营合影', 'team-photo.tiff'],
  ['家长须知', 'notes.txt'],
  ['运球示范', 'dribbling.mp4'],
] as const

/**
 * The nine ages run from 4 to 28 days in steps of 3, which fits between the neighbours of 3 and 33
 * days and keeps the list newest first. An eleventh entry would be 34 days old and break that
 * order. The type is the part after the first dot, such as docx, so a file name may hold only one
 * dot.
 */
const materialMessages = materials.map(([name, file], at): Sketch => ({
  title: `学习资料：${name}`,
  text: `教练分享了《${name}》，点击查看。`,
  age: (4 + 3 * at) * DAY,
  read: true,
  url: `pages_A/vivew/learningMaterials/appPdf?url=/files/sample/document/${file}&type=${file.split('.')[1]}`,
}))

/** By account, the newest first. */
export const sampleMessages: Record<string, Sketch[]> = {
  800001: [
    newGame,
    {
      title: '欢迎加入KORU篮球',
      text: '设置头像和昵称，让教练和球友一眼认出你。',
      age: 4 * DAY,
      read: true,
      url: 'pages_A/vivew/information/information_jb',
    },
    {
      title: '来社区认识新球友',
      text: '训练心得、比赛集锦都在社区，去看看大家在聊什么。',
      age: 4 * DAY + HOUR,
      read: true,
      url: 'pages_C/vivew/realTimeList/realTimeList',
    },
  ],
  800002: [
    {
      title: '训练提醒',
      text: '林一诺今天 18:00 在KORU朝阳训练中心有训练课。\n请提前十五分钟到场，带好水杯和护具。',
      age: 12,
    },
    {
      title: '晋级证书已颁发',
      text: '林一诺历次晋级测试的证书已放入“我的证书”。',
      age: 5 * HOUR,
      url: 'pages/my/certificate?userId=P800021&isPlayer=1',
    },
    newGame,
    ...materialMessages,
    {
      title: '会员卡充值说明',
      text: '线上充值正在筹备，开通前请到站点前台办理。点击查看是否已开通。',
      age: 33 * DAY,
      read: true,
      url: 'pages_B/vivew/vipCard/cardRecharge',
    },
    {
      title: '成长报告已生成',
      text: '林一诺的晋级测试成长报告已生成，点击查看各项成绩与分析建议。',
      age: 39 * DAY,
      read: true,
      url: 'pages_B/vivew/report1/report1?userId=P800021&signNo=S5006P800021',
    },
    {
      title: '个人信息已更新',
      text: '你的就读/毕业院校已更新为北京体育大学，一年后可再次修改。',
      age: 40 * DAY,
      read: true,
      url: 'pages_A/vivew/information/information_gr',
    },
  ],
  800003: [entered('pages_D/vivew/youthGame', 'QT2002', '朝阳小飞侠')],
  800008: [
    entered('pages_D/vivew', 'TT2008', '星火飞鹰'),
    {
      title: '3x3世界排名已更新',
      text: '你最近参加的赛事已计入世界排名，点击查看。',
      age: 2 * DAY,
      url: 'pages_D/vivew/youthGame/ththList/playerProfile?PlayerId=U800008&isKoru=true',
    },
    {
      title: '本月青训赛事',
      text: '广州市的青训赛事已发布，欢迎带小球员参加。',
      age: 6 * DAY,
      url: 'pages_D/vivew/youthGame/ththList/ththList?citycode=440100&regText=广州市',
    },
  ],
  800011: [
    {
      title: '关于全国青少年三对三篮球冠军赛暨城市邀请赛西北大区总决赛比赛场地与检录时间调整的通知',
      text: [
        '各参赛队、教练员、裁判员：因场馆设备检修，原定于乌鲁木齐市体育馆进行的比赛改在新疆体育中心进行，检录时间提前至上午八点三十分。',
        '请各队凭报名时填写的证件办理检录，未携带证件的球员不能上场。',
        `赛事说明：https://koru.example/notices/northwest-final?season=${thisYear()}&group=U14-elite-girls`,
      ].join('\n'),
      age: 26 * HOUR,
      url: competitionPage,
      extras: { goodsId: competitions[0]!.goodsId },
    },
    ...Array.from({ length: 14 }, (_, week) => ({
      title: `第${14 - week}周执教小结`,
      text: '本周的训练记录已生成。',
      age: (week + 1) * 7 * DAY,
      read: true,
    })),
  ],
}
