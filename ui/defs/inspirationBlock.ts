/*
 * Writes an inspiration as a Power block with its modifiers nested inside. The block is driven by
 * tables of rows: each row pairs a key with a function that gives the finished text, and undefined
 * leaves the line out. One table serves the power and another each modifier, and the order of the
 * rows is the order of the lines.
 */
import { formatDefNumber } from '#ui/records/defNumber.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import type { Inspiration } from '#ui/records/inspiration.ts'
import type { InspirationAttribMod } from '#ui/records/inspirations/inspirationMod.ts'
import {
  buildInspirationAttribMods,
  getInspirationHeaderFields,
  getInspirationIconName,
  getInspirationModesDisallowed,
  getInspirationVisualFX,
  isDualInspiration,
} from '#ui/records/inspirations/inspirationPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { type BlockRow, whenSet, writeLine, writeRows } from './blockRows.ts'
import { quoteDefPath, quoteDefString } from './defText.ts'
import { inspirationMessageKeys } from './inspirationMessages.ts'

/** Quoted only where there is something to quote. */
const quoted = (text: string) => (text === '' ? undefined : quoteDefString(text))

/** A number, or a text that is one, is rounded like every number of this block. */
function plain(value: string | number | null): string | undefined {
  // The undefined fallback marks a text that is not a number, such as kTarget, which is then
  // written as it stands.
  const number = toNumberOr(value, undefined)
  return whenSet(number === undefined ? textOf(value) : formatDefNumber(number))
}

/**
 * Name and Table are quoted, and the other rows go through plain, so words and numbers can share a
 * field. KeepThroughDeath has no row here because it is written after these, under a heading of
 * its own.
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

/**
 * Two tabs, because these lines sit in a block inside the power's block.
 */
const MOD_FORM = { keyWidth: 18, tabs: 2 }

export function serializeInspirationAttribMod(mod: InspirationAttribMod): string {
  const { keepThroughDeath } = mod
  // A value of blanks alone counts as unset, and then the heading is left out together with the
  // line.
  const additional = keepThroughDeath.trim()
    ? `\t\t// Additional Power Attribs\n${writeLine('KeepThroughDeath', keepThroughDeath, MOD_FORM)}`
    : ''
  return `\tAttribMod\n\t{\n${writeRows(MOD_ROWS, mod, MOD_FORM)}${additional}\t}\n`
}

/**
 * Fills EntsAffected, EntsAutoHit and Target alike, so the three agree. Any target type but Ally,
 * also a missing one, means the caster.
 */
const targetOf = ({ targetType }: Loose<Inspiration>) => (targetType === 'Ally' ? 'kFriend' : 'kCaster')

const fixed = (key: string, value: string): BlockRow<Loose<Inspiration>> => [key, () => value]

/**
 * The key serves both as the name of the line and for the lookup. If the header fields lack it,
 * the result is undefined and no line is written.
 */
const headerField = (key: string): BlockRow<Loose<Inspiration>> => [
  key,
  inspiration => getInspirationHeaderFields(inspiration)[key],
]

/**
 * Two rows may share one message: DisplayShortHelp and DisplayTargetShortHelp both use
 * shortHelpKey, and the two long helps both use helpKey.
 */
const messageKey = (
  key: string,
  which: 'nameKey' | 'shortHelpKey' | 'helpKey' | 'attackerHitKey',
): BlockRow<Loose<Inspiration>> => [key, inspiration => quoteDefString(inspirationMessageKeys(inspiration)[which])]

/**
 * VisualFX and include name the same file, quoted in the first and bare in the second. Both call
 * getInspirationVisualFX, so they can't drift apart.
 */
const POWER_ROWS: readonly BlockRow<Loose<Inspiration>>[] = [
  ['Name', ({ name }) => quoteDefString(sanitizeIdentifier(name))],
  messageKey('DisplayName', 'nameKey'),
  ['ModesDisallowed', inspiration => getInspirationModesDisallowed(inspiration).join(', ')],
  fixed('Type', 'kInspiration'),
  fixed('Accuracy', '1'),
  ['EntsAffected', targetOf],
  ['EntsAutoHit', targetOf],
  ['Target', targetOf],
  fixed('Range', '0'),
  fixed('EnduranceCost', '0'),
  fixed('IdeaCost', '0'),
  fixed('TravelSuppression', '4'),
  fixed('InterruptTime', '0'),
  fixed('TimeToActivate', '0'),
  fixed('RechargeTime', '0'),
  fixed('ActivatePeriod', '0'),
  fixed('EffectArea', 'kCharacter'),
  fixed('Radius', '0'),
  fixed('Arc', '0'),
  ['BoostAccountBound', inspiration => (isDualInspiration(inspiration) ? 'True' : undefined)],
  headerField('CastableAfterDeath'),
  ['VisualFX', inspiration => quoteDefPath(getInspirationVisualFX(inspiration))],
  ['include', getInspirationVisualFX],
  messageKey('DisplayShortHelp', 'shortHelpKey'),
  messageKey('DisplayHelp', 'helpKey'),
  messageKey('DisplayAttackerHit', 'attackerHitKey'),
  ['IconName', inspiration => quoteDefPath(getInspirationIconName(inspiration))],
  fixed('TimeToConfirm', '0'),
  headerField('CastThroughHold'),
  headerField('CastThroughSleep'),
  headerField('CastThroughStun'),
  headerField('CastThroughTerrorize'),
  headerField('Cancelable'),
  messageKey('DisplayTargetShortHelp', 'shortHelpKey'),
  messageKey('DisplayTargetHelp', 'helpKey'),
]

/**
 * The path is written as given, so the caller must pass the full dotted one. Each modifier starts
 * with a line break, which puts a blank line before it.
 */
export function writeInspirationBlock(path: string, inspiration: Loose<Inspiration>): string {
  const mods = buildInspirationAttribMods(inspiration).map(mod => `\n${serializeInspirationAttribMod(mod)}`)
  return `Power ${path}\n{\n${writeRows(POWER_ROWS, inspiration, { keyWidth: 20 })}${mods.join('')}}\n`
}
