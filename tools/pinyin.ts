import type { Plugin } from 'vite'

/** Readings in the names of places and shops, where the dictionary puts another one first. */
const readings: Record<string, string> = {
  厦: 'xia',
  莞: 'guan',
  蚌: 'beng',
  薄: 'bo',
  爪: 'zhao',
  喔: 'o',
  哦: 'e',
  噢: 'ao',
  吖: 'ya',
  嗄: 'sha',
  髟: 'bia',
  诶: 'ai',
  嗯: 'en',
  簿: 'bu',
  嚣: 'xiao',
  咳: 'ke',
  咀: 'ju',
  辗: 'zhan',
  栅: 'zha',
}

/** The characters of GB 2312 by their syllable. */
async function pinyinTable() {
  const { pinyin } = await import('pinyin-pro')
  const gb2312 = new TextDecoder('gb2312')
  const table: Record<string, string> = {}
  for (let row = 0xb0; row <= 0xf7; row++) {
    for (let place = 0xa1; place <= 0xfe; place++) {
      const character = gb2312.decode(new Uint8Array([row, place]))
      if (!/^\p{Script=Han}$/u.test(character)) continue
      const reading = readings[character] ?? pinyin(character, { toneType: 'none', v: true })
      const syllable = reading.replace(/^([ln])ve$/, '$1ue')
      table[syllable] = (table[syllable] ?? '') + character
    }
  }
  return table
}

const id = 'virtual:pinyin'

/** The module `virtual:pinyin`: the app carries the finished table, not the dictionary. */
export const pinyinModule = (): Plugin => ({
  name: 'pinyin',
  resolveId: source => (source === id ? `\0${id}` : undefined),
  load: async source =>
    source === `\0${id}` ? `export const pinyin = ${JSON.stringify(await pinyinTable())}` : undefined,
})
