/*
 * Writes the `.powers` text of one enhancement from tables of rows, where a row pairs a key with
 * the way to get its value. The rows for the power come first, then the imported fields that the
 * rows didn't already write, then a block for each attribute modifier, built in the same way. The
 * same tables also tell which imported keys count as unknown, so adding a row changes both the
 * output and that answer.
 */
import {
  type EnhancementAttribMod,
  type EnhancementDraft,
  enhancementRewardPath,
} from '#ui/records/enhancements/enhancementDraft.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { intoOwnText } from '../imported/intoOwnText.ts'
import { type BlockRow, type LineForm, writeLine, writeRows } from '../text/blockRows.ts'
import { quoteDefString } from '../text/defText.ts'
import { carriedTexts, writeSortedFields } from '../text/sortedFields.ts'

const POWER = { keyWidth: 20 }
/**
 * Modifier lines stand inside the braces of an AttribMod block, which is itself indented by one
 * tab, hence two.
 */
const MOD = { keyWidth: 20, tabs: 2 }

/**
 * Either sign is enough: the flag, or a reward path such as
 * `Boosts.Attuned_Rust_A.Attuned_Rust_A`.
 */
const isAttuned = (enhancement: EnhancementDraft) =>
  enhancement.isAttuned || enhancementRewardPath(enhancement).includes('.Attuned_')

/**
 * An unset flag is written as False, not left out.
 */
const flag = (value: boolean | undefined) => (value ? 'True' : 'False')
/**
 * Blank text gives undefined instead of a pair of empty quotes. The trimming is only for the test;
 * the text itself keeps its outer spaces.
 */
const quoted = (value: string | undefined) => (value?.trim() ? quoteDefString(value) : undefined)

/** Most values are the same for every enhancement, because nobody uses it as a power. */
const FIRST_ROWS: readonly BlockRow<EnhancementDraft>[] = [
  ['Name', ({ Name }) => quoteDefString(Name)],
  ['DisplayName', ({ DisplayName }) => quoteDefString(DisplayName)],
  ['Type', ({ Type }) => Type || 'kBoost'],
  ['Accuracy', () => '1'],
  ['EntsAffected', () => 'kCaster'],
  ['EntsAutoHit', () => 'kCaster'],
  ['Target', () => 'kCaster'],
  ['Range', () => '0'],
  ['EnduranceCost', () => '0'],
  ['IdeaCost', () => '0'],
  ['InterruptTime', () => '0'],
  ['TimeToActivate', () => '0'],
  ['RechargeTime', () => '0'],
  ['ActivatePeriod', () => '10'],
  ['EffectArea', () => 'kCharacter'],
  ['Radius', () => '0'],
  ['Arc', () => '0'],
  ['BoostsAllowed', ({ BoostsAllowed }) => BoostsAllowed.join(', ') || undefined],
]

/**
 * Wraps the value function of a row so that it gives undefined unless the enhancement is attuned.
 */
const onlyAttuned = (text: (enhancement: EnhancementDraft) => string | undefined) => (enhancement: EnhancementDraft) =>
  isAttuned(enhancement) ? text(enhancement) : undefined

/**
 * Attuned enhancements get the first three rows and the others get BoostBoostable instead, so the
 * two kinds never share these lines. A MinSlotLevel of 0 or null becomes 1, while -3 is truthy and
 * stays as it is.
 */
const FACTOR_ROWS: readonly BlockRow<EnhancementDraft>[] = [
  ['MaxBoostLevel', onlyAttuned(({ MaxBoostLevel }) => textOf(MaxBoostLevel) || undefined)],
  ['BoostUsePlayerLevel', onlyAttuned(({ BoostUsePlayerLevel }) => flag(BoostUsePlayerLevel))],
  ['BoostAccountBound', onlyAttuned(({ BoostAccountBound }) => flag(BoostAccountBound))],
  ['BoostBoostable', enhancement => (isAttuned(enhancement) ? undefined : flag(enhancement.BoostBoostable))],
  ['BoostIgnoreEffectiveness', ({ BoostIgnoreEffectiveness }) => flag(BoostIgnoreEffectiveness)],
  ['BoostCombinable', ({ BoostCombinable }) => flag(BoostCombinable)],
  ['MinSlotLevel', ({ MinSlotLevel }) => textOf(MinSlotLevel || 1)],
  ['BoostLicenseLevel', ({ BoostLicenseLevel }) => textOf(BoostLicenseLevel || 0)],
  ['DisplayShortHelp', ({ DisplayShortHelp }) => quoted(DisplayShortHelp)],
  ['DisplayHelp', ({ DisplayHelp }) => quoted(DisplayHelp)],
  ['IconName', ({ IconName }) => quoted(IconName)],
  ['TimeToConfirm', () => '0'],
]

/** `missing` is written if the modifier lacks the value. An empty text has no line. */
const MOD_ROWS: readonly (readonly [key: string, missing?: string, isQuoted?: 'quoted'])[] = [
  ['Name', '', 'quoted'],
  ['Table', '', 'quoted'],
  ['Aspect'],
  ['Attrib'],
  ['Target'],
  ['Scale'],
  ['Type'],
  ['AllowStrength', 'kFalse'],
  ['AllowResistance', 'kFalse'],
  ['Delay', '0'],
  ['Duration', '10.25'],
  ['Magnitude', '1'],
  ['Period', '0'],
  ['Chance', '1'],
  ['NearGround', 'kFalse'],
  ['CancelOnMiss', 'kFalse'],
  ['BoostTemplate', 'kTrue'],
  ['DisplayAttackerHit', '', 'quoted'],
  ['DisplayVictimHit', '', 'quoted'],
  ['StackType', 'kReplace'],
  ['Requires'],
  ['AllowCombatMods'],
  ['Reward'],
  ['ProcsPerMinute'],
]

const keysOf = (rows: readonly (readonly [key: string, ...unknown[]])[]) => rows.map(([key]) => key)

/**
 * A key is known as soon as it has a row, even if that row gives no value for the enhancement at
 * hand. BoostBoostable, for example, is known for an attuned one too.
 */
const KNOWN_POWER_KEYS = new Set(keysOf([...FIRST_ROWS, ...FACTOR_ROWS]))
const KNOWN_MOD_KEYS = new Set(keysOf(MOD_ROWS))

/** The imported keys that Tessmark doesn't know. The record also keeps some that Tessmark writes itself. */
export const unknownPowerKeys = ({ extras }: Pick<EnhancementDraft, 'extras'>): string[] =>
  Object.keys(extras.unknownTopLevelFields).filter(key => !KNOWN_POWER_KEYS.has(key))

/**
 * The counterpart of `unknownPowerKeys` for one modifier. An imported `Odd` is listed, but
 * `Requires` isn't, because it has a row.
 */
export const unknownModKeys = ({ extras }: Pick<EnhancementAttribMod, 'extras'>): string[] =>
  Object.keys(extras.unknownFields).filter(key => !KNOWN_MOD_KEYS.has(key))

/** Adds the imported fields, except for lines already written. Of two lines with one key, the later counts. */
const writeOthers = (fields: Readonly<Record<string, string>>, written: string, form: LineForm) =>
  written +
  writeSortedFields(fields, form, key =>
    carriedTexts(key, fields[key]).every(text => written.includes(writeLine(key, text, form))),
  )

function serializeEnhancementAttribMod(mod: EnhancementAttribMod): string {
  const fields = fieldsOf(mod)
  const known = MOD_ROWS.map(([key, missing = '', isQuoted]) => {
    // Only null and undefined are replaced by the default. A Chance of 0 is therefore kept, while
    // a modifier without a Chance gets 1. A key without a default, such as Aspect, has no line if
    // its value is missing.
    const text = textOf(fields[key] ?? missing)
    return text.trim() ? writeLine(key, isQuoted ? quoteDefString(text) : text, MOD) : ''
  })
  // The known lines are joined first because `writeOthers` searches that text to see what is
  // already written.
  return `\tAttribMod\n\t{\n${writeOthers(mod.extras.unknownFields, known.join(''), MOD)}\t}\n`
}

function writeEnhancementPower(enhancement: EnhancementDraft): string {
  // Both groups of rows go into one text, so that an imported field is compared with all of them
  // and not just with the nearer group.
  const known = [
    writeRows(FIRST_ROWS, enhancement, POWER),
    '\t// Additional Power Factors\n',
    writeRows(FACTOR_ROWS, enhancement, POWER),
  ].join('')
  // The imported fields follow the rows. If the record holds an Accuracy of 2, that line comes
  // after the fixed `Accuracy 1` and is the one that counts.
  return [
    `Power ${enhancementRewardPath(enhancement)}\n{\n`,
    writeOthers(enhancement.extras.unknownTopLevelFields, known, POWER),
    ...enhancement.AttribMods.map(serializeEnhancementAttribMod),
    '}\n',
  ].join('')
}

/** Writes the `.powers` file of one enhancement. */
export const serializeEnhancementPower = (enhancement: EnhancementDraft): string =>
  intoOwnText(enhancement, 'power', writeEnhancementPower)

/** No stock file has the prefix twice, as in `Boosts_Crafted_Crafted_Name`, so none is ever replaced. */
export function enhancementPowersFile({ isAttuned: attuned, FullName, Name }: EnhancementDraft): string {
  // `Crafted_Rust_A` without either attuned sign gives `Boosts_Crafted_Crafted_Rust_A.powers`,
  // because the prefix is added to the name as it stands.
  const variant = attuned || FullName.includes('.Attuned_') ? 'Attuned' : 'Crafted'
  return `Boosts_${variant}_${Name}.powers`
}
