import { firstText, textFromNames } from '../messages/ownText.ts'
import { leadingNumber, valueAfter } from './readValue.ts'

const LINE_KEY = /^[^\S\r\n]*(\S+)(?=\s)/gm

/** Maps each key of a body, in lower case, to the position after it on its first line. */
function findKeys(body: string): ReadonlyMap<string, number> {
  const places = new Map<string, number>()
  for (const { 0: start, 1: key = '', index } of body.matchAll(LINE_KEY)) {
    const name = key.toLowerCase()
    if (!places.has(name)) places.set(name, index + start.length)
  }
  return places
}

/**
 * Looks up fields of one body. The first of the given keys that has a value counts. Powers, of which there are
 * thousands, are read with `FieldReader`, which is faster but has to know its keys in advance.
 */
export function blockFields(body: string) {
  const places = findKeys(body)
  const asked = new Set<string>()
  const valueOf = (key: string) => {
    asked.add(key.toLowerCase())
    const at = places.get(key.toLowerCase())
    return at === undefined ? '' : (valueAfter(body, at, body.length) ?? '')
  }
  return {
    text: (...keys: readonly string[]): string => keys.map(valueOf).find(Boolean) ?? '',
    number: (...keys: readonly string[]): number | undefined =>
      keys.map(key => leadingNumber(valueOf(key))).find(number => !Number.isNaN(number)),
    /** The lines whose keys have neither been looked up until now nor are among `known`. */
    others: (...known: readonly string[]): string[] => {
      const leftOut = new Set([...asked, ...known.map(key => key.toLowerCase())])
      const lines = body.split('\n').map(line => line.trim())
      return lines.filter(line => /^\w+\s/.test(line) && !leftOut.has(line.replace(/\s.*/, '').toLowerCase()))
    },
  }
}

/** Removes the backslashes that quoting has added. Otherwise every import and export would add more. */
export const unescapeText = (text: string): string => text.replace(/\\([\\"])/g, '$1')

/** The name that players see. If the text is only a message key, it is made from the record's name. */
export const nameForPlayers = (text: string, name: string, path: string): string =>
  text ? (firstText(unescapeText(text)) ?? textFromNames(name, path)) : name

export const helpForPlayers = (...texts: readonly string[]): string => unescapeText(firstText(...texts) ?? '')
