import { firstText, textFromNames } from '../messages/ownText.ts'
import { leadingNumber, valueAfter } from './readValue.ts'

const LINE_KEY = /^[^\S\r\n]*(\S+)(?=\s)/gm

/** For each key of a body, in small letters, the place behind it on its first line. */
function findKeys(body: string): ReadonlyMap<string, number> {
  const places = new Map<string, number>()
  for (const { 0: start, 1: key = '', index } of body.matchAll(LINE_KEY)) {
    const name = key.toLowerCase()
    if (!places.has(name)) places.set(name, index + start.length)
  }
  return places
}

/**
 * Field lookups in one body, by any key: the first that has a text or a number. A written 0 is a number. Powers, of which
 * there are thousands, are read with `FieldReader`, which is quicker and has to be told its keys.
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
    /** The lines that nobody has asked for until now, without those of the keys that need no asking. */
    others: (...known: readonly string[]): string[] => {
      const left = new Set([...asked, ...known.map(key => key.toLowerCase())])
      const lines = body.split('\n').map(line => line.trim())
      return lines.filter(line => /^\w+\s/.test(line) && !left.has(line.replace(/\s.*/, '').toLowerCase()))
    },
  }
}

/** A text for players as it was before it was quoted: each writing would add backslashes to those of the last. */
export const unescapeText = (text: string): string => text.replace(/\\([\\"])/g, '$1')

/** The name that players see. A key into a string table is none, and would itself be shown as the name later. */
export const nameForPlayers = (text: string, name: string, path: string): string =>
  text ? (firstText(unescapeText(text)) ?? textFromNames(name, path)) : name

export const helpForPlayers = (...texts: readonly string[]): string => unescapeText(firstText(...texts) ?? '')
