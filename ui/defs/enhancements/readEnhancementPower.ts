/*
 * Reads the text of an enhancement power into a record with its modifiers. The parser follows the
 * brace depth and passes lines at depth 1 to the power and lines at depth 2 to the open modifier.
 * Lists of field names decide whether a value is stored as text, number or flag, and keys outside
 * them are kept as unknown fields.
 */
import {
  type EnhancementMod,
  type EnhancementPowerRecord,
  newEnhancementMod,
  newEnhancementPower,
} from '#ui/records/enhancements/enhancementPower.ts'
import { lastPathSegment } from '../text/categoryKey.ts'
import { scanLines, splitLine, unquote } from '../text/scanLines.ts'
import { SUPPRESS_JOINT } from '../text/sortedFields.ts'

const POWER_TEXTS = ['Name', 'DisplayName', 'Type', 'DisplayShortHelp', 'DisplayHelp', 'IconName'] as const
const POWER_INTEGERS = ['MinSlotLevel', 'BoostLicenseLevel', 'MaxBoostLevel'] as const
const POWER_FLAGS = [
  'BoostBoostable',
  'BoostAccountBound',
  'BoostUsePlayerLevel',
  'BoostIgnoreEffectiveness',
  'BoostCombinable',
] as const

const MOD_TEXTS = [
  'Name',
  'Table',
  'Aspect',
  'Attrib',
  'Target',
  'Type',
  'BoostTemplate',
  'Requires',
  'Reward',
] as const
const MOD_NUMBERS = ['Scale', 'Duration', 'Chance', 'Period', 'Delay', 'ProcsPerMinute'] as const

/**
 * Returns the key typed as a member of the list, which lets the readers assign to that field
 * without a cast. The match is exact, including letter case.
 */
const known = <Key extends string>(keys: readonly Key[], key: string): Key | undefined => keys.find(one => one === key)

/** Keeps a line that has no field in the record. A simple assignment would lose the key `__proto__`. */
const keepUnknown = (fields: Record<string, string>, key: string, value: string) =>
  Object.defineProperty(fields, key, { value, writable: true, enumerable: true, configurable: true })

/** Joins the values of several `Suppress` lines. */
const joinSuppressed = ({ Suppress }: Readonly<Record<string, string>>, key: string, value: string) =>
  key === 'Suppress' && Suppress ? Suppress + SUPPRESS_JOINT + value : value

/**
 * A flag is true only for the exact text True, and an integer that doesn't start with a number
 * becomes NaN. A repeated line replaces the earlier value, even for BoostsAllowed, where "A, B"
 * gives the list A and B.
 */
function readPowerLine(power: EnhancementPowerRecord, key: string, value: string): void {
  const text = known(POWER_TEXTS, key)
  const integer = known(POWER_INTEGERS, key)
  const flag = known(POWER_FLAGS, key)
  if (text) power[text] = value
  else if (integer) power[integer] = Number.parseInt(value, 10)
  else if (flag) power[flag] = value === 'True'
  else if (key === 'BoostsAllowed') power.BoostsAllowed = value.split(',').map(boost => boost.trim())
  else keepUnknown(power.extras.unknownTopLevelFields, key, value)
}

/**
 * Magnitude is read as a whole number, so 1.5 becomes 1, while a Scale of 1.5 keeps its fraction.
 */
function readModLine(mod: EnhancementMod, key: string, value: string): void {
  const text = known(MOD_TEXTS, key)
  const number = known(MOD_NUMBERS, key)
  if (text) mod[text] = value
  else if (number) mod[number] = Number.parseFloat(value)
  else if (key === 'Magnitude') mod.Magnitude = Number.parseInt(value, 10)
  else keepUnknown(mod.extras.unknownFields, key, joinSuppressed(mod.extras.unknownFields, key, value))
}

/** Removes the quotes around a text, but keeps escaped ones inside it. */
const withoutQuotes = (value: string) => value.replace(/\\(["\\])|"/g, '$1')

/**
 * The space at the end keeps longer words that begin with Power from being taken for a header.
 */
const HEADER = 'Power '

/** Reads the first `Power` block, even if it is never closed. Without a `Name` line, it has the name in its path. */
export function parseEnhancementPower(text: string): EnhancementPowerRecord | undefined {
  let power: EnhancementPowerRecord | undefined
  let mod: EnhancementMod | undefined
  let depth = 0
  for (const line of scanLines(text)) {
    if (line.startsWith(HEADER)) {
      const path = unquote(line.slice(HEADER.length))
      power = { ...newEnhancementPower(path), Name: lastPathSegment(path) }
      mod = undefined
    } else if (line === '{') depth++
    else if (line === '}') {
      depth--
      // Returning here leaves everything after the closed block unread.
      if (depth === 0 && power) return power
      if (depth !== 1) continue
      // Back at depth 1 the modifier is complete. One that is never closed isn't added.
      if (mod) power?.AttribMods.push(mod)
      mod = undefined
    } else if (power) {
      const { key, value } = splitLine(line)
      const unquoted = withoutQuotes(value)
      // Once a modifier is set, lines at depth 1 no longer go to the power until the modifier's
      // brace has closed.
      if (depth === 1 && line === 'AttribMod') mod = newEnhancementMod()
      else if (depth === 1 && !mod) readPowerLine(power, key, unquoted)
      else if (depth === 2 && mod) readModLine(mod, key, unquoted)
    }
  }
  // Reached if the block isn't closed or there is no header. In the second case this is undefined,
  // which the merge of .powers files treats as a parse failure.
  return power
}
