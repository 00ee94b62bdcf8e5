import { withoutLines } from '../importedText.ts'
import { fieldsOf } from '../looseValue.ts'
import { type NormalizedPowerset, normalizePowerset, SET_ACCOUNT_FIELDS } from './normalizePowerset.ts'

/** What a set's own block says of a power. */
const ENTRY_FIELDS = [
  'name',
  'unlockLevel',
  'aiMaxLevel',
  'aiMinRankCon',
  'aiMaxRankCon',
  'minDifficulty',
  'maxDifficulty',
] as const

/** A set that was read from a block, which it goes back into. Its powers have blocks and readings of their own. */
export function importedPowerset(read: object, text: string): NormalizedPowerset {
  const given = fieldsOf(read)
  const helps = ['displayShortHelp', 'displayHelp'].filter(field => !given[`${field}Raw`]).map(field => [field, ''])
  const set = normalizePowerset({ ...given, ...Object.fromEntries(helps), importedText: { text, reading: {} } })
  const powers = set.powers.map(power => Object.fromEntries(ENTRY_FIELDS.map(field => [field, power[field]])))
  const { defFileContent: _, importedText: __, ...reading } = fieldsOf({ ...set, powers, pets: [] })
  return normalizePowerset({ ...set, importedText: { text: withoutLines(text, SET_ACCOUNT_FIELDS), reading } })
}
