import { expect, test } from 'vitest'
import { listPackages } from './packageLists'

const chunk = (fileName: string, module: string, imports: string[] = [], more = {}) => ({
  fileName,
  moduleIds: [`/app/${module}`],
  imports,
  isEntry: false,
  code: '',
  ...more,
})
const styled = (file: string) => ({ viteMetadata: { importedCss: new Set([file]) } })

test('a package lists its pages and what they share, once, without the start and without heavy libraries', () => {
  const lists = listPackages([
    chunk('index.js', 'src/main.ts', ['start.js'], { isEntry: true }),
    chunk('start.js', 'src/App.vue', [], { code: 'x'.repeat(200_000), ...styled('start.css') }),
    chunk('coach.js', 'src/pages_A/vivew/coach.vue', ['index.js', 'form.js', 'editor.js'], styled('coach.css')),
    chunk('site.js', 'src/pages_A/vivew/site.vue', ['start.js', 'form.js', 'large.js']),
    chunk('report.js', 'src/pages_B/vivew/report.vue', ['charts.js']),
    chunk('form.js', 'src/components/Form.vue', ['field.js']),
    chunk('field.js', 'node_modules/vant/es/field/index.mjs'),
    chunk('later.js', 'src/pages_A/components/Later.vue'),
    chunk('editor.js', 'node_modules/quill/quill.js', [], styled('editor.css')),
    chunk('charts.js', 'node_modules/echarts/core.js'),
    chunk('large.js', 'node_modules/other/index.js', [], { code: 'x'.repeat(200_000) }),
  ])
  expect(lists).toEqual({
    pages_A: ['coach.js', 'coach.css', 'form.js', 'field.js', 'site.js'],
    pages_B: ['report.js'],
  })
})
