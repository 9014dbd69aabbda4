import type { Row } from '../support/row'

export default [
  {
    route: '/pages_A/vivew/learningMaterials/appPdf',
    prepare: async ({ address }) => ({ query: { url: `${address}/files/platsource/contract-U4-U9.pdf`, type: 'pdf' } }),
    shows: 'PDF 文件',
  },
] satisfies Row[]
