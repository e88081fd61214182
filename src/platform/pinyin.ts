import { pinyin } from 'virtual:pinyin'

const syllables = new Map<string, string>()
for (const [syllable, characters] of Object.entries(pinyin)) {
  const capitalised = syllable[0].toUpperCase() + syllable.slice(1)
  for (const character of characters) syllables.set(character, capitalised)
}

/** Each syllable begins with a capital: 3号门店 a is 3HaoMenDiana. Other signs are left out. */
export const chineseToPinYin = (name: string) =>
  [...name].map(sign => (/[a-z\d]/i.test(sign) ? sign : (syllables.get(sign) ?? ''))).join('')

/** The letter under which an alphabetical list has a name; empty when it has none. */
export const indexLetter = (name: string) => chineseToPinYin(name).match(/[A-Z]/)?.[0] ?? ''

/**
 * Prepares a search over names: `const find = nameSearch(devices, nameOf)`, then `find(text)`. A text is
 * found as typed, or in the name's pinyin.
 */
export function nameSearch<T>(records: readonly T[], nameOf: (record: T) => string) {
  const entries = records.map(record => {
    const name = nameOf(record)
    return { record, name, letters: chineseToPinYin(name).toLowerCase() }
  })
  return (text: string) =>
    entries
      .filter(({ name, letters }) => name.includes(text) || letters.includes(text.toLowerCase()))
      .map(({ record }) => record)
}
