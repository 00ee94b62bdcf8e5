import { fieldsOf } from '../looseValue.ts'
import { BLOCK_NUMBERS, type NormalizedPower, normalizePower } from './normalizePower.ts'
import { ownTypeOf } from './power.ts'

/**
 * Makes a power from a block of an imported file. An export writes it back into that block. Fields without a line there
 * are empty.
 */
export function importedPower(read: object, text: string): NormalizedPower {
  const given = fieldsOf(read)
  const numbers = Object.fromEntries(BLOCK_NUMBERS.map(field => [field, given[field] ?? null]))
  // Without a help text, pages would show the name instead.
  const helps = ['displayShortHelp', 'displayHelp'].filter(field => !given[`${field}Raw`]).map(field => [field, ''])
  const asRead = {
    ...given,
    ...numbers,
    ...Object.fromEntries(helps),
    effectType: ownTypeOf(given) ?? '',
    importedText: { text, reading: {} },
  }
  const { importedText: _, ...reading } = fieldsOf(normalizePower(asRead))
  return normalizePower({ ...reading, importedText: { text, reading } })
}
