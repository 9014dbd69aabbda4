/*
 * Turns the merchant parts of a priced shop order into the record that the calculate route
 * returns. The totals come from totalsOf, each part becomes one merchant entry, and each line in
 * it is laid flat by calculatedLine. Nothing is stored or changed here.
 */
import type { CalculatedLine, Calculation } from '@/records/checkout'
import { calc } from '../../../src/common/lib/numbers'
import { pick } from '../../../src/common/lib/pick'
import { orgCode } from '../../world/sample-people'
import { lineAmount, totalsOf, type OrderedLine, type Part } from '../../world/shop-orders'

/**
 * The ordinary sum is price times quantity, so 69.9 taken twice gives 139.8. Without a
 * vipPresentPrice both discount fields are null, which keeps "no such price" apart from a price of
 * 0.
 */
function calculatedLine(line: OrderedLine): CalculatedLine {
  const { goodsName, category, merchant } = line.goods
  const { presentPrice, vipPresentPrice } = line.spec
  return {
    ...pick(line.spec, 'goodsId', 'attrId', 'merchNo', 'attrShortName', 'thumbnail', 'stock', 'saleNum'),
    category,
    goodsName,
    presentPrice,
    sendProvinceName: merchant.sendProvinceName,
    sendCityName: merchant.sendCityName,
    goodsNumber: line.quantity,
    presentPriceSum: calc(presentPrice, line.quantity, '*'),
    discountPrice: vipPresentPrice,
    discountPriceSum: vipPresentPrice === null ? null : lineAmount(line),
  }
}

export function calculationRecord(parts: readonly Part[], cartIds: string): Calculation {
  const { pieces, goodsAmt, freightAmt, discountAmt, payAmt } = totalsOf(parts)
  // This freightAmt is the total of the whole order. Inside merchOrderlist the same name is
  // shadowed by the freight of the single part.
  return {
    orgCode,
    cartIds,
    freightAmt,
    discountAmt,
    remark: '',
    orderNum: pieces,
    orderAmount: goodsAmt,
    payAmount: payAmt,
    merchOrderlist: parts.map(({ merchant: { logoUrl, shopMerchName, sendTime }, freightAmt, lines }) => ({
      logoUrl,
      shopMerchName,
      sendTime,
      freightAmt,
      orderInfo: lines.map(calculatedLine),
    })),
  }
}
