import { createApp, h } from 'vue'
import RichText from '@/components/RichText.vue'
import type { Article } from '@/records/article'
import type { Envelope } from '@/records/envelope'
import './agreement.css'

/** One agreement by itself, for whoever has no login and no app yet. It shows nothing when there is no such article. */
async function showAgreement() {
  const businessCode = new URLSearchParams(location.search).get('businessCode') ?? undefined
  const server = import.meta.env.VITE_SERVER || location.origin
  const response = await fetch(`${server}/gateway/context/mobile/conArticle/queryConArticleByBusinessCode`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ businessCode }),
  })
  const { code, data }: Envelope<Article | null> = await response.json()
  if (Number(code) !== 200 || !data) return
  document.title = data.contentTitle
  const openLink = (address: string) => open(address, '_blank', 'noopener')
  createApp(() => h(RichText, { html: data.contentInfo, onLink: openLink })).mount('#article')
}

showAgreement().catch(() => {})
