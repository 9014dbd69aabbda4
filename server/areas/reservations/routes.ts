/*
 * Answers the calls that list reservations, sign a player up and read a user's own sign-ups back.
 * A request is matched to a published config, the clock decides whether sign-up is open, and the
 * body becomes a complete form before it is stored. Rows and place counts are worked out afresh
 * from the shared `reservations` and `streams`, so they follow each new sign-up at once.
 */
import type { Reservation, ReservationDetail, ReservationForm, ReservationSignup } from '@/records/reservations'
import { CHINA } from '../../../src/common/lib/identity'
import { pick } from '../../../src/common/lib/pick'
import { missingEntry } from '../../../src/pages_D/components/reservations/form'
import { area } from '../../core/area'
import { paged, refuse, told } from '../../core/envelope'
import { codeOf, needs, textOf, textsOf } from '../../core/forms'
import { latestFirst } from '../../core/lists'
import { timeText } from '../../world/calendar'
import { orgCode } from '../../world/sample-people'
import { countryOf } from '../places/countries'
import { addStream, reservations, streams, type Config, type Stream } from './data'

const colours = { 1: '#ed8a19', 2: '#1aa260', 3: '#e5484d' }

/**
 * Only a config of status 1 can be found, so details and sign-ups are both refused once it has
 * another status.
 */
const configOf = (id: unknown) =>
  reservations.find((each) => each.id === String(id) && each.status === 1) ?? refuse('活动不存在或已下架')

/** A sign-up holds its place unless the review turns it down. */
const holdersOf = (config: Config) => streams.filter((each) => each.config === config && each.status !== 3)

/**
 * Times are compared as text, which needs `timeText` and the config to share one sortable format.
 * Both ends are inclusive: at exactly `startTime` or `endTime` the status is 1, before it 0, after
 * it 2.
 */
function rowOf(config: Config): Reservation {
  const reSignStatus = timeText() < config.startTime ? 0 : timeText() > config.endTime ? 2 : 1
  return {
    ...pick(config, 'id', 'reName', 'thumbnail', 'reStartTime', 'reEndTime', 'endTime', 'cityName'),
    reSignStatus,
  }
}

function recordOf({ config, form, reStream, status, accMsg, createdTime }: Stream): ReservationSignup {
  // What the form didn't ask for isn't known.
  const countryCode = config.items.some(({ key }) => key === 'countryCode') ? form.countryCode : ''
  // The form is spread first so that the blanked `countryCode` and the null for an empty `sex`
  // replace its own values.
  return {
    ...form,
    reStream,
    status,
    accMsg,
    createdTime,
    countryCode,
    ...pick(
      config,
      'reName',
      'thumbnail',
      'reStartTime',
      'reEndTime',
      'provinceName',
      'cityName',
      'areaName',
      'configFullAddress',
    ),
    reId: config.id,
    configStatus: config.status,
    countryName: countryOf(countryCode)?.countryName ?? '',
    sex: form.sex || null,
    statusColour: colours[status],
  }
}

const malformed = '报名信息有误，请重新填写'

function checkedForm({ items }: Config, body: Partial<ReservationForm>): ReservationForm {
  // An absent country counts as China here, even if the form has no such item; recordOf blanks it
  // again for those.
  const form: Required<Omit<ReservationForm, 'countryName'>> = {
    ...textsOf(body, ['custName', 'idCard', 'idPhoto', 'fullAddress', 'birthday']),
    countryCode: textOf(body.countryCode) || CHINA,
    sex: codeOf(body.sex, ['', '0', '1'], malformed),
  }
  const missing = missingEntry(items, form)
  if (missing) refuse(missing)
  const values: Partial<Record<string, string>> = { ...form }
  // Spreading into an array counts characters by code point, so a rare character outside the basic
  // plane counts once, not twice. An item without a `maxLength`, or with 0, gets 999.
  const long = items.find(({ key, maxLength }) => [...(values[key] ?? '')].length > (maxLength || 999))
  if (long) refuse(`${long.label}过长`)
  // An empty birthday passes, as missingEntry has already refused one that was required;
  // `2009/01/01` fails on its slashes.
  const hasBirthday = /^(\d{4}-\d\d-\d\d)?$/.test(form.birthday)
  return hasBirthday && countryOf(form.countryCode) ? form : refuse(malformed)
}

export default area(({ get, post }) => {
  post('/koru/mobile/koruReservationConfig/list', ({ body }) => {
    needs(body, { orgCode, status: 1 })
    const rows = reservations.filter(({ status }) => status === 1).map(rowOf)
    // The position in the list is the sort key: open (1) gives 0, not yet started (0) gives 1 and
    // ended (2) gives 2.
    const openFirst = ({ reSignStatus }: Reservation) => [1, 0, 2].indexOf(reSignStatus)
    return paged(
      rows.sort((one, other) => openFirst(one) - openFirst(other)),
      body,
    )
  })

  get('/koru/mobile/koruReservationConfig/detail/:id', ({ params }): ReservationDetail => {
    const config = configOf(params.id)
    return {
      ...rowOf(config),
      ...pick(config, 'description', 'presetNum', 'businessCode', 'isArt'),
      signShowInformation: JSON.stringify(config.items),
      salesNum: holdersOf(config).length,
    }
  })

  post<ReservationForm & { reId: string }>('/koru/mobile/koruReservationStream/reSignUp', ({ user, body }) => {
    const config = configOf(body.reId)
    const { reSignStatus } = rowOf(config)
    if (reSignStatus !== 1) refuse(reSignStatus ? '报名已结束' : '报名未开始')
    const form = checkedForm(config, body)
    // The country name may be blank or must fit the code. The lookup can't fail, since checkedForm
    // refuses an unknown country.
    needs(body, { countryName: ['', countryOf(form.countryCode)!.countryName] })
    const holders = holdersOf(config)
    // With an ID card the same card is a duplicate whoever entered it; without one, the same name
    // entered by the same user is.
    const isSame = ({ person, form: other }: Stream) =>
      form.idCard ? other.idCard === form.idCard : person === user && other.custName === form.custName
    if (holders.some(isSame)) refuse('该球员已报名，请勿重复报名')
    // A `presetNum` of -1 means no limit. With 20 places the 20th sign-up still sees 19 holders
    // and passes, the next sees 20 and is refused. Duplicates are checked first, so a player
    // already on a full list is told of that instead.
    if (config.presetNum !== -1 && holders.length >= config.presetNum) refuse('当前活动报名人数已满')
    addStream(config, form, { person: user })
    return told(config.isArt ? '提交成功' : '报名成功', true)
  })

  post('/koru/mobile/koruReservationStream/queryMyReSign', ({ user, body }) => {
    needs(body, { orgCode })
    // `filter` has made a new array, so reversing and sorting it leaves the shared `streams` in
    // order.
    const own = streams.filter(({ person }) => person === user).reverse()
    return paged(own.sort(latestFirst('createdTime')).map(recordOf), body)
  })

  get('/koru/mobile/koruReservationStream/getDetail/:reStream', ({ user, params }) =>
    recordOf(
      streams.find(({ reStream, person }) => reStream === params.reStream && person === user) ??
        refuse('报名记录不存在'),
    ),
  )
})
