import { fieldsOf } from '../looseValue.ts'
import { ownTypeOf } from './power.ts'
import { BLOCK_NUMBERS, type NormalizedPower, normalizePower } from './normalizePower.ts'

/** A power that was read from a block, which it goes back into. What has no line there is empty. */
export function importedPower(read: object, text: string): NormalizedPower {
  const given = fieldsOf(read)
  const numbers = Object.fromEntries(BLOCK_NUMBERS.map(field => [field, given[field] ?? null]))
  // Pages show the name in the place of a help that is missing.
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
