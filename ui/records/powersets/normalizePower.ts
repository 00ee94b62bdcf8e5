import { defFieldsOf } from '../defValue.ts'
import { displayTexts } from '../displayTexts.ts'
import { isImported } from '../importedText.ts'
import { fieldsOf, textOf, toNumber, toText } from '../looseValue.ts'
import { normalizeAssetRefs } from '../normalizeAssetRefs.ts'
import { DEFAULT_POWER, newPower, type Power } from './power.ts'

/** A power in which all names are set. */
export type NormalizedPower = Power & Required<Pick<Power, 'internalName' | 'powerPath' | 'referencePath'>>

/** Text fields. If emptied, they and the numbers stay empty; if missing, they get the value of a new power. */
const TEXTS = [
  'effectType',
  'modesDisallowed',
  'attackTypes',
  'entsAffected',
  'entsAutoHit',
  'target',
  'effectArea',
  'boostsAllowed',
  'damage',
  'animation',
  'color',
  'style',
  'description',
  'visualFX',
  'iconName',
  'displayVictimHit',
  'effects',
] as const satisfies readonly (keyof Power)[]

/** The numbers of a power's own block. */
export const BLOCK_NUMBERS = [
  'accuracy',
  'range',
  'rangeSecondary',
  'enduranceCost',
  'ideaCost',
  'travelSuppression',
  'interruptTime',
  'timeToActivate',
  'rechargeTime',
  'activatePeriod',
  'radius',
  'arc',
] as const satisfies readonly (keyof Power)[]

const NUMBERS = [
  ...BLOCK_NUMBERS,
  'aiMaxLevel',
  'aiMinRankCon',
  'aiMaxRankCon',
  'minDifficulty',
  'maxDifficulty',
] as const satisfies readonly (keyof Power)[]

/** Returns the first text that is not empty. For powersets, an empty text counts too. */
const firstFilled = (...values: readonly unknown[]) => values.map(textOf).find(Boolean) ?? ''

const NO_KEYS = { name: '', shortHelp: '', help: '' }

const numberOf = (value: unknown, usual: number | null) => (value === null ? null : toNumber(value, usual ?? 0))

/** Empties the shown help texts that an imported power doesn't have, so that pages show no more than its file has. */
export const withoutText = ({ shortHelp, help }: { shortHelp: string; help: string }) => ({
  ...(!shortHelp && { displayShortHelp: '' }),
  ...(!help && { displayHelp: '' }),
})

/** Fills in the missing fields of a power from any source. Unknown fields are kept. */
export function normalizePower(
  record: unknown,
  { stripInheritedPStringIds = false }: { stripInheritedPStringIds?: boolean } = {},
): NormalizedPower {
  const given = fieldsOf(record)
  const merged: Readonly<Record<string, unknown>> = { ...newPower(), ...given }
  const name = toText(merged.name)
  const path = firstFilled(merged.referencePath, merged.powerPath)
  // A new power has the unlock level 0, so the fields with older names only count if that was removed.
  const level = toNumber(merged.unlockLevel ?? merged.available ?? merged.Available ?? merged.level)
  const extras = fieldsOf(merged.extras)
  const raw = {
    name: firstFilled(merged.displayNameRaw, merged.display_name, merged.displayName),
    shortHelp: firstFilled(merged.displayShortHelpRaw, merged.display_short_help, merged.displayShortHelp),
    help: firstFilled(merged.displayHelpRaw, merged.display_help, merged.displayHelp),
  }
  const keys = {
    name: textOf(merged.displayNameKey) || undefined,
    shortHelp: textOf(merged.displayShortHelpKey) || undefined,
    help: textOf(merged.displayHelpKey) || undefined,
  }
  return {
    ...newPower(),
    ...given,
    ...Object.fromEntries(TEXTS.map(field => [field, toText(merged[field], DEFAULT_POWER[field])])),
    ...Object.fromEntries(NUMBERS.map(field => [field, numberOf(merged[field], DEFAULT_POWER[field])])),
    name,
    internalName: firstFilled(merged.internalName, name),
    referencePath: path,
    powerPath: firstFilled(merged.powerPath, path),
    ...displayTexts(raw, name, path, stripInheritedPStringIds ? NO_KEYS : keys),
    ...(isImported(given) && withoutText(raw)),
    unlockLevel: level,
    level,
    attribMods: Array.isArray(merged.attribMods) ? merged.attribMods : [],
    assetRefs: normalizeAssetRefs(merged.assetRefs),
    extras: { ...extras, unknownTopLevelFields: defFieldsOf(extras.unknownTopLevelFields) },
  }
}
