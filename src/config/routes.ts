/*
 * Turns short page tables into one map from a full path to what the app needs to know of a page:
 * who may see it, whether it is a tab and how its window looks. `entries` puts a package's root
 * before each key and has `readWindow` fold the title and settings into one object, once, as the
 * module loads. `RoutePath` is drawn from the same tables, so the type check refuses a mistyped
 * tab. `resolveRoute` stands apart: it brings a written link into the form of the map's keys,
 * without looking whether the map has it.
 */
import { parseQueryString } from '@/common/lib/query'
import type { Query, RouteEntry, WindowSettings } from '@/platform/pages'

/** Whether a page is for members only: a visitor gets the way to the login in its place, and it asks the server nothing. */
type Audience = Pick<RouteEntry, 'forMembers'>

/**
 * The `Pages` tuple wants one of these two in first place, so a page that names no audience fails
 * the type check. `entries` takes the flag out and leaves the object behind.
 */
const forAll: Audience = { forMembers: false }
const forMembers: Audience = { forMembers: true }

/** Whom a page is for, its title and its settings; without a title the bar shows the app's name. */
type Pages = Record<string, [Audience, ...(string | WindowSettings)[]]>

/**
 * From here to `fadeIn`, each constant is a part that a page stacks after its audience. Pages
 * share these objects, so nothing may write to them. What a single page needs can stand inline in
 * its entry, as `disableScroll` does for the cropper.
 */
const ownBar: WindowSettings = { navigationStyle: 'custom' }
/**
 * A page without this part has no such key at all, and `windowDefaults` gives it no value either.
 */
const pullDown: WindowSettings = { enablePullDownRefresh: true }
/**
 * Often stands beside `pullDown` but isn't tied to it: 'flashBack/flashBackDetails' takes it
 * without.
 */
const darkDots: WindowSettings = { backgroundTextStyle: 'dark' }
/**
 * How far from its end a page counts as scrolled to the bottom; a larger number makes that happen
 * sooner.
 */
const earlyBottom: WindowSettings = { onReachBottomDistance: 100 }
const still: WindowSettings = { bounce: 'none' }
/**
 * Four of the five tabs take this; 'my/my' does not.
 */
const noScrollBar: WindowSettings = { scrollIndicator: 'none' }
/**
 * Turns off the swipe that leads back. Two pages take it: 'submitIdea/submitIdea' and
 * 'videoInfo/videoInfo'.
 */
const noSwipe: WindowSettings = { popGesture: 'none' }
/**
 * Also the first half of `darkBar`. Alone it leaves the bar's colour as it is, as on
 * 'authenticationSite/authenSiteDetitel'.
 */
const whiteText: WindowSettings = { navigationBarTextStyle: 'white' }
/**
 * Colour and text go together, since the default text is black and would be hard to read on a dark
 * bar. `darkBar('#000000')` gives white text on black, in a new object for each call.
 */
const darkBar = (color: string): WindowSettings => ({ ...whiteText, navigationBarBackgroundColor: color })
/**
 * These three travel together for the video page, whose `backgroundColor` here takes the place of
 * the white in `windowDefaults`.
 */
const fadeIn: WindowSettings = {
  animationType: 'fade-in',
  backgroundColor: 'rgba(0,0,0,1)',
  background: 'rgba(244,244,244,1)',
}

/**
 * Pages under '/pages/', among them all five tabs, which are open to visitors. A key is the page's
 * path below the root and also its file's: `loadPage` adds '.vue' and looks it up in the package,
 * so the spelling has to match the file to the letter. 'index/index' is the exception, as it comes
 * with the app and is not looked up.
 */
const mainPages = {
  'index/aherf': [forAll, '', still],
  'index/index': [forAll, ownBar, pullDown, darkDots, noScrollBar],
  'login/login-App': [forAll, '登录'],
  'my/certificate': [forMembers, '我的证书'],
  'my/my': [forAll, '我的', ownBar, pullDown, darkDots],
  'my/mytrain': [forMembers, '我的培训'],
  'onlineCourses/onlineCoursesList': [forAll, '', ownBar, pullDown, darkDots, noScrollBar],
  'realTimeList/realTimeList': [forAll, '', ownBar, pullDown, darkDots, noScrollBar],
  'shopping/shopping': [forAll, '', ownBar, pullDown, darkDots, noScrollBar],
  'vivew/campusCampus/campus': [forAll, '', still],
  'vivew/commNew/commCoutry': [forAll, ownBar],
} satisfies Pages

/**
 * Pages under '/pages_B/vivew/', a package fetched ahead when 'my/my' shows. 'report1/report1'
 * becomes '/pages_B/vivew/report1/report1', and `loadPage` splits that into the package 'pages_B'
 * and the file './vivew/report1/report1.vue'. Only 'vipCard/cardRecharge' opens for a visitor; the
 * others are for members.
 */
const pagesB = {
  'dataStatistics/dataStatistics': [forMembers, '数据统计', pullDown],
  'integral/integralList': [forMembers, '球员积分', pullDown],
  'integral/integralPoints': [forMembers, '积分', pullDown],
  'report/myreport': [forMembers, '成长报告'],
  'report/myreportList': [forMembers, '历史报告'],
  'report1/report1': [forMembers, '成长报告', darkBar('#01AB96')],
  'vipCard/cardFlowDetitel': [forMembers, '交易明细'],
  'vipCard/cardRecharge': [forAll, '卡充值'],
  'vipCard/qrCode': [forMembers, '消费码'],
  'vipCard/vipCardDetitel': [forMembers, '卡详情'],
  'vipCard/vipCardFlow': [forMembers, '交易明细'],
} satisfies Pages

/**
 * Pages under '/pages_C/vivew/'. 'shopping/shopping' and 'realTimeList/realTimeList' have
 * namesakes in `mainPages`, but only those are tabs, because the whole path decides. Settings
 * stack freely: 'videoInfo/videoInfo' takes four parts after its title, and as no two of them set
 * the same key, their order doesn't matter there. Some entries, such as 'search/search', have no
 * file yet; `loadPage` answers them with the NotOpen component.
 */
const pagesC = {
  'cart/cart': [forMembers, '购物车', pullDown],
  'cropperPage/cropper': [forAll, '精彩瞬间', still, { disableScroll: true }],
  'cropperResult/cropperResult': [forAll, '精彩瞬间'],
  'deliveryManagement/deliveryForm': [forMembers, '发货'],
  'deliveryManagement/deliveryInfo': [forMembers, '订单详情'],
  'deliveryManagement/deliveryManagement': [forMembers, '商户订单', pullDown],
  'information/information': [forAll, '详情'],
  'informationList/informationList': [forAll, '', ownBar],
  'informationSearch/informationSearch': [forAll, '搜索'],
  'informationSearchResult/informationSearchResult': [forAll, '搜索结果', pullDown],
  'myCategories/myCategories': [forAll, '我的分类'],
  'myHomePages/groupPage/draftBox': [forMembers, '草稿箱', pullDown, darkDots],
  'myHomePages/groupPage/enterpriseSGS': [forMembers, '企业认证'],
  'myHomePages/groupPage/myCollect': [forMembers, '我的收藏', pullDown],
  'myHomePages/groupPage/myComment': [forAll, '评论', pullDown, darkDots],
  'myHomePages/groupPage/myFans': [forMembers],
  'myHomePages/groupPage/myNews': [forMembers, '消息', pullDown, darkDots],
  'myHomePages/othersIndex': [forAll, '', ownBar, pullDown, darkDots],
  'myHomePages/personIndex': [forAll, '', ownBar, pullDown, darkDots],
  'realTime/realTime': [forAll, '内容详情', pullDown],
  'realTimeList/realTimeList': [forAll, '', ownBar, pullDown],
  'report/report': [forAll, '举报'],
  'search/search': [forAll, '搜索'],
  'searchResult/searchResult': [forAll, '搜索结果', pullDown],
  'selectTopic/selectTopic': [forMembers, '选择话题'],
  'shopping/goodsEstimate': [forMembers, '写评价'],
  'shopping/serch/orderSerchResult': [forMembers, '搜索结果', pullDown, darkDots],
  'shopping/serch/shopSerch': [forAll, '搜索'],
  'shopping/serch/shopserchResult': [forAll, '搜索结果', pullDown, darkDots],
  'shopping/shopping': [forAll, ownBar, pullDown, darkDots],
  'shopping/shoppingEstimate': [forAll, '评价', pullDown, darkDots],
  'shopping/shoppinGoods': [forAll, '商品详情', pullDown, darkDots],
  'shopping/shoppingOrder/myLogistics': [forMembers, '物流信息'],
  'shopping/shoppingOrder/shoppingOrderList': [forMembers, '我的订单', pullDown, darkDots],
  'shopping/shoppingOrder/shoppingOrederDetitel': [forMembers, '订单详情'],
  'shopping/shoppingOrder/shoppingOrederDetitelTobepaid': [forMembers, '订单详情'],
  'shopping/shoppingPay/shoppingPay': [forMembers, '订单确认'],
  'submitIdea/submitIdea': [forMembers, '发布作品', ownBar, noSwipe],
  'videoInfo/videoInfo': [forAll, '', darkBar('#000000'), still, noSwipe, fadeIn],
  'wonderfulPage/wonderfulPage': [forMembers, '精彩瞬间', pullDown],
} satisfies Pages

/**
 * Pages under '/pages_A/vivew/', the largest table. Keys may go to any depth, since `loadPage`
 * joins all the folders after the package name. Capitals count: 'ChannelInquiry/channelDetail' and
 * 'ChannelInquiry/ChannelIndex' differ in their first letter and must stay so. Titles may repeat,
 * as in the many application forms, for nothing here looks a page up by its title.
 */
const pagesA = {
  'activity/activityDetitel': [forAll, '活动详情', still],
  'activity/activityList': [forAll, '晋级测试', pullDown, darkDots],
  'activity/lecturerList': [forAll, '讲师列表'],
  'address/addressCreate': [forMembers, '新增地址'],
  'address/addressList': [forMembers, '收货地址', pullDown],
  'authenticationSite/authenSiteDetitel': [forAll, '', ownBar, pullDown, darkDots, whiteText],
  'authenticationSite/authenSiteList': [forAll, '查找站点', pullDown, darkDots],
  'belongToSite/addToSite': [forMembers, '归属站点'],
  'belongToSite/toSiteList': [forMembers, '归属站点'],
  'certificateInquires/certificateInquiresDetail': [forAll, '证书查询'],
  'certificateInquires/certificateInquiresIndex': [forAll, '证书查询'],
  'certificateInquires/certificateInquiresList': [forAll, '证书查询'],
  'channel/addChannel': [forMembers, '推荐方申请'],
  'coach/addCoach': [forMembers, '教练员申请'],
  'coach/coachInfoList': [forMembers, '教练员申请'],
  'coach/coachPush': [forMembers, '推广海报'],
  'coach/updateCoach': [forMembers, '教练员申请'],
  'flashBack/flashBackDetails': [forAll, '精彩回顾', darkDots, earlyBottom],
  'flashBack/flashBackIndex': [forAll, '精彩回顾', pullDown, darkDots, earlyBottom],
  'information/information_gr': [forMembers, '个人信息', ownBar],
  'information/information_jb': [forMembers, '头像及昵称', ownBar],
  'information/information_sqsz': [forMembers, '社区账户'],
  'information/information_sz': [forMembers, '账户设置', ownBar],
  'information/studySchool': [forAll, '就读/毕业院校', still],
  'learningMaterials/appPdf': [forAll, '学习资料'],
  'learningMaterials/details': [forAll, '学习资料'],
  'learningMaterials/learningMaterialsList': [forAll, '学习资料', pullDown, darkDots],
  'message/detail': [forMembers, '消息通知'],
  'message/list': [forMembers, '消息通知'],
  'mobileoffice/AllSiteDetails/AllSiteDetails': [forAll, '全部站点', pullDown, darkDots],
  'mobileoffice/CampusInquiry/CampusInquiry': [forMembers, '校区查询', pullDown, darkDots, earlyBottom],
  'mobileoffice/CampusInquiry/details': [forMembers, '校区详情'],
  'mobileoffice/CampusManagement/addCampus': [forMembers, '新增校区'],
  'mobileoffice/CampusManagement/campusIndex': [forMembers, '校区管理', pullDown, darkDots, earlyBottom],
  'mobileoffice/CampusManagement/detailsCampus': [forMembers, '校区详情'],
  'mobileoffice/ChannelInquiry/channelDetail': [forMembers, '推荐方详情'],
  'mobileoffice/ChannelInquiry/ChannelIndex': [forMembers, '推荐方查询', pullDown, darkDots, earlyBottom],
  'mobileoffice/CoachQuery/CoachQueryDetails': [forMembers, '教练员详情'],
  'mobileoffice/CoachQuery/CoachQueryIndex': [forMembers, '教练员查询', pullDown, darkDots],
  'mobileoffice/ContractManagement/contractIndex': [forMembers, '合同管理'],
  'mobileoffice/CourseReview/confirmReview': [forMembers, '评论确认'],
  'mobileoffice/CourseReview/CourseReviewIndex': [forMembers, '评论确认', pullDown, darkDots],
  'mobileoffice/CourseReview/throughReview': [forMembers, '评论确认'],
  'mobileoffice/distributeCoupons/addCoupons': [forMembers, '优惠券发放'],
  'mobileoffice/distributeCoupons/distributeCoupons': [forMembers, '优惠券发放', pullDown],
  'mobileoffice/distributeCoupons/selectGood': [forMembers, '选择商品名称', pullDown],
  'mobileoffice/ExamineManagement/addExamine': [forMembers, '新增考点'],
  'mobileoffice/ExamineManagement/detailsExamine': [forMembers, '考点管理'],
  'mobileoffice/ExamineManagement/examineIndex': [forMembers, '考点管理', pullDown, darkDots, earlyBottom],
  'mobileoffice/ExaminerQuery/ExaminerQueryDetails': [forMembers, '考官详情'],
  'mobileoffice/ExaminerQuery/ExaminerQueryIndex': [forMembers, '考官查询', pullDown, darkDots],
  'mobileoffice/memberShipCard/memberFlowList/memberFlowDetail': [forMembers, '交易明细'],
  'mobileoffice/memberShipCard/memberFlowList/memberFlowList': [forMembers, '交易明细', pullDown],
  'mobileoffice/memberShipCard/memberShipList/editShip': [forMembers, '修改'],
  'mobileoffice/memberShipCard/memberShipList/memberShipDetail': [forMembers, '会员详情'],
  'mobileoffice/memberShipCard/memberShipList/memberShipList': [forMembers, '会员管理', pullDown],
  'mobileoffice/memberShipCard/merchConsumption/consumptionSearch': [forMembers, '会员消费'],
  'mobileoffice/memberShipCard/merchConsumption/merchConsumption': [forMembers, '会员消费'],
  'mobileoffice/memberShipCard/merchConsumption/merchConsumptionResult': [forAll, '会员消费'],
  'mobileoffice/memberShipCard/merchHairpin/merchHairpin': [forMembers, '会员发卡'],
  'mobileoffice/memberShipCard/merchHairpin/merchHairpinResult': [forAll, '发卡结果'],
  'mobileoffice/memberShipCard/merchRecharge/merchRecharge': [forMembers, '会员充值'],
  'mobileoffice/memberShipCard/merchRecharge/merchRechargeResult': [forAll, '会员充值'],
  'mobileoffice/memberShipCard/merchRecharge/rechargeSearch': [forMembers, '会员充值'],
  'mobileoffice/mobileoffice': [forMembers, '移动办公', pullDown, darkDots, earlyBottom],
  'mobileoffice/PlayerQuery/AllCampusDetails': [forMembers, '全部校区', pullDown, darkDots],
  'mobileoffice/PlayerQuery/PlayerQueryDetails': [forMembers, '球员详情'],
  'mobileoffice/PlayerQuery/PlayerQueryIndex': [forMembers, '球员查询', pullDown, darkDots],
  'mobileoffice/roundapply/roundapplyAdd': [forMembers, '晋级测试申请'],
  'mobileoffice/roundapply/roundapplyList': [forMembers, '晋级测试申请'],
  'mobileoffice/roundapply/selectExaminer': [forMembers, '选择测试考官'],
  'mobileoffice/signup/activitySignup': [forMembers, '晋级测试报名'],
  'mobileoffice/signup/activitySignupDetitel': [forMembers, '详情'],
  'mobileoffice/signup/activitySignupList': [forMembers, '晋级测试报名人员'],
  'mobileoffice/signup/tarinSignupDetitel': [forMembers, '培训详情'],
  'mobileoffice/signup/tarinSignupList': [forMembers, '培训报名'],
  'mobileoffice/signup/trainSignup': [forMembers, '培训报名'],
  'onlineCourses/onlineCoursesDetails': [forAll, '线上课程'],
  'onlineCourses/onlineCoursesList': [forAll, '', ownBar, pullDown, darkDots],
  'onlineCourses/onlineCoursesListPast': [forAll, '线上课程', pullDown, darkDots, earlyBottom],
  'onlineCourses/serch/onlineResult': [forAll, '搜索', pullDown, darkDots],
  'onlineCourses/serch/onlineSerch': [forAll, '搜索'],
  'order/ordeRefund': [forMembers, '申请退款'],
  'order/orderList': [forMembers, '我的报名', pullDown, darkDots],
  'order/orederDetitel': [forMembers, '订单详情'],
  'order/payMentok': [forMembers, '晋级测试报名'],
  'order/payResult': [forAll, '支付结果'],
  'player/addPlayer': [forAll, '添加球员', still],
  'player/campus': [forAll, '', still],
  'player/playerEntry/playerEntry': [forMembers, '成绩录入'],
  'player/playerEntry/playerEntrylist': [forMembers, '成绩录入', pullDown, darkDots],
  'player/playerEntry/playerEntryselect': [forMembers, '成绩录入'],
  'player/playerPush/playerpushDetitel': [forMembers, '推荐记录'],
  'player/playerPush/playerpushList': [forMembers, '球员推荐'],
  'player/playerPush/playerRecord': [forMembers, '球员推荐'],
  'playerRankingList/AllEventsDetails': [forAll, '选择晋级测试', pullDown, darkDots],
  'playerRankingList/playerRankingIndex': [forAll, '球员排行榜', pullDown, darkDots],
  'resume/resume': [forAll, '我的简历'],
  'settingMage/settingMagelist': [forAll, '设置'],
  'settingMage/settingMagemodifyPhone': [forMembers, '修改手机号'],
  'settingMage/settingMagesafeAgreement': [forAll, '安全隐私协议'],
  'settingMage/settingMageuserAgreement': [forAll, '用户服务协议'],
  // For members, but it sends a visitor to the login by itself.
  'site/addSite': [forAll, '站点申请'],
  'site/appendSite': [forMembers, '追加申请'],
  'sizeTable/sizeTable': [forAll, '尺码对照表'],
  'taskManage/taskFinish/taskFinishaddChallenge': [forMembers, '晋级测试申请'],
  'taskManage/taskFinish/taskFinishaddChannel': [forMembers, '推荐方申请'],
  'taskManage/taskFinish/taskFinishaddCoach': [forMembers, '教练员申请'],
  'taskManage/taskFinish/taskFinishaddSite': [forMembers, '站点申请'],
  'taskManage/taskFinish/taskFinishaddToSite': [forMembers, '加入站点申请'],
  'taskManage/taskFinish/taskFinishappendLevel': [forMembers, '承办级别追加申请'],
  'taskManage/taskFinish/taskFinishlist': [forMembers, '已完成'],
  'taskManage/taskFinish/taskFinishMatch': [forMembers, '3x3赛事申请'],
  'taskManage/taskFinish/taskFinishrefund': [forMembers, '退款申请'],
  'taskManage/taskFinish/taskFinishReply': [forMembers, '回复消息审批'],
  'taskManage/taskFinish/taskFinishTrade': [forMembers, '企业认证申请'],
  'taskManage/taskFinish/taskFinishunitComment': [forMembers, '评论消息审批'],
  'taskManage/taskFinish/taskFinishunitCont': [forMembers, '社区内容审批'],
  'taskManage/taskFinish/taskFinishyouthGame': [forMembers, '青训赛事申请'],
  'taskManage/taskSite/taskSiteaddSite': [forMembers, '站点详情'],
  'taskManage/taskSite/taskSitelist': [forMembers, '站点查询'],
  'taskManage/taskUnfinish/taskUnfinishaddChallenge': [forMembers, '晋级测试申请'],
  'taskManage/taskUnfinish/taskUnfinishaddChannel': [forMembers, '推荐方申请'],
  'taskManage/taskUnfinish/taskUnfinishaddCoach': [forMembers, '教练员申请'],
  'taskManage/taskUnfinish/taskUnfinishaddSite': [forMembers, '站点申请'],
  'taskManage/taskUnfinish/taskUnfinishaddToSite': [forMembers, '加入站点申请'],
  'taskManage/taskUnfinish/taskUnfinishappendLevel': [forMembers, '承办级别追加申请'],
  'taskManage/taskUnfinish/taskUnfinishlist': [forMembers, '未完成', pullDown, darkDots],
  'taskManage/taskUnfinish/taskUnfinishMatch': [forMembers, '3x3赛事申请'],
  'taskManage/taskUnfinish/taskUnfinishrefund': [forMembers, '退款申请'],
  'taskManage/taskUnfinish/taskUnfinishReply': [forMembers, '回复消息审批'],
  'taskManage/taskUnfinish/taskUnfinishTrade': [forMembers, '企业认证申请'],
  'taskManage/taskUnfinish/taskUnfinishunitComment': [forMembers, '评论消息审批'],
  'taskManage/taskUnfinish/taskUnfinishunitCont': [forMembers, '社区内容审批'],
  'taskManage/taskUnfinish/taskUnfinishyouthGame': [forMembers, '青训赛事审核'],
  'timeScoring/index': [forMembers, '计时记分', pullDown],
  'timeScoring/schedule/chooseSchedule': [forMembers, '选择赛程', pullDown],
  'timeScoring/schedule/scheduleDetail': [forMembers, '计时记分'],
} satisfies Pages

/**
 * Pages under '/pages_D/vivew/'. Many names occur twice, once at the top and once below
 * 'youthGame', and each entry stands for itself: 'ththList/playerProfile' has a black bar, while
 * 'youthGame/ththList/playerProfile' keeps the default one. A change meant for both has to be made
 * in both.
 */
const pagesD = {
  'activityManage/activitpayMentok': [forMembers, '活动报名'],
  'activityManage/activityDetitel': [forAll, '活动报名'],
  'activityManage/activityList': [forAll, '活动报名', pullDown],
  'activityManage/activityResult': [forAll, '支付结果'],
  'activityManage/myActivitiesList': [forMembers, '我的活动', pullDown],
  'activityManage/registrationDetails': [forMembers, '报名信息'],
  'competition/eventDetails': [forAll, '赛事详情'],
  'competition/payConfirm': [forMembers, '支付确认'],
  'competition/payResult': [forAll, '订单支付'],
  'eventDetails/eventDetails': [forAll, '赛事详情', pullDown],
  'eventRegistration/activityInfo': [forAll, '球员报名'],
  'eventRegistration/index': [forAll, '活动报名', pullDown],
  'eventRegistration/myActivities': [forMembers, '我的活动', pullDown],
  'eventRegistration/registrationDetails': [forMembers, '报名信息'],
  'eventRegistration/registrationResult': [forAll, '报名结果'],
  'myMatch/myMatch': [forMembers, '我的比赛', pullDown, darkDots],
  'onlineCourses/commentsPage/commentsPage': [forAll, '全部评价', pullDown],
  'onlineCourses/courseInfo/index': [forAll, '线上课程'],
  'onlineCourses/courseOrderDetail/coursePayResult': [forAll, '创建结果'],
  'onlineCourses/courseOrderDetail/index': [forMembers, '订单详情'],
  'onlineCourses/myCourse/courseHome': [forMembers, '我的课程', pullDown],
  'playerManagement/playerManagement': [forMembers, ''],
  'registrationDetails/registrationDetails': [forMembers, '报名详情'],
  'scheduleList/scheduleList': [forAll, '赛程记录', pullDown],
  'scheduleList/scheduleList1': [forAll, '赛程信息', pullDown],
  'scheduleResults/scheduleResults': [forAll, '赛程安排及比赛结果', pullDown],
  'teamSuccess/teamSuccess': [forAll, '入队结果'],
  'ththList/playerProfile': [forAll, '球员资料', darkBar('#000000')],
  'ththList/ranNokList': [forAll, '排行榜', pullDown, darkDots, darkBar('#2A2B35')],
  'ththList/search': [forAll, '3x3球员', pullDown, darkDots, darkBar('#000000')],
  'ththList/searchResult': [forAll, '3x3球员', pullDown, darkDots, darkBar('#000000')],
  'ththList/ththList': [forAll, 'KORU 3x3', pullDown, darkDots, darkBar('#000000')],
  'youthGame/competition/eventDetails': [forAll, '赛事详情'],
  'youthGame/competition/payConfirm': [forMembers, '支付确认'],
  'youthGame/competition/payResult': [forAll, '支付结果'],
  'youthGame/eventDetails/eventDetails': [forAll, '赛事详情'],
  'youthGame/eventRegistration/activityInfo': [forAll, '球员报名'],
  'youthGame/eventRegistration/index': [forAll, '活动报名', pullDown],
  'youthGame/eventRegistration/myActivities': [forMembers, '我的活动', pullDown],
  'youthGame/eventRegistration/registrationDetails': [forMembers, '报名信息'],
  'youthGame/eventRegistration/registrationResult': [forAll, '报名结果'],
  'youthGame/myMatch/myMatch': [forAll, '我的比赛', pullDown, darkDots],
  'youthGame/playerManagement/playerManagement': [forMembers, '', pullDown],
  'youthGame/registrationDetails/registrationDetails': [forMembers, '报名详情'],
  'youthGame/scheduleList/scheduleList': [forAll, '赛程记录', pullDown],
  'youthGame/scheduleList/scheduleList1': [forAll, '赛程信息', pullDown],
  'youthGame/scheduleResults/playerProfile': [forAll, '球员资料', pullDown],
  'youthGame/scheduleResults/scheduleResults': [forAll, '赛程安排及比赛结果', pullDown],
  'youthGame/teamSuccess/teampayConfirm': [forMembers, '支付确认'],
  'youthGame/teamSuccess/teamSuccess': [forAll, '入队结果'],
  'youthGame/ththList/playerProfile': [forAll, '球员资料'],
  'youthGame/ththList/ththList': [forAll, '青训赛事', pullDown, darkDots],
  'youthPage/index': [forAll, '', ownBar, pullDown],
  'youthPage/search': [forAll, '', ownBar],
  'youthPage/searchResult': [forAll, '', ownBar, pullDown],
} satisfies Pages

/**
 * Works because the tables are checked with `satisfies`: annotated as `Pages`, their keys would
 * widen to plain strings and any ending would pass. The roots are written again in `routes` below,
 * and nothing compares the two. If a root changes in one place only, the types accept paths that
 * the map doesn't have.
 */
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

/**
 * Parts apply from left to right, so where two set the same key the later one wins. A page with no
 * parts, such as 'myHomePages/groupPage/myFans', gets an empty object, and its title is then left
 * to `windowDefaults`.
 */
function readWindow(parts: (string | WindowSettings)[]) {
  // A new object for each page. Assigning into the first part instead would change a shared
  // constant, and with it every page that uses it.
  const settings: WindowSettings = {}
  for (const part of parts) {
    // A bare string is short for the title; it is wrapped so that both kinds merge in the same
    // way.
    Object.assign(settings, typeof part === 'string' ? { navigationBarTitleText: part } : part)
  }
  return settings
}

/**
 * `root` must begin and end with "/", and the keys have neither, since the two are joined as they
 * are. '/pages_B/vivew/' and 'vipCard/qrCode' give '/pages_B/vivew/vipCard/qrCode'.
 */
function entries(root: string, pages: Pages): [string, RouteEntry][] {
  // The pattern takes the audience off the front and leaves the title and settings in `parts`,
  // which may be empty.
  return Object.entries(pages).map(([page, [{ forMembers }, ...parts]]) => {
    const path = root + page
    // Being a tab is worked out from `tabRoutes`, not noted in the tables, so the two can't
    // disagree. `some` stands in for `includes`, which on this constant list would take only the
    // five literal paths, not a plain string.
    const isTab = tabRoutes.some((tab) => tab === path)
    // Both flags are set together or not at all. For other pages they are missing rather than
    // false, so test them for truth and don't compare with `false`.
    const meta: RouteEntry['meta'] = isTab ? { isQuit: true, isTabBar: true } : {}
    return [path, { path, forMembers, meta, window: readWindow(parts) }]
  })
}

/**
 * Keys are full paths without a query, so a link has to go through `resolveRoute` before it is
 * looked up. The five roots differ, which keeps one package from replacing another's entry; with
 * equal paths the later one would win without a warning. Outside production, `allRoutes` adds the
 * bench pages to a copy, and this map stays as it is.
 */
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
  // Cuts at the first "?" only, so dots and slashes inside a query, such as a web address handed
  // on to a page, never reach the folder steps below. Empty text gives an empty route, and in the
  // end the path "/".
  const [route = ''] = text.split('?', 1)
  // The slice drops the empty piece before the first "/" and the page's own name: '/pages/my/my'
  // leaves 'pages' and 'my', so './certificate' becomes '/pages/my/certificate'. With the default
  // "/" nothing is left, and a relative route then starts at the root.
  const folders = route.startsWith('.') ? currentPath.split('/').slice(1, -1) : []
  for (const part of route.split('/')) {
    // Going up from the root does nothing, because `pop` on an empty list is harmless; surplus
    // ".." steps therefore end at the root and don't throw. The next branch skips "." and empty
    // pieces, which is why a leading, doubled or trailing "/" makes no difference.
    if (part === '..') folders.pop()
    else if (part && part !== '.') folders.push(part)
  }
  // The parser is given the whole text, path included, and finds the query in it by itself. The
  // path is rebuilt with exactly one leading "/", the form in which `routes` holds its keys.
  return { path: `/${folders.join('/')}`, query: parseQueryString(text) }
}
