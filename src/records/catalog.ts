/** An entry of a merchant's catalogue: a tab, an icon of the home grid, or a content module. */
export interface CatalogEntry {
  id: string
  catalogName: string
  catalogTitleName: string
  catalogIcon: string
  /** A route with its query, or a web address. */
  catalogUrl: string
  /** "0" in-app route, anything else a web address. */
  urlType: string
  displayHomePage: '0' | '1'
  displayContentHomePage: '0' | '1'
  showSize: number | null
}

export interface CatalogQuery {
  orgCode: string
  merchNo: string
  type: string
  orderByType: 'sort' | 'sort_list'
  /** "2" asks for the tabs, "1" for the course categories, absent for the home page. */
  catalogCategory?: '1' | '2'
}
