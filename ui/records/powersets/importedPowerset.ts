import { isImported, withoutLines } from '../importedText.ts'
import { fieldsOf } from '../looseValue.ts'
import { withImportedName } from '../nameInFiles.ts'
import { type NormalizedPowerset, normalizePowerset, SET_ACCOUNT_FIELDS } from './normalizePowerset.ts'

/** The fields of a power that are in the block of its powerset. */
const ENTRY_FIELDS = [
  'name',
  'unlockLevel',
  'aiMaxLevel',
  'aiMinRankCon',
  'aiMaxRankCon',
  'minDifficulty',
  'maxDifficulty',
] as const

/**
 * Makes a powerset from a block of an imported file. An export writes it back into that block. Its powers have texts of
 * their own, and `listed` are the paths, in small letters, of those that the block lists: an export adds the others.
 */
export function importedPowerset(read: object, text: string, listed: ReadonlySet<string>): NormalizedPowerset {
  const given = fieldsOf(read)
  const helps = ['displayShortHelp', 'displayHelp'].filter(field => !given[`${field}Raw`]).map(field => [field, ''])
  const set = normalizePowerset({ ...given, ...Object.fromEntries(helps), importedText: { text, reading: {} } })
  const inText = set.powers.filter(({ powerPath }) => listed.has(powerPath.toLowerCase()))
  const powers = inText.map(power => Object.fromEntries(ENTRY_FIELDS.map(field => [field, power[field]])))
  const { defFileContent: _, importedText: __, ...reading } = fieldsOf({ ...set, powers, pets: [] })
  const named = set.powers.map(power => (isImported(power) ? power : withImportedName(power)))
  return normalizePowerset({
    ...set,
    powers: named,
    importedText: { text: withoutLines(text, SET_ACCOUNT_FIELDS), reading },
  })
}
