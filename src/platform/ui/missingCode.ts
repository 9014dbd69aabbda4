import { topPage } from '../pages/stack'
import { confirm, toast } from '.'

/** Says that code hasn't come. That of an app which a newer one has replaced is gone, and only a reload helps. */
export async function tellMissingCode(): Promise<void> {
  toast('网络异常,请重试')
  const page = topPage()
  const start = document.querySelector<HTMLScriptElement>('script[type=module]')?.src.split('/').pop() ?? ''
  const answer = await fetch(import.meta.env.BASE_URL, { cache: 'no-cache' }).catch(() => undefined)
  const html = (await answer?.text().catch(() => '')) ?? ''
  if (!html.includes('id="app"') || html.includes(start)) return
  // Whoever has gone on meanwhile is not held up.
  if (page !== topPage()) return
  const question = '应用已更新，重新载入后才能继续。未保存的内容可能会丢失'
  if (await confirm(question, { confirmText: '重新载入' })) location.reload()
}
