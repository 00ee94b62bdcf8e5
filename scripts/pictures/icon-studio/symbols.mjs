/*
 * Turns each category's string into symbols with an id, a readable name and a list of paths, and
 * takes a path from the free set just where `OWN_PATHS` has none.
 */
import { freeIconPath } from './freeIcons.mjs'
import { OWN_PATHS, SYMBOL_TABLE } from './symbolTable.mjs'

/**
 * "ring-of-fire" becomes "Ring Of Fire"; at the start the dash is empty, so no space is put before
 * the first word.
 */
const inWords = id => id.replaceAll(/(^|-)([a-z])/g, (_, dash, letter) => (dash && ' ') + letter.toUpperCase())

function makeSymbol(entry) {
  const [id, source = id] = entry.trim().split(' = ')
  return { id, name: inWords(id), paths: OWN_PATHS[id] ?? [freeIconPath(source)] }
}

/** The symbol catalogue as the page reads it. */
export const makeSymbols = () =>
  SYMBOL_TABLE.map(([id, name, symbols]) => ({ id, name, symbols: symbols.split(',').map(makeSymbol) }))
