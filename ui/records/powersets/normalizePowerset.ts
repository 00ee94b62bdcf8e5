/*
 * Turns a loose record of a powerset into a complete one. The defaults come first, the given
 * fields go over them, and the converted fields go last, so unknown fields survive while known
 * ones get their types. Powers and pets pass through normalizers of their own. Whether the set is
 * a copy is decided once, from its reference seed, and applies to the display keys of the set and
 * of its powers alike.
 */
import { defFieldsOf } from '../defValue.ts'
import { displayTexts } from '../displayTexts.ts'
import { isImported } from '../importedText.ts'
import { fieldsOf, listOf, toBool, toText } from '../looseValue.ts'
import { normalizeAssetRefs } from '../normalizeAssetRefs.ts'
import { isCopySeed } from '../referenceSeed.ts'
import { normalizePet } from './normalizePet.ts'
import { type NormalizedPower, normalizePower, withoutText } from './normalizePower.ts'
import { newPowerset, type Powerset } from './powerset.ts'

/**
 * `powers` is taken out before it is added again, so that its items have the type that
 * `normalizePower` returns, with their paths and internal names set.
 */
export type NormalizedPowerset = Omit<Powerset, 'powers'> & {
  internalName: string
  iconName: string
  powers: NormalizedPower[]
}

/** The fields that tie a powerset to a purchase in the game's shop. Private servers have no shop. */
export const SET_ACCOUNT_FIELDS: readonly string[] = ['SetAccountRequires', 'SetAccountTooltip', 'SetAccountProduct']

/**
 * Returns a new object and leaves the given one as it was. Names are compared exactly, so a
 * different case is kept.
 */
export const stripSetAccountFields = <Value>(fields: Readonly<Record<string, Value>>): Record<string, Value> =>
  Object.fromEntries(Object.entries(fields).filter(([key]) => !SET_ACCOUNT_FIELDS.includes(key)))

/** Returns the first value that exists, even if it is an empty text. For powers, empty texts don't count. */
const firstPresent = (...values: readonly unknown[]) => toText(values.find(value => value != null))

/**
 * Empty texts, not missing ones: where a key is undefined, one found in the raw text is used, and
 * a copy must not get its source's key back that way.
 */
const NO_KEYS = { name: '', shortHelp: '', help: '' }

/** Fills in the missing fields of a powerset from any source. Unknown fields are kept. */
export function normalizePowerset(record: unknown): NormalizedPowerset {
  const given = fieldsOf(record)
  const context = fieldsOf(given.namingContext)
  const extras = fieldsOf(given.extras)
  const isCopy = isCopySeed(fieldsOf(extras.referenceSeed))
  const name = toText(given.name)
  const path = firstPresent(given.powersetPath, given.path)
  // An emptied raw text wins over the shown one. For `Fire_Blast` with the raw name `''` and the
  // display name `Inferno`, the raw name is `''`, and the set is shown as `Fire Blast`.
  const raw = {
    name: firstPresent(given.displayNameRaw, given.display_name, given.displayName),
    shortHelp: firstPresent(given.displayShortHelpRaw, given.displayShortHelp),
    help: firstPresent(given.displayHelpRaw, given.displayHelp),
  }
  const keys = { name: given.displayNameKey, shortHelp: given.displayShortHelpKey, help: given.displayHelpKey }
  // The order of the spreads matters. `displayTexts` can fill an absent help text with the name,
  // so `withoutText` must come after it to empty that again for imported sets. Fields with two
  // places, such as `icon` and `iconName` or the category key, fill each other, and each place
  // prefers its own value.
  return {
    ...newPowerset(),
    ...given,
    name,
    internalName: firstPresent(given.internalName, name),
    powersetPath: path,
    ...displayTexts(raw, name, path, isCopy ? NO_KEYS : keys),
    ...(isImported(given) && withoutText(raw)),
    categoryKey: firstPresent(given.categoryKey, context.categoryKey),
    type: toText(given.type, 'Primary'),
    archetypeTarget: toText(given.archetypeTarget),
    style: toText(given.style),
    description: toText(given.description),
    costumeKeys: toText(given.costumeKeys),
    costumeParts: toText(given.costumeParts),
    icon: firstPresent(given.icon, given.iconName),
    iconName: firstPresent(given.iconName, given.icon),
    showInSlideshow: toBool(given.showInSlideshow),
    namingContext: {
      archetype: firstPresent(context.archetype, given.archetypeTarget),
      style: firstPresent(context.style, given.style),
      categoryKey: firstPresent(context.categoryKey, given.categoryKey),
      sourcePath: firstPresent(context.sourcePath, path),
    },
    assetRefs: normalizeAssetRefs(given.assetRefs),
    extras: { ...extras, unknownTopLevelFields: stripSetAccountFields(defFieldsOf(extras.unknownTopLevelFields)) },
    powers: itemsOf(given.powers).map(power => normalizePower(power, { stripInheritedPStringIds: isCopy })),
    pets: itemsOf(given.pets).map(normalizePet),
  }
}

/**
 * Anything but an array gives an empty list, so a missing or malformed field leaves the set
 * without powers or pets.
 */
const itemsOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? listOf(value) : [])
