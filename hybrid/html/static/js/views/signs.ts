/** Runs of signs by the code of their first, in fonts that phones don't have. */
const fonts: Record<string, Record<number, string>> = {
  symbol: {
    0x21: '!∀#∃%&∋()∗+,−./0123456789:;<=>?≅ΑΒΧΔΕΦΓΗΙϑΚΛΜΝΟΠΘΡΣΤΥςΩΞΨΖ[∴]⊥_‾αβχδεφγηιϕκλμνοπθρστυϖωξψζ{|}∼',
    0xa0: '€ϒ′≤⁄∞ƒ♣♦♥♠↔←↑→↓°±″≥×∝∂•÷≠≡≈…⏐⎯↵ℵℑℜ℘⊗⊕∅∩∪⊃⊇⊄⊂⊆∈∉∠∇®©™∏√⋅¬∧∨⇔⇐⇑⇒⇓◊',
  },
  wingdings: {
    0x28: '☎✆✉',
    0x45: '☜☞☝☟',
    0x6c: '●❍■□□❑❒◆◆◆❖◆☒',
    0x80: '⓪①②③④⑤⑥⑦⑧⑨⑩⓿❶❷❸❹❺❻❼❽❾❿',
    0x9e: '·•▪○○○◉◎○▪□',
    0xaa: '✦★✶✴✹✵',
    0xd8: '➢',
    0xdf: '←→↑↓↖↗↙↘←➔↑↓',
    0xef: '⇦⇨⇧⇩',
    0xfb: '✗✓☒☑',
  },
  'wingdings 2': {
    0x4f: '✗✓☒☑☒☒',
    0xa3: '□',
  },
}

/** Such a sign is written as its code, or as that in the fonts' private range. */
const inPrivateRange = /[\uf020-\uf0ff]/g
const anySign = /[\u0021-\u00ff\uf020-\uf0ff]/g

function translate(text: string, family: string, signs: RegExp) {
  const runs = Object.entries(fonts[family.split(',')[0]!.replace(/["']/g, '').trim().toLowerCase()] ?? {})
  return text.replace(signs, (sign) => {
    const code = sign.charCodeAt(0) & 0xff
    for (const [start, run] of runs) if (run[code - Number(start)]) return run[code - Number(start)]!
    return sign
  })
}

/** Gives the signs of these fonts as their twins in Unicode: bullets stand in style sheets, the others in the text. */
export function unicodeSigns(root: HTMLElement): void {
  for (const sheet of root.querySelectorAll('style')) {
    sheet.textContent = (sheet.textContent ?? '').replace(/\{[^}]*\}/g, (rule) =>
      translate(rule, /font-family:([^;]*)/.exec(rule)?.[1] ?? '', inPrivateRange),
    )
  }
  for (const element of root.querySelectorAll<HTMLElement>('[style*="font-family"]')) {
    for (const node of element.childNodes) {
      if (node instanceof Text) node.data = translate(node.data, element.style.fontFamily, anySign)
    }
  }
}
