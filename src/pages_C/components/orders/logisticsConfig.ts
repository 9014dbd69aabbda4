/** The names of couriers and of tracking states, by the codes that shipments carry. */
export const logisticsConfig: Record<'code' | 'state', Record<string, string>> = {
  code: {
    shunfeng: '顺丰速运',
    zhongtong: '中通快递',
    yuantong: '圆通速递',
    shentong: '申通快递',
    yunda: '韵达快递',
    jd: '京东物流',
    jtexpress: '极兔速递',
    debangkuaidi: '德邦快递',
    youzhengguonei: '邮政快递包裹',
    ems: 'EMS',
  },
  state: { 0: '运输中', 1: '已揽收', 2: '异常件', 3: '已签收', 4: '已退签', 5: '派件中', 6: '退回中', 7: '已转投' },
}
