/*
 * Describes the office pages for statistics, sign-ups, players, coaches, examiners, campuses and
 * recommenders. Each row spreads one of two viewers, organisation or site, which brings the login
 * and the stored codes together. Detail pages that expect a record get it through row, as JSON
 * text in the query; for recommenders that record is first fetched from the API.
 */
import type { Row } from '../support/row'

const office = '/pages_A/vivew/mobileoffice'
const organisation = { as: '13800000005', stored: { mobileorgCode: '10000001', mobileMerchNo: '' } }
/**
 * Has the same mobileorgCode as organisation; the login and mobileMerchNo tell the two apart.
 */
const site = { as: '13800000004', stored: { mobileorgCode: '10000001', mobileMerchNo: 'M1001' } }
/**
 * row({ id: '100104' }) gives { query: { row: '{"id":"100104"}' } }. It sets query whole, so
 * spreading it beside another query would leave just the later one.
 */
const row = (record: object) => ({ query: { row: JSON.stringify(record) } })

/**
 * Partial, because route and shows come from the row that spreads it. What it adds is prepare,
 * whose query holds the record just as the API gave it.
 */
const recommender = (keyWords: string): Partial<Row> => ({
  async prepare(app) {
    // Takes the first hit for keyWords, asked for with the organisation's login. An empty answer
    // leaves found undefined, and JSON.stringify turns that into undefined too, so nothing fails
    // here and the page opens without a record.
    const [found] = await app.call<object[]>(organisation.as, 'POST', '/koru/mobile/koruChnMerchApply/list', {
      keyWords,
    })
    return row(found!)
  },
})

/**
 * Changing counts and masked values are matched by shape: \d{3}\*{11}\w{4} wants 18 characters, of
 * which the middle eleven are asterisks.
 */
export default [
  {
    route: '/pages_B/vivew/dataStatistics/dataStatistics',
    ...organisation,
    shows: ['王建国,', /待审批 [1-9]/, /未生效 \d 已生效 \d\d/, '累计用户', '当年退款金额', '当年报名球队'],
  },
  {
    route: '/pages_B/vivew/dataStatistics/dataStatistics',
    variant: 'site',
    ...site,
    shows: ['KORU朝阳训练中心', '待审批 0', '当年举办测试(场)'],
  },
  { route: `${office}/signup/activitySignup`, ...site, shows: '请选择测试名称' },
  {
    route: `${office}/signup/activitySignupList`,
    ...organisation,
    ...row({ id: '5102', goodsId: 'G5102', goodsName: '海淀区U10-U16晋级测试' }),
    shows: ['海淀区U10-U16晋级测试', '全部', /\d分/, /U1\d级/, /\d{3}\*{11}\w{4}/, '所在站点：海淀青少年篮球公园 - '],
  },
  {
    route: `${office}/signup/activitySignupDetitel`,
    ...organisation,
    query: { id: 'S5104P800021' },
    shows: ['林一诺', '朝阳总部校区', '13800000002', '成绩信息', '证书信息'],
  },
  { route: `${office}/signup/trainSignup`, ...site, shows: '请选择培训类型' },
  {
    route: `${office}/signup/tarinSignupList`,
    ...organisation,
    ...row({ id: '5206', goodsId: 'G5206', goodsName: '上海初级教练员培训班' }),
    shows: ['周立群', '通过', '报名时间：'],
  },
  {
    route: `${office}/signup/tarinSignupDetitel`,
    ...organisation,
    query: { id: 'S5213U800003' },
    shows: ['教练员培训', '中级教练员', '十二年青少年篮球训练经验', '评定结果 未通过', '缺席实践考核'],
  },
  {
    route: `${office}/PlayerQuery/PlayerQueryIndex`,
    ...organisation,
    shows: ['全部站点', '暂未加入站点', '乌鲁木齐红山篮球馆 - 天山总部校区'],
  },
  {
    route: `${office}/PlayerQuery/PlayerQueryDetails`,
    ...site,
    ...row({ userId: 'P800021' }),
    shows: ['LIN YINUO', '球员性别 女', '朝阳总部校区', '证书图片'],
  },
  { route: `${office}/PlayerQuery/AllCampusDetails`, ...site, shows: ['朝阳望京校区', '北京市 北京市 朝阳区'] },
  {
    route: `${office}/CoachQuery/CoachQueryIndex`,
    ...organisation,
    shows: ['周立群', '中级教练员', /已加载 \d+ 条，共 \d+ 条/],
  },
  {
    route: `${office}/CoachQuery/CoachQueryDetails`,
    ...site,
    ...row({ userId: 'U800003' }),
    shows: ['13800000003', '所在地区 北京市 朝阳区', '证书图片'],
  },
  { route: `${office}/ExaminerQuery/ExaminerQueryIndex`, ...site, shows: ['周立群', '晋级测试考官', '主考官'] },
  {
    route: `${office}/ExaminerQuery/ExaminerQueryDetails`,
    ...organisation,
    ...row({ userId: 'U800011' }),
    shows: ['阿不都热合曼·买买提依明', '新疆维吾尔自治区 乌鲁木齐市 天山区', '所属站点 -'],
  },
  {
    route: `${office}/CampusInquiry/CampusInquiry`,
    ...site,
    shows: ['全部状态', '全国', '停用', '北京市 朝阳区 阜通西大街18号'],
  },
  { route: `${office}/CampusInquiry/details`, ...site, ...row({ id: '100104' }), shows: ['M100104', '校区状态 停用'] },
  {
    route: `${office}/ChannelInquiry/ChannelIndex`,
    ...organisation,
    shows: ['杭州跃动体育发展有限公司', '个人', '停用'],
  },
  {
    route: `${office}/ChannelInquiry/channelDetail`,
    variant: 'person',
    ...organisation,
    ...recommender('周立群'),
    shows: ['C1001', '性别 男', '证件照片', '申请人手机号 13800000003'],
  },
  {
    route: `${office}/ChannelInquiry/channelDetail`,
    variant: 'enterprise',
    ...organisation,
    ...recommender('星火'),
    shows: ['C1002', '企业法人 黄海波', '营业执照'],
  },
] satisfies Row[]
