import { documentOf, previewRoute, sampleAddress } from '../support/documents'
import type { Row } from '../support/row'

// What a document shows stands in its frame, where the walk doesn't read.
const faces = { 'training-plan.docx': '☑ 已陪同练习', 'tactics.pptx': '传切配合', 'scores.xlsx': '未达标人数' }

export default [
  ...Object.entries(faces).map(([file, text]): Row => ({
    route: previewRoute,
    variant: file,
    prepare: async (app) => ({ query: { url: sampleAddress(app, file) } }),
    act: (app) => documentOf(app).getByText(text).first().waitFor(),
    shows: /[A-Z]+ 文件/,
  })),
  { route: previewRoute, variant: 'no address', query: { url: 'javascript:alert(1)' }, shows: '文件地址无效' },
] satisfies Row[]
