import { parseQueryString } from '@/common/lib/query'
import type { Query, RouteEntry, WindowSettings } from '@/platform/pages'

/** A title, or a title and settings; without a title the bar shows the app's name. */
type Pages = Record<string, string | (string | WindowSettings)[]>

const ownBar: WindowSettings = { navigationStyle: 'custom' }
const pullDown: WindowSettings = { enablePullDownRefresh: true }
const darkDots: WindowSettings = { backgroundTextStyle: 'dark' }
const earlyBottom: WindowSettings = { onReachBottomDistance: 100 }
const still: WindowSettings = { bounce: 'none' }
const noScrollBar: WindowSettings = { scrollIndicator: 'none' }
const noSwipe: WindowSettings = { popGesture: 'none' }
const whiteText: WindowSettings = { navigationBarTextStyle: 'white' }
const members: WindowSettings = { forMembers: true }
const darkBar = (color: string): WindowSettings => ({ ...whiteText, navigationBarBackgroundColor: color })
const fadeIn: WindowSettings = {
  animationType: 'fade-in',
  backgroundColor: 'rgba(0,0,0,1)',
  background: 'rgba(244,244,244,1)',
}

const mainPages = {
  'index/aherf': ['', still],
  'index/index': [ownBar, pullDown, darkDots, noScrollBar],
  'login/login-App': '登录',
  'my/certificate': ['我的证书', members],
  'my/my': ['我的', ownBar, pullDown, darkDots],
  'my/mytrain': ['我的培训', members],
  'onlineCourses/onlineCoursesList': ['', ownBar, pullDown, darkDots, noScrollBar],
  'realTimeList/realTimeList': ['', ownBar, pullDown, darkDots, noScrollBar],
  'shopping/shopping': ['', ownBar, pullDown, darkDots, noScrollBar],
  'vivew/campusCampus/campus': ['', still],
  'vivew/commNew/commCoutry': [ownBar],
} satisfies Pages

const pagesB = {
  'dataStatistics/dataStatistics': ['数据统计', pullDown],
  'integral/integralList': ['球员积分', pullDown, members],
  'integral/integralPoints': ['积分', pullDown, members],
  'report/myreport': '成长报告',
  'report/myreportList': '历史报告',
  'report1/report1': ['成长报告', darkBar('#01AB96')],
  'vipCard/cardFlowDetitel': '交易明细',
  'vipCard/cardRecharge': '卡充值',
  'vipCard/qrCode': ['消费码', members],
  'vipCard/vipCardDetitel': '卡详情',
  'vipCard/vipCardFlow': ['交易明细', members],
} satisfies Pages

const pagesC = {
  'cart/cart': ['购物车', pullDown, members],
  'cropperPage/cropper': ['精彩瞬间', still, { disableScroll: true }],
  'cropperResult/cropperResult': '精彩瞬间',
  'deliveryManagement/deliveryForm': ['发货', members],
  'deliveryManagement/deliveryInfo': '订单详情',
  'deliveryManagement/deliveryManagement': ['商户订单', pullDown, members],
  'information/information': '详情',
  'informationList/informationList': ['', ownBar],
  'informationSearch/informationSearch': '搜索',
  'informationSearchResult/informationSearchResult': ['搜索结果', pullDown],
  'myCategories/myCategories': '我的分类',
  'myHomePages/groupPage/draftBox': ['草稿箱', pullDown, darkDots, members],
  'myHomePages/groupPage/enterpriseSGS': '企业认证',
  'myHomePages/groupPage/myCollect': ['我的收藏', pullDown, members],
  'myHomePages/groupPage/myComment': ['评论', pullDown, darkDots],
  'myHomePages/groupPage/myFans': [members],
  'myHomePages/groupPage/myNews': ['消息', pullDown, darkDots, members],
  'myHomePages/othersIndex': ['', ownBar, pullDown, darkDots],
  'myHomePages/personIndex': ['', ownBar, pullDown, darkDots],
  'realTime/realTime': ['内容详情', pullDown],
  'realTimeList/realTimeList': ['', ownBar, pullDown],
  'report/report': '举报',
  'search/search': '搜索',
  'searchResult/searchResult': ['搜索结果', pullDown],
  'selectTopic/selectTopic': '选择话题',
  'shopping/goodsEstimate': ['写评价', members],
  'shopping/serch/orderSerchResult': ['搜索结果', pullDown, darkDots, members],
  'shopping/serch/shopSerch': '搜索',
  'shopping/serch/shopserchResult': ['搜索结果', pullDown, darkDots],
  'shopping/shopping': [ownBar, pullDown, darkDots],
  'shopping/shoppingEstimate': ['评价', pullDown, darkDots],
  'shopping/shoppinGoods': ['商品详情', pullDown, darkDots],
  'shopping/shoppingOrder/myLogistics': ['物流信息', members],
  'shopping/shoppingOrder/shoppingOrderList': ['我的订单', pullDown, darkDots, members],
  'shopping/shoppingOrder/shoppingOrederDetitel': '订单详情',
  'shopping/shoppingOrder/shoppingOrederDetitelTobepaid': ['订单详情', members],
  'shopping/shoppingPay/shoppingPay': ['订单确认', members],
  'submitIdea/submitIdea': ['', ownBar, noSwipe],
  'videoInfo/videoInfo': ['', darkBar('#000000'), still, noSwipe, fadeIn],
  'wonderfulPage/wonderfulPage': ['精彩瞬间', pullDown, members],
} satisfies Pages

const pagesA = {
  'activity/activityDetitel': ['活动详情', still],
  'activity/activityList': ['晋级测试', pullDown, darkDots],
  'activity/lecturerList': '讲师列表',
  'address/addressCreate': '新增地址',
  'address/addressList': ['收货地址', pullDown, members],
  'authenticationSite/authenSiteDetitel': ['', ownBar, pullDown, darkDots, whiteText],
  'authenticationSite/authenSiteList': ['查找站点', pullDown, darkDots],
  'belongToSite/addToSite': '归属站点',
  'belongToSite/toSiteList': ['归属站点', members],
  'certificateInquires/certificateInquiresDetail': '证书查询',
  'certificateInquires/certificateInquiresIndex': '证书查询',
  'certificateInquires/certificateInquiresList': '证书查询',
  'channel/addChannel': '推荐方申请',
  'coach/addCoach': '教练员申请',
  'coach/coachInfoList': ['教练员申请', members],
  'coach/coachPush': ['推广海报', members],
  'coach/updateCoach': '教练员申请',
  'flashBack/flashBackDetails': ['精彩回顾', darkDots, earlyBottom],
  'flashBack/flashBackIndex': ['精彩回顾', pullDown, darkDots, earlyBottom],
  'information/information_gr': ['', ownBar],
  'information/information_jb': ['头像及昵称', ownBar],
  'information/information_sqsz': '社区账户',
  'information/information_sz': ['账户设置', ownBar],
  'information/studySchool': ['就读/毕业院校', still],
  'learningMaterials/appPdf': '学习资料',
  'learningMaterials/details': '学习资料',
  'learningMaterials/learningMaterialsList': ['学习资料', pullDown, darkDots],
  'message/detail': '消息通知',
  'message/list': ['消息通知', members],
  'mobileoffice/AllSiteDetails/AllSiteDetails': ['全部站点', pullDown, darkDots],
  'mobileoffice/CampusInquiry/CampusInquiry': ['校区查询', pullDown, darkDots, earlyBottom, members],
  'mobileoffice/CampusInquiry/details': '校区详情',
  'mobileoffice/CampusManagement/addCampus': '新增校区',
  'mobileoffice/CampusManagement/campusIndex': ['校区管理', pullDown, darkDots, earlyBottom, members],
  'mobileoffice/CampusManagement/detailsCampus': '校区详情',
  'mobileoffice/ChannelInquiry/channelDetail': '推荐方详情',
  'mobileoffice/ChannelInquiry/ChannelIndex': ['推荐方查询', pullDown, darkDots, earlyBottom, members],
  'mobileoffice/CoachQuery/CoachQueryDetails': '教练员详情',
  'mobileoffice/CoachQuery/CoachQueryIndex': ['教练员查询', pullDown, darkDots],
  'mobileoffice/ContractManagement/contractIndex': ['合同管理', members],
  'mobileoffice/CourseReview/confirmReview': '评论确认',
  'mobileoffice/CourseReview/CourseReviewIndex': ['评论确认', pullDown, darkDots, members],
  'mobileoffice/CourseReview/throughReview': '评论确认',
  'mobileoffice/distributeCoupons/addCoupons': ['优惠券发放', members],
  'mobileoffice/distributeCoupons/distributeCoupons': ['优惠券发放', pullDown, members],
  'mobileoffice/distributeCoupons/selectGood': ['选择商品名称', pullDown, members],
  'mobileoffice/ExamineManagement/addExamine': '新增考点',
  'mobileoffice/ExamineManagement/detailsExamine': '考点管理',
  'mobileoffice/ExamineManagement/examineIndex': ['考点管理', pullDown, darkDots, earlyBottom, members],
  'mobileoffice/ExaminerQuery/ExaminerQueryDetails': '考官详情',
  'mobileoffice/ExaminerQuery/ExaminerQueryIndex': ['考官查询', pullDown, darkDots],
  'mobileoffice/memberShipCard/memberFlowList/memberFlowDetail': '交易明细',
  'mobileoffice/memberShipCard/memberFlowList/memberFlowList': ['交易明细', pullDown, members],
  'mobileoffice/memberShipCard/memberShipList/editShip': '修改',
  'mobileoffice/memberShipCard/memberShipList/memberShipDetail': '会员详情',
  'mobileoffice/memberShipCard/memberShipList/memberShipList': ['会员管理', pullDown, members],
  'mobileoffice/memberShipCard/merchConsumption/consumptionSearch': '会员消费',
  'mobileoffice/memberShipCard/merchConsumption/merchConsumption': '会员消费',
  'mobileoffice/memberShipCard/merchConsumption/merchConsumptionResult': '会员消费',
  'mobileoffice/memberShipCard/merchHairpin/merchHairpin': '会员发卡',
  'mobileoffice/memberShipCard/merchHairpin/merchHairpinResult': '发卡结果',
  'mobileoffice/memberShipCard/merchRecharge/merchRecharge': '会员充值',
  'mobileoffice/memberShipCard/merchRecharge/merchRechargeResult': '会员充值',
  'mobileoffice/memberShipCard/merchRecharge/rechargeSearch': '会员充值',
  'mobileoffice/mobileoffice': ['移动办公', pullDown, darkDots, earlyBottom],
  'mobileoffice/PlayerQuery/AllCampusDetails': ['全部校区', pullDown, darkDots, members],
  'mobileoffice/PlayerQuery/PlayerQueryDetails': '球员详情',
  'mobileoffice/PlayerQuery/PlayerQueryIndex': ['球员查询', pullDown, darkDots],
  'mobileoffice/roundapply/roundapplyAdd': ['晋级测试申请', members],
  'mobileoffice/roundapply/roundapplyList': ['晋级测试申请', members],
  'mobileoffice/roundapply/selectExaminer': ['选择测试考官', members],
  'mobileoffice/signup/activitySignup': '晋级测试报名',
  'mobileoffice/signup/activitySignupDetitel': '详情',
  'mobileoffice/signup/activitySignupList': '晋级测试报名人员',
  'mobileoffice/signup/tarinSignupDetitel': '培训详情',
  'mobileoffice/signup/tarinSignupList': '培训报名',
  'mobileoffice/signup/trainSignup': '培训报名',
  'onlineCourses/onlineCoursesDetails': '线上课程',
  'onlineCourses/onlineCoursesList': ['', ownBar, pullDown, darkDots],
  'onlineCourses/onlineCoursesListPast': ['线上课程', pullDown, darkDots, earlyBottom],
  'onlineCourses/serch/onlineResult': ['搜索', pullDown, darkDots],
  'onlineCourses/serch/onlineSerch': '搜索',
  'order/ordeRefund': ['申请退款', members],
  'order/orderList': ['我的报名', pullDown, darkDots, members],
  'order/orederDetitel': ['订单详情', members],
  'order/payMentok': ['晋级测试报名', members],
  'order/payResult': '支付结果',
  'player/addPlayer': ['添加球员', still],
  'player/campus': ['', still],
  'player/playerEntry/playerEntry': ['成绩录入', members],
  'player/playerEntry/playerEntrylist': ['成绩录入', pullDown, darkDots, members],
  'player/playerEntry/playerEntryselect': '成绩录入',
  'player/playerPush/playerpushDetitel': ['推荐记录', members],
  'player/playerPush/playerpushList': ['球员推荐', members],
  'player/playerPush/playerRecord': '球员推荐',
  'playerRankingList/AllEventsDetails': ['选择晋级测试', pullDown, darkDots],
  'playerRankingList/playerRankingIndex': ['球员排行榜', pullDown, darkDots],
  'resume/resume': '我的简历',
  'settingMage/settingMagelist': '设置',
  'settingMage/settingMagemodifyPhone': ['修改手机号', members],
  'settingMage/settingMagesafeAgreement': '安全隐私协议',
  'settingMage/settingMageuserAgreement': '用户服务协议',
  'site/addSite': '站点申请',
  'site/appendSite': '追加申请',
  'sizeTable/sizeTable': '尺码对照表',
  'taskManage/taskFinish/taskFinishaddChallenge': '晋级测试申请',
  'taskManage/taskFinish/taskFinishaddChannel': '推荐方申请',
  'taskManage/taskFinish/taskFinishaddCoach': '教练员申请',
  'taskManage/taskFinish/taskFinishaddSite': '站点申请',
  'taskManage/taskFinish/taskFinishaddToSite': '加入站点申请',
  'taskManage/taskFinish/taskFinishappendLevel': '承办级别追加申请',
  'taskManage/taskFinish/taskFinishlist': '已完成',
  'taskManage/taskFinish/taskFinishMatch': '3x3赛事申请',
  'taskManage/taskFinish/taskFinishrefund': '退款申请',
  'taskManage/taskFinish/taskFinishReply': '回复消息审批',
  'taskManage/taskFinish/taskFinishTrade': '企业认证申请',
  'taskManage/taskFinish/taskFinishunitComment': '评论消息审批',
  'taskManage/taskFinish/taskFinishunitCont': '社区内容审批',
  'taskManage/taskFinish/taskFinishyouthGame': '青训赛事申请',
  'taskManage/taskSite/taskSiteaddSite': '站点详情',
  'taskManage/taskSite/taskSitelist': ['站点查询', members],
  'taskManage/taskUnfinish/taskUnfinishaddChallenge': '晋级测试申请',
  'taskManage/taskUnfinish/taskUnfinishaddChannel': '推荐方申请',
  'taskManage/taskUnfinish/taskUnfinishaddCoach': '教练员申请',
  'taskManage/taskUnfinish/taskUnfinishaddSite': '站点申请',
  'taskManage/taskUnfinish/taskUnfinishaddToSite': '加入站点申请',
  'taskManage/taskUnfinish/taskUnfinishappendLevel': '承办级别追加申请',
  'taskManage/taskUnfinish/taskUnfinishlist': ['未完成', pullDown, darkDots],
  'taskManage/taskUnfinish/taskUnfinishMatch': '3x3赛事申请',
  'taskManage/taskUnfinish/taskUnfinishrefund': '退款申请',
  'taskManage/taskUnfinish/taskUnfinishReply': '回复消息审批',
  'taskManage/taskUnfinish/taskUnfinishTrade': '企业认证申请',
  'taskManage/taskUnfinish/taskUnfinishunitComment': '评论消息审批',
  'taskManage/taskUnfinish/taskUnfinishunitCont': '社区内容审批',
  'taskManage/taskUnfinish/taskUnfinishyouthGame': '青训赛事审核',
  'timeScoring/index': ['计时记分', pullDown, members],
  'timeScoring/schedule/chooseSchedule': ['选择赛程', pullDown, members],
  'timeScoring/schedule/scheduleDetail': ['计时记分', members],
} satisfies Pages

const pagesD = {
  'activityManage/activitpayMentok': ['活动报名', members],
  'activityManage/activityDetitel': '活动报名',
  'activityManage/activityList': ['活动报名', pullDown],
  'activityManage/activityResult': '支付结果',
  'activityManage/myActivitiesList': ['我的活动', pullDown, members],
  'activityManage/registrationDetails': ['报名信息', members],
  'competition/eventDetails': '赛事详情',
  'competition/payConfirm': '支付确认',
  'competition/payResult': '订单支付',
  'eventDetails/eventDetails': ['赛事详情', pullDown],
  'eventRegistration/activityInfo': '球员报名',
  'eventRegistration/index': ['活动报名', pullDown],
  'eventRegistration/myActivities': ['我的活动', pullDown, members],
  'eventRegistration/registrationDetails': ['报名信息', members],
  'eventRegistration/registrationResult': '报名结果',
  'myMatch/myMatch': ['我的比赛', pullDown, darkDots, members],
  'onlineCourses/commentsPage/commentsPage': ['全部评价', pullDown],
  'onlineCourses/courseInfo/index': '线上课程',
  'onlineCourses/courseOrderDetail/coursePayResult': '创建结果',
  'onlineCourses/courseOrderDetail/index': ['订单详情', members],
  'onlineCourses/myCourse/courseHome': ['我的课程', pullDown, members],
  'playerManagement/playerManagement': '',
  'registrationDetails/registrationDetails': '报名详情',
  'scheduleList/scheduleList': ['赛程记录', pullDown],
  'scheduleList/scheduleList1': ['赛程信息', pullDown],
  'scheduleResults/scheduleResults': ['赛程安排及比赛结果', pullDown],
  'teamSuccess/teamSuccess': '入队结果',
  'ththList/playerProfile': ['球员资料', darkBar('#000000')],
  'ththList/ranNokList': ['排行榜', pullDown, darkDots, darkBar('#2A2B35')],
  'ththList/search': ['3x3球员', pullDown, darkDots, darkBar('#000000')],
  'ththList/searchResult': ['3x3球员', pullDown, darkDots, darkBar('#000000')],
  'ththList/ththList': ['KORU 3x3', pullDown, darkDots, darkBar('#000000')],
  'youthGame/competition/eventDetails': '赛事详情',
  'youthGame/competition/payConfirm': '支付确认',
  'youthGame/competition/payResult': '支付结果',
  'youthGame/eventDetails/eventDetails': '赛事详情',
  'youthGame/eventRegistration/activityInfo': '球员报名',
  'youthGame/eventRegistration/index': ['活动报名', pullDown],
  'youthGame/eventRegistration/myActivities': ['我的活动', pullDown],
  'youthGame/eventRegistration/registrationDetails': '报名信息',
  'youthGame/eventRegistration/registrationResult': '报名结果',
  'youthGame/myMatch/myMatch': ['我的比赛', pullDown, darkDots],
  'youthGame/playerManagement/playerManagement': ['', pullDown],
  'youthGame/registrationDetails/registrationDetails': '报名详情',
  'youthGame/scheduleList/scheduleList': ['赛程记录', pullDown],
  'youthGame/scheduleList/scheduleList1': ['赛程信息', pullDown],
  'youthGame/scheduleResults/playerProfile': ['球员资料', pullDown],
  'youthGame/scheduleResults/scheduleResults': ['赛程安排及比赛结果', pullDown],
  'youthGame/teamSuccess/teampayConfirm': '支付确认',
  'youthGame/teamSuccess/teamSuccess': '入队结果',
  'youthGame/ththList/playerProfile': '球员资料',
  'youthGame/ththList/ththList': ['青训赛事', pullDown, darkDots],
  'youthPage/index': ['', ownBar, pullDown],
  'youthPage/search': ['', ownBar],
  'youthPage/searchResult': ['', ownBar, pullDown],
} satisfies Pages

export type RoutePath =
  | `/pages/${keyof typeof mainPages}`
  | `/pages_A/vivew/${keyof typeof pagesA}`
  | `/pages_B/vivew/${keyof typeof pagesB}`
  | `/pages_C/vivew/${keyof typeof pagesC}`
  | `/pages_D/vivew/${keyof typeof pagesD}`

/** The tab pages, home first: opened by switching tabs only, and the back key leaves the app there. */
export const tabRoutes = [
  '/pages/index/index',
  '/pages/realTimeList/realTimeList',
  '/pages/shopping/shopping',
  '/pages/onlineCourses/onlineCoursesList',
  '/pages/my/my',
] as const satisfies RoutePath[]

function readWindow(row: Pages[string]) {
  const settings: WindowSettings = {}
  for (const part of [row].flat()) {
    Object.assign(settings, typeof part === 'string' ? { navigationBarTitleText: part } : part)
  }
  return settings
}

function entries(root: string, pages: Pages): [string, RouteEntry][] {
  return Object.entries(pages).map(([page, row]) => {
    const path = root + page
    const isTab = tabRoutes.some((tab) => tab === path)
    return [path, { path, meta: isTab ? { isQuit: true, isTabBar: true } : {}, window: readWindow(row) }]
  })
}

export const routes: ReadonlyMap<string, RouteEntry> = new Map([
  ...entries('/pages/', mainPages),
  ...entries('/pages_B/vivew/', pagesB),
  ...entries('/pages_C/vivew/', pagesC),
  ...entries('/pages_A/vivew/', pagesA),
  ...entries('/pages_D/vivew/', pagesD),
])

/**
 * Reads a route as pages and the server write it, with its query. "./x" and "../x" start at the
 * folder of the current page, everything else at the root, with or without its "/".
 */
export function resolveRoute(text: string, currentPath = '/'): { path: string; query: Query } {
  const [route = ''] = text.split('?', 1)
  const folders = route.startsWith('.') ? currentPath.split('/').slice(1, -1) : []
  for (const part of route.split('/')) {
    if (part === '..') folders.pop()
    else if (part && part !== '.') folders.push(part)
  }
  return { path: `/${folders.join('/')}`, query: parseQueryString(text) }
}
