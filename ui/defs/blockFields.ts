import { readDefField, readDefNumber } from './defFields.ts'
import { firstText, textFromNames } from './ownText.ts'

/**
 * Field lookups in the body of one block: the first of the keys that has a text or a number. A written 0 is a number.
 * Whole files of blocks are read with `FieldReader`, which passes over each body only once.
 */
export const blockFields = (body: string) => ({
  text: (...keys: readonly string[]): string => {
    for (const key of keys) {
      const value = readDefField(body, key)
      if (value) return value
    }
    return ''
  },
  number: (...keys: readonly string[]): number | undefined =>
    keys.map(key => readDefNumber(body, key)).find(number => number !== undefined && !Number.isNaN(number)),
})

/** A text for players as it was before it was quoted: each writing would add backslashes to those of the last. */
export const unescapeText = (text: string): string => text.replace(/\\([\\"])/g, '$1')

/** The name that players see. A key into a string table is none, and would itself be shown as the name later. */
export const nameForPlayers = (text: string, name: string, path: string): string =>
  text ? (firstText(unescapeText(text)) ?? textFromNames(name, path)) : name

export const helpForPlayers = (...texts: readonly string[]): string => unescapeText(firstText(...texts) ?? '')
