import type { BoundPlayer, Member } from '@/records/mine'
import { refuse } from '../core/envelope'
import { fromNow } from './calendar'
import type { Person } from './people'

/** The account holder's own member record. */
export const memberOf = (person: Person): Member => ({
  userId: person.userId,
  name: person.name,
  nameSpell: person.nameSpell,
  sex: person.sex,
  birthday: person.birthday,
  idPhotoUrl: person.idPhotoUrl,
  idCard: person.idCard,
  countryCode: person.countryCode,
  countryName: person.countryName,
  merchNo: person.merchNo,
  merchName: person.merchName,
  userIndentityList: person.registerUserIdentityType.split(',').filter(Boolean),
})

/** A youth player, with what the mine tab shows of the latest event. */
export type Player = Member & BoundPlayer

type Known = 'userId' | 'name' | 'nameSpell' | 'sex' | 'birthday' | 'idPhotoUrl'
const player = (known: Pick<Player, Known> & Partial<Player>): Player => ({
  idCard: '',
  countryCode: '156',
  countryName: '中国',
  merchNo: '',
  merchName: '',
  userIndentityList: [],
  availableIntegral: 0,
  ...known,
})

/** By the account that they are bound to. */
const players: Partial<Record<string, Player[]>> = {
  800002: [
    player({
      userId: 'P800021',
      name: '林一诺',
      nameSpell: 'LIN YINUO',
      sex: '0',
      birthday: '2014-06-18',
      idPhotoUrl: '/files/sample/portrait/7.jpg',
      idCard: '110105201406180024',
      merchNo: 'M1001',
      merchName: 'KORU朝阳训练中心',
      availableIntegral: 2360,
      type: '1',
      signNo: 'S800021',
      cardInfo: {
        goodsName: '朝阳站春季晋级测试',
        attrName: 'U10-U16 三级',
        useEndTime: fromNow(-20, '17:30:00'),
        score: 86.5,
        rank: 3,
        integral: 1200,
      },
    }),
    player({
      userId: 'P800022',
      name: '林一航',
      nameSpell: 'LIN YIHANG',
      sex: '1',
      birthday: '2016-11-02',
      idPhotoUrl: '/files/sample/portrait/14.jpg',
      idCard: '110105201611020015',
    }),
  ],
  800011: [
    player({
      userId: 'P800111',
      name: '古丽米热·阿不都热合曼',
      nameSpell: 'GULIMIRE ABUDUREHEMAN',
      sex: '0',
      birthday: '2012-03-09',
      idPhotoUrl: '',
      availableIntegral: 1286400,
      type: '3',
      signNo: 'S800111',
      cardInfo: {
        goodsName: '全国青少年三对三篮球冠军赛暨城市邀请赛西北大区总决赛',
        attrName: '女子U14精英组',
        useEndTime: fromNow(-3, '18:00:00'),
        score: 12.5,
        rank: 1024,
        integral: 0,
      },
    }),
    player({
      userId: 'P800112',
      name: '艾力',
      nameSpell: 'AILI',
      sex: '1',
      birthday: '2015-07-30',
      idPhotoUrl: '/files/sample/portrait/15.jpg',
      availableIntegral: 80,
      type: '2',
      signNo: 'S800112',
      cardInfo: { goodsName: '控球挑战赛', attrName: 'U10', useEndTime: fromNow(-45, '12:00:00'), score: 31.28 },
    }),
  ],
}

export const playersOf = ({ registerUserId }: Person): Player[] => players[registerUserId] ?? []

/** Records are open to the member and to the account that a player is bound to. */
export function ownMember(user: Person, userId = user.userId): string {
  const isOwn = userId === user.userId || playersOf(user).some((player) => player.userId === userId)
  return isOwn ? userId : refuse('没有权限查看')
}
