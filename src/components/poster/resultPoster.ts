import { onScopeDispose, ref, shallowRef } from 'vue'
import { isOk, type RequestOptions } from '@/common/lib/request'
import { displayName } from '@/config/app'
import { savePicture } from '@/platform/media/save'
import { toast, withLoading } from '@/platform/ui'
import { share } from '@/platform/wechat'
import type { Envelope } from '@/records/envelope'
import { shareCard, type ShareChoice } from '@/composables/share'
import { useSubmit } from '@/composables/submit'

const youthBoards: Partial<Record<string, number>> = { 1: 2, 2: 1, 3: 0 }

/** The ranking that a kind of event card counts in, among those of the youth hub; empty for any other kind. */
export const youthRankingPage = (type: string): string =>
  type in youthBoards ? `/pages_D/vivew/youthPage/index?activeIndex=2&userPlayerIndex=${youthBoards[type]}` : ''

interface ResultPoster<Result> {
  load: (options: RequestOptions) => Promise<Envelope<Result | null>>
  /** Has the server draw the cover, and gives its address. */
  draw: (result: Result, options: RequestOptions) => Promise<string>
  /** The page that a shared card opens. */
  page: (result: Result) => string
}

/** The poster of a player's result: loads the result, and shares or saves its cover, which is drawn anew each time. */
export function useResultPoster<Result extends object>({ load, draw, page }: ResultPoster<Result>) {
  const dataDetitel = shallowRef<Result>()
  const closed = new AbortController()
  const options = { signal: closed.signal }
  onScopeDispose(() => closed.abort())

  // A refused or missing result is no message: the dimmed page alone waits to be closed.
  const loading = ref(true)
  void load(options)
    .then((reply) => {
      if (isOk(reply) && reply.data) dataDetitel.value = reply.data
    })
    .finally(() => (loading.value = false))

  const { submit: choose } = useSubmit(async (choice: ShareChoice) => {
    const result = dataDetitel.value
    if (!result) return
    const picture = await withLoading(() => draw(result, options))
    if (!picture) toast('海报生成失败，请稍后重试')
    else if (choice === 'save') await savePicture(picture)
    else if (choice === 'chat') await shareCard('chat', { title: displayName, path: page(result), picture })
    else await share('moments', { kind: 'picture', picture, title: displayName, summary: '球员排行榜' })
  })

  return { dataDetitel, loading, choose }
}
