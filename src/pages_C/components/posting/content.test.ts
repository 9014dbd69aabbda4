// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { faultOf, noVideo, storedBody, type Writing } from './content'
import type { Mode } from './draft'

/**
 * The markup can be given apart from the text, as for a body that holds only a picture.
 */
const body = (text: string, html = `<p>${text}</p>`) => ({ html, text })
/**
 * An empty paragraph has neither text nor pictures, so it counts as no body.
 */
const blank: Writing = { subTitle: '', pictures: [], video: noVideo, body: body('', '<p><br></p>') }

// An article lacking everything is asked for its body before its title, and exactly 6000
// characters still pass.
test.each<[Mode, string | undefined, Partial<Writing>]>([
  ['idea', '请编辑文字或图片', { subTitle: ' \n' }],
  ['idea', undefined, { pictures: [{ url: 'a.jpg' }] }],
  ['article', '请输入正文内容', {}],
  ['article', '请输入标题', { body: body('', '<p><img src="/a.jpg"></p>') }],
  ['article', undefined, { subTitle: '题', body: body('字'.repeat(6000)) }],
  ['article', '文章文本限制字数6000', { body: body('字'.repeat(6001)) }],
  ['shortVideo', '请输入标题', {}],
  ['shortVideo', '请上传视频', { subTitle: '题' }],
])('%s: %s', (mode, fault, writing) => {
  expect(faultOf(mode, { ...blank, ...writing })).toBe(fault)
})

test('only bare paragraphs and spans get the font size', () => {
  // Opening tags come out in lower case while `</P>` stays as it was, and `<pre>` isn't taken for
  // a paragraph.
  expect(storedBody('<P><span>a</span></P><p class="x">b</p><pre>c</pre>')).toBe(
    `<p style='font-size: 16px'><span style='font-size: 16px'>a</span></P><p class="x">b</p><pre>c</pre>`,
  )
})
