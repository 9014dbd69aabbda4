import { navigateTo } from '@/platform/pages'
import { readStored, store as keep } from '@/platform/phone/storage'
import { askYesOrNo } from '@/platform/ui'
import type { Post } from '@/records/community'
import { useStore } from '@/store'
import { postingGate } from './gates'
import type { postKinds } from './posts'

/** What someone was writing when their login ended. `type` is the editor's mode. */
type UnsavedPost = Partial<Post> & Pick<(typeof postKinds)[number], 'type'>

declare module '@/platform/phone/storage' {
  interface StoredValues {
    /** By the writer's `registerUserId`. */
    unsavedPosts: Partial<Record<string, UnsavedPost>>
  }
}

export const keepUnsaved = (writer: string, post?: UnsavedPost): void =>
  keep('unsavedPosts', { ...readStored('unsavedPosts'), [writer]: post })

/** Offers to go on with such a post. False when the member is to begin a new one. */
export async function resumeUnsaved(on: 'stream' | 'home'): Promise<boolean> {
  const writer = useStore().userInfo.user?.registerUserId ?? ''
  const post = readStored('unsavedPosts')?.[writer]
  if (!post) return false
  const resumes = await askYesOrNo('', { title: '上次的内容尚未保存，是否继续编辑？' })
  if (resumes === undefined || (resumes && !(await postingGate(on)))) return true
  if (resumes) {
    const { type, id: draftId } = post
    const editor = await navigateTo('/pages_C/vivew/submitIdea/submitIdea', { type, draftId, resumes })
    editor.emit('setDraft', post)
  }
  keepUnsaved(writer)
  return resumes
}
