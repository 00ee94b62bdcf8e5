import { isImported } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { ownTypeOf, type Power } from '#ui/records/powersets/power.ts'
import { ownText } from '../messages/ownText.ts'
import { chooseMessageKey, reusableMessageKey } from '../messages/storedMessageKey.ts'
import { type BlockRow, whenSet, writeBlocks, writeRows } from '../text/blockRows.ts'
import { oneLine, quoteDefPath, quoteDefString } from '../text/defText.ts'
import { type CarriedFields, POWERSET_ENTRY_KEYS, writeSortedFields } from '../text/sortedFields.ts'
import { writeAttribMod } from '../text/writeAttribMod.ts'

type Value = string | number | null | undefined

interface BlockSource {
  power: Loose<Power>
  name: string
  category: string
  setName: string
  /** For an override: the fields of the power's block on the server. */
  source: CarriedFields | undefined
}

const isSet = (value: unknown) => textOf(value).trim() !== ''

const holds = (fields: CarriedFields | undefined, key: string) =>
  fields !== undefined && Object.hasOwn(fields, key) && fields[key] != null

/** The value to write for a field: the record's, else the one on the server, else the fallback. */
function shownValue(key: string, value: Value, fallback: string | number, source?: CarriedFields): unknown {
  if (isSet(value)) return value
  return holds(source, key) ? source?.[key] : fallback
}

/** An override has all fields of the server's block. It has others only if they differ from the fallback. */
function isWritten(key: string, value: Value, fallback: string | number, source?: CarriedFields): boolean {
  if (!source || holds(source, key)) return true
  if (!isSet(value)) return false
  return typeof fallback === 'number' ? toNumberOr(value, fallback) !== fallback : textOf(value) !== fallback
}

/** A field that a new power always has. */
const fixed = (key: string, read: (power: Loose<Power>) => Value, fallback: string | number): BlockRow<BlockSource> => [
  key,
  ({ power, source }) => {
    const value = read(power)
    // A field that the user has emptied gets no line. One that the record lacks gets the fallback.
    if (!source && value !== undefined && !isSet(value)) return undefined
    if (!isWritten(key, value, fallback, source)) return undefined
    const shown = shownValue(key, value, fallback, source)
    return typeof fallback === 'number' ? String(toNumberOr(shown, fallback)) : textOf(shown) || '""'
  },
]

/** A field that is written only if it has a value. */
const optional = (
  key: string,
  read: (power: Loose<Power>) => Value,
  write: (value: unknown) => string = textOf,
): BlockRow<BlockSource> => [
  key,
  ({ power, source }) => {
    const shown = shownValue(key, read(power), '', source)
    return isSet(shown) ? write(shown) : undefined
  },
]

function rangeSecondary({ power, source }: BlockSource): string | undefined {
  const shown = shownValue('RangeSecondary', power.rangeSecondary, 0, source)
  const range = toNumberOr(shown, 0)
  return range > 0 || isSet(source?.RangeSecondary) ? String(range) : undefined
}

/** The `include` line names the file of the visual effect. An imported line is kept until the effect changes. */
function includedEffect({ power, source }: BlockSource): string | undefined {
  const carried = power.extras?.unknownTopLevelFields
  const effect = textOf(shownValue('VisualFX', power.visualFX, '', source))
  const isUntouched = isSet(carried?.include) && effect === textOf(carried?.VisualFX)
  return whenSet(isUntouched ? textOf(carried?.include) : effect)
}

const messageKey = (
  { power, category, setName, name }: BlockSource,
  field: 'displayName' | 'displayShortHelp' | 'displayHelp',
  kind: string,
) => quoteDefString(chooseMessageKey(power, field, category, `${setName}_${name}`, kind))

/** The key of a help text. An override gets a new key only for a new text, or players would see the key. */
const helpKey = (field: 'displayShortHelp' | 'displayHelp', key: string, kind: string): BlockRow<BlockSource> => [
  key,
  block => {
    const { power, source } = block
    if (isImported(power))
      return power[`${field}Raw`] || power[`${field}Key`] ? messageKey(block, field, kind) : undefined
    const isNeeded = !source || holds(source, key) || reusableMessageKey(power, field) || ownText(power, field, '')
    return isNeeded ? messageKey(block, field, kind) : undefined
  },
]

/** A new power of a set has no type until the user chooses one. Undefined then writes the fallback. */
const typeOf = (power: Loose<Power>) => (isImported(power) ? power.effectType : ownTypeOf(power) || undefined)

const POWER_ROWS: readonly BlockRow<BlockSource>[] = [
  ['Name', ({ name }) => quoteDefString(name)],
  ['DisplayName', block => messageKey(block, 'displayName', 'Name')],
  fixed('ModesDisallowed', power => power.modesDisallowed, 'kDisable_All'),
  fixed('Type', typeOf, 'kClick'),
  fixed('Accuracy', power => power.accuracy, 1),
  fixed('AttackTypes', power => power.attackTypes, 'kRanged_Attack'),
  fixed('EntsAffected', power => power.entsAffected, 'kFoe'),
  fixed('EntsAutoHit', power => power.entsAutoHit, 'kNone'),
  fixed('Target', power => power.target, 'kFoe'),
  fixed('Range', power => power.range, 80),
  ['RangeSecondary', rangeSecondary],
  fixed('EnduranceCost', power => power.enduranceCost, 5.2),
  fixed('IdeaCost', power => power.ideaCost, 0),
  fixed('TravelSuppression', power => power.travelSuppression, 3),
  fixed('InterruptTime', power => power.interruptTime, 0),
  // The last one keeps the null of an emptied field, where `activationTime` is undefined.
  fixed('TimeToActivate', power => power.timeToActivate ?? power.activationTime ?? power.timeToActivate, 1),
  fixed('RechargeTime', power => power.rechargeTime, 4),
  fixed('ActivatePeriod', power => power.activatePeriod, 0),
  fixed('EffectArea', power => power.effectArea, 'kCharacter'),
  fixed('Radius', power => power.radius, 0),
  fixed('Arc', power => power.arc, 0),
  fixed(
    'BoostsAllowed',
    power => power.boostsAllowed,
    'kAccuracy_Boost, kDamage_Boost, kRecharge_Boost, kEnduranceDiscount_Boost',
  ),
  optional('VisualFX', power => power.visualFX, quoteDefPath),
  ['include', includedEffect],
  optional('PowerRedirector', power => power.powerRedirector),
  ['IconName', ({ power }) => (isSet(power.iconName) ? quoteDefPath(power.iconName) : undefined)],
  helpKey('displayShortHelp', 'DisplayShortHelp', 'ShortHelp'),
  helpKey('displayHelp', 'DisplayHelp', 'Help'),
  optional('DisplayVictimHit', power => power.displayVictimHit, quoteDefPath),
]

const KEYS_OF_ROWS: ReadonlySet<string> = new Set([
  ...POWER_ROWS.map(([key]) => key),
  ...POWERSET_ENTRY_KEYS,
  'AttribMod',
])

/** Whether the writer has a row for this key, so that an imported line with the key isn't written again. */
export const isPowerBlockKey = (key: string): boolean => KEYS_OF_ROWS.has(key)

export interface PowerBlockOptions {
  /** For an override: the fields of the power's block on the server. */
  sourceFields?: CarriedFields | null
}

/** Writes a `Power` block. The category and the set's name are written exactly as given. */
export function serializePowerBlock(
  category: string,
  setName: string,
  power: Loose<Power>,
  { sourceFields }: PowerBlockOptions = {},
): string {
  const name = nameInFiles(power)
  const source = sourceFields !== null && typeof sourceFields === 'object' ? sourceFields : undefined
  return [
    `Power ${oneLine(`${category}.${setName}.${name}`)}\n{\n`,
    writeRows(POWER_ROWS, { power, name, category, setName, source }, { keyWidth: 20 }),
    writeSortedFields(power.extras?.unknownTopLevelFields, { keyWidth: 20 }, isPowerBlockKey),
    ...listOf(power.attribMods).map(writeAttribMod),
    writeBlocks(power.extras?.unknownBlocks),
    '}\n\n',
  ].join('')
}
