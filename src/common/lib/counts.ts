/** What happened to a post or news item: 1 viewed, 2 shared, 3 liked, 4 unliked, 5 collected, 6 uncollected. */
export interface CountEvent {
  id: string | number
  countType: 1 | 2 | 3 | 4 | 5 | 6
}

export interface Counted {
  id: string | number
  sharesNumber?: number | string
  likeNumber?: number | string
  likeStatus?: number | string
  collectionNumber?: number | string
  collectStatus?: number | string
}

const isAbout = (event: CountEvent, item: Counted) => String(item.id) === String(event.id)
const add = (count: number | string | undefined, step: number) => Math.max(0, Number(count ?? 0) + step)

function change(item: Counted, countType: CountEvent['countType']) {
  if (countType === 2) item.sharesNumber = add(item.sharesNumber, 1)
  if (countType === 3 || countType === 4) {
    item.likeStatus = countType === 3 ? 1 : 0
    item.likeNumber = add(item.likeNumber, countType === 3 ? 1 : -1)
  }
  if (countType === 5 || countType === 6) {
    item.collectStatus = countType === 5 ? 1 : 0
    item.collectionNumber = add(item.collectionNumber, countType === 5 ? 1 : -1)
  }
}

/** Keeps a page's one item in step with what was done to it elsewhere. */
export function calCountCBInstance(event: CountEvent, item: Counted | null | undefined): void {
  if (item && isAbout(event, item)) change(item, event.countType)
}

/** The same for the item of a list. */
export function calCountCBList(event: CountEvent, list: Counted[]): void {
  calCountCBInstance(
    event,
    list.find((item) => isAbout(event, item)),
  )
}
