/*
 * Lists the walk's rows for the clerk's desk: issuing a card, recharging it and taking a visit off
 * it. Search and form pages are opened with a phone or card number, while the result pages get the
 * whole outcome in their query through `booked`, so no card has to be issued or charged for them.
 */
import type { Row } from '../support/row'

const desk = '/pages_A/vivew/mobileoffice/memberShipCard'
const clerk = { as: '13800000004', stored: { mobileMerchNo: 'M1001' } }
/**
 * The facts the three result rows have in common; `booked` adds the amounts.
 */
const card = {
  cardNo: '601000001371',
  modelName: '青训二十四次卡',
  modelType: '1',
  userPhone: '13800000002',
  userName: '陈静',
}
/**
 * Packs the card and the extra fields into one JSON text, where a field in `more` wins over the
 * same one in `card`. A null survives this, so `expireTime: null` reaches the page, which is
 * expected to show 长期有效.
 */
const booked = (more: object) => ({ jsonStr: JSON.stringify({ ...card, ...more }) })

/**
 * Returns an `act` for the given phone or card number.
 */
const searching =
  (text: string): Row['act'] =>
  async (app) => {
    await app.top.getByPlaceholder('请输入手机号或卡号搜索').fill(text)
    await app.tap('查询')
  }

export default [
  { route: `${desk}/merchHairpin/merchHairpin`, ...clerk, shows: ['青训二十四次卡', '三个月', '本次卡种设为默认'] },
  {
    route: `${desk}/merchHairpin/merchHairpinResult`,
    ...clerk,
    query: booked({ chargeNum: '24', expireTime: null }),
    shows: ['发卡成功', '青训二十四次卡/次卡', '24次', '长期有效'],
  },
  {
    route: `${desk}/merchRecharge/rechargeSearch`,
    ...clerk,
    act: searching('13800000011'),
    shows: ['海淀青少年篮球公园', '128640次', '发行本商户卡'],
  },
  {
    route: `${desk}/merchRecharge/merchRecharge`,
    ...clerk,
    query: { paramCode: '13800000002' },
    shows: ['NO.601000001371', '陈静', '有效期延长', '不延长'],
  },
  {
    route: `${desk}/merchRecharge/merchRecharge`,
    variant: "another site's card",
    ...clerk,
    query: { paramCode: '601000006855' },
    shows: ['海淀青少年篮球公园', '138****0011'],
  },
  {
    route: `${desk}/merchRecharge/merchRechargeResult`,
    ...clerk,
    query: booked({ tradeNum: '12', remainingNum: 29, expireTime: '2031-03-08 23:59:59' }),
    shows: ['充值成功', '29次', '2031/03/08'],
  },
  { route: `${desk}/merchConsumption/consumptionSearch`, ...clerk, shows: ['会员消费', '查询'] },
  {
    route: `${desk}/merchConsumption/merchConsumption`,
    ...clerk,
    query: { paramCode: '13800000002' },
    // The members' names are expected after this choice has been made.
    act: (app) => app.top.getByRole('radio', { name: '绑定成员' }).click(),
    shows: ['青训二十四次卡', '林一诺', '林一航'],
  },
  {
    route: `${desk}/merchConsumption/merchConsumption`,
    variant: 'stopped',
    ...clerk,
    query: { paramCode: '13720000011' },
    shows: ['梁沐宸', '该卡已停用'],
  },
  {
    route: `${desk}/merchConsumption/merchConsumptionResult`,
    ...clerk,
    query: booked({ tradeNum: '1', remainingNum: 0, consumerName: '林一诺' }),
    shows: ['消费成功', '林一诺', '剩余量 0次'],
  },
] satisfies Row[]
