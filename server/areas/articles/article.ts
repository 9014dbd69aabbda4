import type { Article } from '@/records/article'

type Section = [title: string, ...paragraphs: string[]]

/** An article with numbered sections. A paragraph that is HTML already, such as a table, stays as it is. */
export const article = (businessCode: string, contentTitle: string, opening: string, sections: Section[]): Article => ({
  businessCode,
  contentTitle,
  contentInfo: [
    `<p>${opening}</p>`,
    ...sections.map(
      ([title, ...paragraphs], index) =>
        `<h3>${'一二三四五六七八九十'[index]}、${title}</h3>${paragraphs.map(paragraph).join('')}`,
    ),
    '<p style="text-align: right">KORU篮球<br>2026年1月1日</p>',
  ].join(''),
})

const paragraph = (text: string) => (text.startsWith('<table') ? text : `<p>${text}</p>`)

export const table = (head: string[], ...rows: (string | number)[][]): string =>
  `<table><tr>${cells('th', head)}</tr>${rows.map((row) => `<tr>${cells('td', row)}</tr>`).join('')}</table>`

const cells = (tag: string, texts: (string | number)[]) => texts.map((text) => `<${tag}>${text}</${tag}>`).join('')
