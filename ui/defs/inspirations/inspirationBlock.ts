/*
 * Writes an inspiration as a Power block, whether it was newly made or imported. Many lines have
 * more than one possible source: an imported line that was kept as text, a value derived from the
 * record, or a usual default. The rows choose among these, and an import that still has its custom
 * effects gets no defaults, so its block doesn't gain lines it never had. Imported lines without a
 * row of their own follow the rows, and the modifiers come last.
 */
import { formatDefNumber } from '#ui/records/defNumber.ts'
import { isImported } from '#ui/records/importedText.ts'
import { getInspirationFamilyKeys, type Inspiration } from '#ui/records/inspirations/inspiration.ts'
import { INSPIRATION_MOD_DEFAULTS, type InspirationAttribMod } from '#ui/records/inspirations/inspirationMod.ts'
import {
  buildInspirationAttribMods,
  getInspirationHeaderFields,
  getInspirationIconName,
  getInspirationModesDisallowed,
  getInspirationVisualFX,
  isDualInspiration,
  isForAlly,
} from '#ui/records/inspirations/inspirationPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { type BlockRow, pathWhenSet, whenSet, writeLine, writeRows } from '../text/blockRows.ts'
import { quoteDefString, splitCommaList } from '../text/defText.ts'
import { otherFields, writeOtherLines } from '../text/otherLines.ts'
import { inspirationMessageKeys } from './inspirationMessages.ts'

/** Quotes a text; undefined if it is empty. */
const quoted = (text: string) => (text === '' ? undefined : quoteDefString(text))

/** Rounds a number, also one that was typed as text. Any other text stays as it is. */
function plain(value: string | number | null): string | undefined {
  // The undefined fallback separates words from numbers, so a word such as kFoe gets through
  // unchanged.
  const number = toNumberOr(value, undefined)
  return whenSet(number === undefined ? textOf(value) : formatDefNumber(number))
}

/**
 * The serializer runs these functions on INSPIRATION_MOD_DEFAULTS as well as on the modifier, so a
 * row must depend on nothing but its argument.
 */
const MOD_ROWS: readonly BlockRow<InspirationAttribMod>[] = [
  ['Name', mod => quoted(mod.name)],
  ['Table', mod => quoted(mod.table)],
  ['Aspect', mod => plain(mod.aspect)],
  ['Attrib', mod => plain(mod.attrib)],
  ['Target', mod => plain(mod.target)],
  ['Scale', mod => plain(mod.scale)],
  ['Type', mod => plain(mod.type)],
  ['AllowStrength', mod => plain(mod.allowStrength)],
  ['AllowResistance', mod => plain(mod.allowResistance)],
  ['Delay', mod => plain(mod.delay)],
  ['Duration', mod => plain(mod.duration)],
  ['Magnitude', mod => plain(mod.magnitude)],
  ['Period', mod => plain(mod.period)],
  ['Chance', mod => plain(mod.chance)],
  ['NearGround', mod => plain(mod.nearGround)],
  ['CancelOnMiss', mod => plain(mod.cancelOnMiss)],
  ['StackType', mod => plain(mod.stackType)],
  ['ContinuingFX', mod => plain(mod.continuingFX)],
  ['Requires', mod => plain(mod.requires)],
]

const MOD_FORM = { keyWidth: 18, tabs: 2 }

/**
 * Writes one modifier and settles conflicts between its fields and its imported lines. With an
 * imported line Magnitude kRage_Mode and the magnitude still at its default, the row is dropped
 * and the imported line is written. Once the magnitude is set to 3, the row stays and the imported
 * line gives way.
 */
export function serializeInspirationAttribMod(mod: InspirationAttribMod): string {
  const { keepThroughDeath } = mod
  const additional = keepThroughDeath.trim()
    ? `\t\t// Additional Power Attribs\n${writeLine('KeepThroughDeath', keepThroughDeath, MOD_FORM)}`
    : ''
  const otherLines = listOf(mod.otherLines)
  const others = otherFields(otherLines)
  // A word in place of a number, kept from an import, is written until the user types a number.
  const rows = MOD_ROWS.filter(([key, text]) => {
    // The comparison is between finished texts, and an unset value counts as the default. A number
    // that the user sets to exactly the default therefore doesn't replace the imported word.
    const usual = text(INSPIRATION_MOD_DEFAULTS)
    return !others.has(key) || (text(mod) ?? usual) !== usual
  })
  // The set is built from the rows that are left after the filter, so that a key comes either from
  // its row or from the imported line, but not from both.
  const kept = writeOtherLines(otherLines, new Set(rows.map(([key]) => key)), MOD_FORM)
  return `\tAttribMod\n\t{\n${writeRows(rows, mod, MOD_FORM)}${additional}${kept}\t}\n`
}

/**
 * Used for EntsAffected, EntsAutoHit and Target, which therefore agree.
 */
const targetOf = (inspiration: Loose<Inspiration>) => (isForAlly(inspiration) ? 'kFriend' : 'kCaster')

/** The imported lines that have no field. They belong to the custom effects, and are dropped with them. */
export const otherLinesOf = (inspiration: Loose<Inspiration>): readonly string[] =>
  getInspirationFamilyKeys(inspiration).includes('custom') ? listOf(inspiration.extras?.otherLines) : []

/**
 * Goes through otherLinesOf, so an imported value stops counting as soon as the custom effects are
 * gone.
 */
const otherField = (inspiration: Loose<Inspiration>, key: string) => otherFields(otherLinesOf(inspiration)).get(key)

/** Whether a power gets no default lines: it was imported, and its effects have not been replaced. */
const omitsDefaults = (inspiration: Loose<Inspiration>): boolean =>
  isImported(inspiration) && getInspirationFamilyKeys(inspiration).includes('custom')

/** The values that a new inspiration always has. */
const USUAL = {
  Accuracy: '1',
  Range: '0',
  EnduranceCost: '0',
  IdeaCost: '0',
  TravelSuppression: '4',
  InterruptTime: '0',
  TimeToActivate: '0',
  RechargeTime: '0',
  ActivatePeriod: '0',
  EffectArea: 'kCharacter',
  Radius: '0',
  Arc: '0',
  TimeToConfirm: '0',
} as const

/**
 * Built from USUAL, so a default that changes there changes here too.
 */
export const USUAL_INSPIRATION_LINES: ReadonlyMap<string, string> = new Map(Object.entries(USUAL))

/**
 * Makes a row that tries its sources in order: the imported line, then nothing at all for an
 * import with its own effects, then the derived value or the default. An ally inspiration with an
 * imported Range of 60 keeps 60. A new one gets 30, and an import without a Range line gets none.
 */
const usual = (
  key: keyof typeof USUAL,
  valueOf: (inspiration: Loose<Inspiration>) => string = () => USUAL[key],
): BlockRow<Loose<Inspiration>> => [
  key,
  inspiration => otherField(inspiration, key) ?? (omitsDefaults(inspiration) ? undefined : valueOf(inspiration)),
]

/** An inspiration for an ally works within 30 feet. */
const rangeOf = (inspiration: Loose<Inspiration>) => (isForAlly(inspiration) ? '30' : USUAL.Range)

/**
 * Takes the same order of sources as usual, with the header fields in place of the defaults.
 */
const headerField = (key: string): BlockRow<Loose<Inspiration>> => [
  key,
  inspiration =>
    otherField(inspiration, key) ??
    (omitsDefaults(inspiration) ? undefined : getInspirationHeaderFields(inspiration)[key]),
]

/**
 * Joins both sources where other rows let the imported line win. The modes of the effects come
 * first and the Set drops repeats: A and B from the effects with B and C from the import give A,
 * B, C.
 */
const modesDisallowed = (inspiration: Loose<Inspiration>) => {
  const other = splitCommaList(otherField(inspiration, 'ModesDisallowed'))
  return [...new Set([...getInspirationModesDisallowed(inspiration), ...other])].join(', ')
}

/**
 * The own function returns the inspiration's own text for this message. An import with its own
 * effects gets the line only if there is such a text, so rows without an own function are left out
 * for it. In all other cases the line is written, whatever own returns.
 */
const messageKey = (
  key: string,
  which: 'nameKey' | 'shortHelpKey' | 'helpKey' | 'attackerHitKey',
  own: (inspiration: Loose<Inspiration>) => string | null | undefined = () => undefined,
): BlockRow<Loose<Inspiration>> => [
  key,
  inspiration =>
    omitsDefaults(inspiration) && !own(inspiration)
      ? undefined
      : quoteDefString(inspirationMessageKeys(inspiration)[which]),
]

/** A file name that follows from the effects and the size, unless the power was imported. */
const fileName =
  (own: 'visualFX' | 'icon', derived: (inspiration: Loose<Inspiration>) => string) =>
  (inspiration: Loose<Inspiration>) =>
    whenSet(omitsDefaults(inspiration) ? inspiration[own] : derived(inspiration))

/**
 * Serves two rows: VisualFX quotes the result as a path, and include takes it bare. Both are left
 * out if there is no file name.
 */
const effectFile = fileName('visualFX', getInspirationVisualFX)
const iconFile = fileName('icon', getInspirationIconName)

/**
 * The order of the rows is the order of the lines. For BoostAccountBound, a dual inspiration is
 * always True, and any other keeps just what was imported.
 */
const POWER_ROWS: readonly BlockRow<Loose<Inspiration>>[] = [
  ['Name', inspiration => quoteDefString(nameInFiles(inspiration))],
  messageKey('DisplayName', 'nameKey', ({ displayName }) => displayName),
  ['ModesDisallowed', modesDisallowed],
  ['Type', () => 'kInspiration'],
  usual('Accuracy'),
  ['EntsAffected', targetOf],
  ['EntsAutoHit', targetOf],
  ['Target', targetOf],
  usual('Range', rangeOf),
  usual('EnduranceCost'),
  usual('IdeaCost'),
  usual('TravelSuppression'),
  usual('InterruptTime'),
  usual('TimeToActivate'),
  usual('RechargeTime'),
  usual('ActivatePeriod'),
  usual('EffectArea'),
  usual('Radius'),
  usual('Arc'),
  [
    'BoostAccountBound',
    inspiration => (isDualInspiration(inspiration) ? 'True' : otherField(inspiration, 'BoostAccountBound')),
  ],
  headerField('CastableAfterDeath'),
  ['VisualFX', inspiration => pathWhenSet(effectFile(inspiration))],
  ['include', effectFile],
  messageKey('DisplayShortHelp', 'shortHelpKey', ({ displayShortHelp }) => displayShortHelp),
  messageKey('DisplayHelp', 'helpKey', ({ displayHelp, description }) => displayHelp || description),
  messageKey('DisplayAttackerHit', 'attackerHitKey'),
  ['IconName', inspiration => pathWhenSet(iconFile(inspiration))],
  usual('TimeToConfirm'),
  headerField('CastThroughHold'),
  headerField('CastThroughSleep'),
  headerField('CastThroughStun'),
  headerField('CastThroughTerrorize'),
  headerField('Cancelable'),
  messageKey('DisplayTargetShortHelp', 'shortHelpKey'),
  messageKey('DisplayTargetHelp', 'helpKey'),
]

/**
 * Taken from the table itself, so a new row also keeps an imported line with the same key from
 * being written a second time. The imported value then shows up only if that row reads it through
 * otherField.
 */
const OWN_KEYS: ReadonlySet<string> = new Set(POWER_ROWS.map(([key]) => key))
const POWER_FORM = { keyWidth: 20 }

/**
 * The other lines go before the modifiers, which keeps the power's own lines together. The path is
 * written as given.
 */
export function writeInspirationBlock(path: string, inspiration: Loose<Inspiration>): string {
  const lines = [
    writeRows(POWER_ROWS, inspiration, POWER_FORM),
    writeOtherLines(otherLinesOf(inspiration), OWN_KEYS, POWER_FORM),
    ...buildInspirationAttribMods(inspiration).map(mod => `\n${serializeInspirationAttribMod(mod)}`),
  ]
  return `Power ${path}\n{\n${lines.join('')}}\n`
}
