/*
 * Lists the walk's rows for a player's moments and the poster made from them: choosing, cropping
 * and the result.
 */
import type { App } from '../support/app'
import type { Row } from '../support/row'

const as = '13800000002'
const route = '/pages_C/vivew/wonderfulPage/wonderfulPage'
const userId = 'P800021'

/**
 * The cropper needs the templates in its query, so they are read from the system parameter first
 * and passed on as `modelValue`, just as received.
 */
async function templates(app: App) {
  const wish = { paramCode: 'playerMoment' }
  const { value1 } = await app.call<{ value1: string }>(as, 'POST', '/system/mobile/param/selectSysParamAll', wish)
  return { query: { name: '陈子轩', modelValue: value1, userId } }
}

/**
 * The pictures that make up the poster on the result page.
 */
const layers = {
  noData: '/files/sample/blank/0.jpg',
  src: '/files/sample/reel/3.jpg',
  modelImageSrc: '/files/sample/frame/2.png',
}

export default [
  { route, as, query: { userId }, shows: [/\d{4}年\d\d月/, '生成海报'] },
  { route, variant: 'select', as, query: { userId, type: 'select' }, shows: /\d{4}年\d\d月/ },
  { route: '/pages_C/vivew/cropperPage/cropper', as, prepare: templates, shows: '点击添加图片' },
  {
    route: '/pages_C/vivew/cropperResult/cropperResult',
    query: { ...layers, width: '650', height: '1153' },
    shows: '朋友圈',
  },
] satisfies Row[]
