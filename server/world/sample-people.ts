/*
 * Describes the accounts that the other samples are built around, from a newcomer without a name
 * to staff with differing permissions. Each entry in `samples` gives just what is special about
 * someone, and `person` fills in the rest, deriving ids, portrait and region from the few facts
 * given. The entries are built once, on loading, so times relative to now and the random `openid`
 * are fixed until the next start. Other samples find these people by phone number or user id.
 */
import { randomUUID } from 'node:crypto'
import type { CommunityAccount, OfficeRole } from '@/records/account'
import { fromNow } from './calendar'
import type { Person } from './people'
import { samplePortrait } from './portraits'
import { rightsOf } from './reviews'
import { siteOf } from './sites'

/**
 * Goes into both halves of whatever `person` builds, the member and the community account, so the
 * two agree on their organisation.
 */
export const orgCode = '10000001'
export const orgName = 'KORU篮球'

/**
 * Part of the site list below, and so held by the site's staff and by the administrator, who gets
 * the three lists joined. `flat()` makes that joined list a new array; the other staff share the
 * very arrays in `rights`, so a change to one person's permissions in place would change the list
 * itself.
 */
export const RECOMMENDS_PLAYERS = 'koru:app:PlayersRecommended'

/** Permission codes: one list for each kind of staff. */
export const rights = {
  /** The first step of the decisions that take two. */
  committee: rightsOf('first'),
  /** Their last step, and all that is decided in one. */
  operation: rightsOf('last'),
  /** Daily work of a site. */
  site: [
    'koru:apply:entry:add',
    'koru:apply:delivery:add',
    'koru:apply:campus:addCampus',
    'koru:apply:campus:addUpdate',
    'koru:apply:campus:delete',
    'koru:apply:examine:add',
    'koru:apply:examine:update',
    'koru:apply:examine:delete',
    'koru:apply:round:add',
    'koru:apply:round:update',
    'koru:apply:round:revoke',
    'koru:memberShipCard:edit',
    'koru:memberShipCard:recharge',
    'koru:memberShipCard:consumption',
    'koru:memberShipCard:flow',
    'koru:member:flow:revoke',
    RECOMMENDS_PLAYERS,
  ],
}

/**
 * `community` is left out of the base and declared anew because an interface can't loosen a
 * property that it inherits: a partial account doesn't fit where a whole one is asked for. The
 * three fields without a question mark are those that `person` has no default for.
 */
interface Sketch extends Partial<Omit<Person, 'community'>> {
  /**
   * Has to be digits, since `person` turns it into a number to choose the portrait, and unique,
   * since the other ids are this with a letter or two in front: R800001, U800001, C800001 and
   * CA800001.
   */
  registerUserId: string
  phoneNumber: string
  nickname: string
  community?: Partial<CommunityAccount>
}

/** A whole person from what is special about them. */
export function person({ community, ...sketch }: Sketch): Person {
  const { registerUserId, nickname } = sketch
  // The name decides whether someone counts as complete: without one there is no portrait and
  // `isPerfect` is '0'. The same picture serves as head image, identity photo and community image.
  const headImg = sketch.name ? samplePortrait(Number(registerUserId), sketch.sex) : ''
  // A person with a `merchNo` takes the site's name and region from here, so that the two can't
  // drift apart. With no site found, the fields fall back to empty strings.
  const site = siteOf(sketch.merchNo ?? '')
  // The order matters: defaults first, then the sketch over them, then the community account. The
  // partial `community` was taken out of the sketch beforehand and is laid over its own defaults,
  // so naming one field, such as `userType`, keeps the others. A field given as undefined would
  // still replace its default. The account's `userType` and nickname are separate from the
  // member's: 800009 has a different nickname in each.
  return {
    id: `R${registerUserId}`,
    userId: `U${registerUserId}`,
    orgCode,
    orgName,
    merchNo: '',
    merchName: site?.merchName ?? '',
    userType: '',
    openid: randomUUID(),
    headImg,
    userName: '',
    isPerfect: sketch.name ? '1' : '0',
    availableIntegral: 0,
    registerUserIdentityType: '',
    isRegisterThThPlayer: '0',
    name: '',
    nameSpell: '',
    lastName: '',
    firstName: '',
    enName: '',
    sex: '1',
    countryCode: '156',
    countryName: '中国',
    countryEnCode: 'CHN',
    idCard: '',
    birthday: '',
    idPhotoUrl: headImg,
    height: '',
    weight: '',
    signPhoto: '',
    experience: '',
    email: '',
    provinceCode: site?.provinceCode ?? '',
    provinceName: site?.provinceName ?? '',
    cityCode: site?.cityCode ?? '',
    cityName: site?.cityName ?? '',
    areaCode: site?.areaCode ?? '',
    areaName: site?.areaName ?? '',
    fullAddress: '',
    schoolName: '',
    schoolNo: '',
    updateAreaTime: '',
    updateSchoolTime: '',
    roles: [],
    permissions: [],
    createdTime: '2022-03-01 10:00:00',
    ...sketch,
    community: {
      id: `C${registerUserId}`,
      conAccNo: `CA${registerUserId}`,
      orgCode,
      registerUserId,
      userType: '0',
      permissionStatus: '0',
      unblockTime: '',
      myCategory: '',
      userNickName: nickname,
      userHeadImg: headImg,
      userBackgroundImg: '',
      ...community,
    },
  }
}

const role = (roleCode: string, roleShowName: string): OfficeRole => ({ roleCode, roleShowName })

/**
 * For people who belong to no site and would otherwise have an empty region. Being part of the
 * sketch, it would also win over a site's region. The codes nest: 110105 lies in 110100, and that
 * in 110000.
 */
const beijing = {
  provinceCode: '110000',
  provinceName: '北京市',
  cityCode: '110100',
  cityName: '北京市',
  areaCode: '110105',
  areaName: '朝阳区',
}

/**
 * The last digits of phone number and `registerUserId` go together, 13800000002 with 800002.
 * Change neither alone: orders, sign-ups and sites refer to them. 800007 holds the codes for first
 * steps, 800006 those for last steps, and 800005 both, with the site's as well.
 * `registerUserIdentityType` is a list joined by commas and in no fixed order, as '4,2,3' shows.
 * The mute of 800010 ends in 2099, so that it doesn't lapse. `readonly` guards the array, while
 * the people in it can still be changed.
 */
export const samples: readonly { about: string; person: Person }[] = [
  {
    about: '新会员，个人信息未完善',
    person: person({ registerUserId: '800001', phoneNumber: '13800000001', nickname: '新来的小赵' }),
  },
  {
    about: '会员，有两名青少年球员和会员卡',
    person: person({
      registerUserId: '800002',
      phoneNumber: '13800000002',
      nickname: '一诺妈妈',
      name: '陈静',
      nameSpell: 'CHEN JING',
      lastName: '陈',
      firstName: '静',
      sex: '0',
      idCard: '110105198804120022',
      birthday: '1988-04-12',
      schoolName: '北京体育大学',
      schoolNo: '10023',
      updateSchoolTime: fromNow(-40, '20:15:00'),
      availableIntegral: 1280,
      ...beijing,
    }),
  },
  {
    about: '教练员，兼考官',
    person: person({
      registerUserId: '800003',
      phoneNumber: '13800000003',
      nickname: '周教练',
      name: '周立群',
      nameSpell: 'ZHOU LIQUN',
      lastName: '周',
      firstName: '立群',
      idCard: '110108198509030031',
      birthday: '1985-09-03',
      availableIntegral: 3460,
      registerUserIdentityType: '2,3',
      merchNo: 'M1001',
      signPhoto: '/files/sample/signature/0.png',
      experience: '十二年青少年篮球训练经验，曾任中学校队主教练。',
    }),
  },
  {
    about: '站点工作人员（KORU朝阳训练中心）',
    person: person({
      registerUserId: '800004',
      phoneNumber: '13800000004',
      nickname: '朝阳站点-小孙',
      name: '孙晓雯',
      nameSpell: 'SUN XIAOWEN',
      lastName: '孙',
      firstName: '晓雯',
      sex: '0',
      idCard: '110105199302180047',
      birthday: '1993-02-18',
      userType: '3',
      merchNo: 'M1001',
      roles: [role('MERCH_ADMIN', '站点管理员')],
      permissions: rights.site,
    }),
  },
  {
    about: '机构管理员，拥有全部审批权限',
    person: person({
      registerUserId: '800005',
      phoneNumber: '13800000005',
      nickname: '王主任',
      name: '王建国',
      nameSpell: 'WANG JIANGUO',
      lastName: '王',
      firstName: '建国',
      idCard: '110101197811250053',
      birthday: '1978-11-25',
      userType: '2',
      ...beijing,
      roles: [role('ORG_ADMIN', '机构管理员'), role('ORG_AUDIT', '审批专员')],
      permissions: Object.values(rights).flat(),
    }),
  },
  {
    about: '机构运营人员，负责终审和一步审批',
    person: person({
      registerUserId: '800006',
      phoneNumber: '13800000006',
      nickname: '运营小何',
      name: '何雨桐',
      nameSpell: 'HE YUTONG',
      lastName: '何',
      firstName: '雨桐',
      sex: '0',
      idCard: '310104199507080068',
      birthday: '1995-07-08',
      userType: '2',
      ...beijing,
      roles: [role('ORG_OPERATION', '运营')],
      permissions: rights.operation,
    }),
  },
  {
    about: '机构委员会成员，只能初审',
    person: person({
      registerUserId: '800007',
      phoneNumber: '13800000007',
      nickname: '李委员',
      name: '李振华',
      nameSpell: 'LI ZHENHUA',
      lastName: '李',
      firstName: '振华',
      idCard: '110102197003150079',
      birthday: '1970-03-15',
      userType: '2',
      ...beijing,
      roles: [role('ORG_COMMITTEE', '委员会')],
      permissions: rights.committee,
    }),
  },
  {
    about: '3x3 成年球员，持有会员卡',
    person: person({
      registerUserId: '800008',
      phoneNumber: '13800000008',
      nickname: '三分阿杰',
      name: '欧阳杰',
      nameSpell: 'OUYANG JIE',
      lastName: '欧阳',
      firstName: '杰',
      idCard: '440106199905200083',
      birthday: '1999-05-20',
      height: '186',
      weight: '82',
      availableIntegral: 560,
      registerUserIdentityType: '4',
      isRegisterThThPlayer: '1',
      merchNo: 'M3001',
    }),
  },
  {
    about: '社区企业认证账号',
    person: person({
      registerUserId: '800009',
      phoneNumber: '13800000009',
      nickname: '星火篮球',
      name: '黄海波',
      nameSpell: 'HUANG HAIBO',
      lastName: '黄',
      firstName: '海波',
      idCard: '440106198206060094',
      birthday: '1982-06-06',
      merchNo: 'M3001',
      community: { userType: '1', userNickName: '星火篮球俱乐部' },
    }),
  },
  {
    about: '会员，在社区被禁言',
    person: person({
      registerUserId: '800010',
      phoneNumber: '13800000010',
      nickname: '话多的老马',
      name: '马超',
      nameSpell: 'MA CHAO',
      lastName: '马',
      firstName: '超',
      idCard: '510104199001010105',
      birthday: '1990-01-01',
      merchNo: 'M4001',
      community: { permissionStatus: '1', unblockTime: '2099-12-31 23:59:59' },
    }),
  },
  {
    about: '教练员、考官兼 3x3 球员，各处名称都很长',
    person: person({
      registerUserId: '800011',
      phoneNumber: '13800000011',
      nickname: '天山脚下爱打篮球也爱教孩子打篮球的阿不都教练',
      name: '阿不都热合曼·买买提依明',
      nameSpell: 'ABUDUREHEMAN MAIMAITIYIMING',
      lastName: '阿',
      firstName: '不都热合曼·买买提依明',
      idCard: '650102198602140117',
      birthday: '1986-02-14',
      height: '193',
      weight: '101',
      provinceCode: '650000',
      provinceName: '新疆维吾尔自治区',
      cityCode: '650100',
      cityName: '乌鲁木齐市',
      areaCode: '650102',
      areaName: '天山区',
      availableIntegral: 1286400,
      registerUserIdentityType: '4,2,3',
      isRegisterThThPlayer: '1',
    }),
  },
  {
    about: '站点负责人，站点已审核通过，尚未生效',
    person: person({
      registerUserId: '800012',
      phoneNumber: '13800000012',
      nickname: '海口老林',
      name: '林海生',
      nameSpell: 'LIN HAISHENG',
      lastName: '林',
      firstName: '海生',
      idCard: '460106198304120129',
      birthday: '1983-04-12',
    }),
  },
]
