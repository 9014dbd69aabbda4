import { readJsonRecord } from '@/common/lib/json'
import { useKeyword } from '@/components/pickers/keyword'
import { useList } from '@/composables/list'
import { navigateTo, onLoad, onPullDownRefresh, usePage } from '@/platform/pages'
import { withLoading } from '@/platform/ui'
import type { MenuNode } from '@/records/office'
import type { FetchPlaces } from './calls'
import type { PlaceRights } from './rules'

/** The list below a form, which shows what the form changes. */
export interface PlaceList {
  searchData: () => unknown
  /** For a change that may not have happened. */
  refresh: () => unknown
}

/** What a detail page needs of its row. A right is the place of its code among the user's, or -1. */
export interface HandedRow {
  id?: string
  isUpdate?: number
  isRemove?: number
}

interface Kind<Row> {
  rights: PlaceRights
  fetchPage: FetchPlaces<Row>
  numbered?: boolean
  addPage: string
  detailPage: string
}

/** The list of campuses or of exam sites: searched by name, with the rights that the office entry brings. */
export function usePlaceList<Row extends { id: string }>(kind: Kind<Row>) {
  const { rights, numbered } = kind
  const page = usePage()
  const permissions = readJsonRecord<MenuNode['meta']>(page.query.data)?.permissions ?? []
  const name = useKeyword()

  const list = useList<Row>(
    (wanted, options) => {
      const ask = () => kind.fetchPage(name.of(wanted), wanted, options)
      // Below a form, its mask would take the place of the form's answer.
      return page.shown ? withLoading(ask) : ask()
    },
    { numbered, key: 'id' },
  )

  onLoad(list.reload)
  onPullDownRefresh(() => {
    name.clear()
    return list.restart()
  })

  const held: HandedRow = { isUpdate: permissions.indexOf(rights.update), isRemove: permissions.indexOf(rights.remove) }
  return {
    list,
    name,
    searchData: list.restart,
    mayAdd: permissions.includes(rights.add),
    add: () => navigateTo(kind.addPage),
    open: (row: Row) => navigateTo(kind.detailPage, { row: { ...row, ...held } }),
  }
}
