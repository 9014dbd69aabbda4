/*
 * Requests around recommending events: which events can be recommended, how many players the user
 * has recommended, and posters to share. The user's id and site are read from the store when a
 * request is made, so a later request carries whatever the store holds by then.
 */
import { computed, ref } from 'vue'
import { $H, common, type RequestOptions } from '@/common/lib/request'
import { useLoaded } from '@/composables/loaded'
import { useSubmit } from '@/composables/submit'
import { toast, withLoading } from '@/platform/ui'
import type { TestOrTraining } from '@/records/events'
import type { PlayerFigures } from '@/records/recommendations'
import { useStore } from '@/store'

export const ownUserId = (): string | undefined => useStore().userInfo.user?.userId

export const askRecommendable = (query: object, options: RequestOptions) =>
  $H.post<TestOrTraining[]>('/koru/mobile/koruGoodsInfo/queryGoodsInfoListOfCanRecommend', query, options)

/** The user's figures for one event, or with an empty `goodsId` for all. */
export function usePlayerFigures(orgCode: string, goodsId: string) {
  const playerNum = useLoaded((_, options) => {
    const query = { orgCode, userId: ownUserId(), goodsId }
    return $H.load<PlayerFigures | null>('post', '/koru/mobile/koruSignupInfo/queryRecommendPlayerSum', query, options)
  })
  // Both figures are undefined until an answer has come, and also when the answer is null.
  const figures = computed(() => ({
    我推荐球员数量: playerNum.data?.recommendPlayerSum,
    通过球员数量: playerNum.data?.recommendSuccessPlayerSum,
  }))
  return { figures, reload: playerNum.next }
}

/** A poster that the server draws: `codeImg` is its address while it is shown. */
export function usePoster<Args extends unknown[]>(path: string, bodyOf: (...args: Args) => object) {
  const codeImg = ref('')
  const { submit: getRecommend } = useSubmit(async (...args: Args) => {
    // The former poster stays in `codeImg` until the answer arrives. A null or empty answer then
    // clears it and brings up the failure toast.
    codeImg.value = (await withLoading(() => $H.load<string | null>('post', path, bodyOf(...args)), '生成中')) ?? ''
    if (!codeImg.value) toast('海报生成失败')
  })
  return { codeImg, getRecommend }
}

/**
 * Only `goodsId` is taken from the event; the rest of the body comes from the shared state.
 */
export const useEventPoster = () =>
  usePoster('/koru/mobile/koruRecommendQrCode/getRecommendImgUrl', ({ goodsId }: TestOrTraining) => ({
    orgCode: common.orgCode,
    goodsId,
    userId: ownUserId(),
    uniMerchNo: useStore().uniMerch.uniMerchNo,
  }))
