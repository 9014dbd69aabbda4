/*
 * Answers geocoding calls from a fixed table of cities and the list of sites, without any call to
 * the outside. "/regeo" turns coordinates into the nearest city of the table, and "/geo" turns an
 * address into the coordinates of a site or, failing that, of a city.
 */
import { Hono } from 'hono'
import { sites } from '../world/sites'

/** District code, province, city, district, longitude and latitude of what the stand-in knows. */
const places = [
  ['110105', '北京市', '北京市', '朝阳区', 116.4434, 39.9215],
  ['120101', '天津市', '天津市', '和平区', 117.2146, 39.117],
  ['310115', '上海市', '上海市', '浦东新区', 121.5447, 31.2215],
  ['500103', '重庆市', '重庆市', '渝中区', 106.5687, 29.5527],
  ['440106', '广东省', '广州市', '天河区', 113.3612, 23.1246],
  ['440305', '广东省', '深圳市', '南山区', 113.9304, 22.5329],
  ['510104', '四川省', '成都市', '锦江区', 104.0834, 30.6561],
  ['330106', '浙江省', '杭州市', '西湖区', 120.1302, 30.2594],
  ['320104', '江苏省', '南京市', '秦淮区', 118.7945, 32.0392],
  ['420106', '湖北省', '武汉市', '武昌区', 114.3162, 30.5538],
  ['610113', '陕西省', '西安市', '雁塔区', 108.9486, 34.2226],
  ['210102', '辽宁省', '沈阳市', '和平区', 123.4204, 41.7895],
  ['370202', '山东省', '青岛市', '市南区', 120.4124, 36.0757],
  ['350203', '福建省', '厦门市', '思明区', 118.0826, 24.4454],
  ['530102', '云南省', '昆明市', '五华区', 102.7068, 25.0352],
] as const

/**
 * A degree of longitude shrinks with the cosine of the latitude: at 60° it counts half. The root
 * is left out, as it would not change the order.
 */
const squaredDistance = (longitude: number, latitude: number, [, , , , x, y]: (typeof places)[number]) =>
  ((x - longitude) * Math.cos((latitude * Math.PI) / 180)) ** 2 + (y - latitude) ** 2

/**
 * Stands in for the web map service: it knows fifteen cities and the organisation's sites, and calls any other place
 * by the nearest city.
 */
export const mapService = new Hono()
  .basePath('/map/v3/geocode')
  .get('/regeo', (c) => {
    // The order is longitude, then latitude. A missing location gives 0 and NaN, whose sum is not
    // finite, so the check below refuses it.
    const [longitude = NaN, latitude = NaN] = (c.req.query('location') ?? '').split(',').map(Number)
    if (!Number.isFinite(longitude + latitude)) return c.json({ info: '缺少经纬度' }, 400)
    // Sorts a copy, because `sort` works in place and `places` is shared by all calls; "/geo" also
    // relies on its order.
    const [nearest] = [...places].sort(
      (one, other) => squaredDistance(longitude, latitude, one) - squaredDistance(longitude, latitude, other),
    )
    const [adcode, province, city, district] = nearest ?? places[0]
    return c.json({ status: '1', regeocode: { addressComponent: { province, city, district, adcode } } })
  })
  .get('/geo', (c) => {
    const address = c.req.query('address') ?? ''
    // An empty `detailAddr` has to be skipped, since every address includes the empty text.
    const site = sites.find(
      (each) => (each.detailAddr && address.includes(each.detailAddr)) || address.includes(each.merchName),
    )
    // Cities go first because district names repeat: "沈阳和平区" finds 沈阳市 by its city, while "和平区"
    // alone gives 天津市, the first in the table.
    const place =
      places.find(([, , city]) => address.includes(city.replace('市', ''))) ??
      places.find(([, , , district]) => address.includes(district))
    const [longitude, latitude] = site?.longitude ? [site.longitude, site.latitude] : [place?.[4], place?.[5]]
    // An address that matches nothing is still a good answer, with count "0" and an empty list.
    const geocodes =
      latitude === undefined ? [] : [{ formatted_address: address, location: `${longitude},${latitude}` }]
    return c.json({ status: '1', info: 'OK', count: String(geocodes.length), geocodes })
  })
