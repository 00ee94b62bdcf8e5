/*
 * Turns one incarnate power into three export files: its definition, the set of its slot and the
 * category that holds the sets. The first two get their path and slot from the same helper, so the
 * set refers to the power under the path that its definition opens with. The category does not
 * depend on the power at all. Field values pass through a single line writer, for the power itself
 * as well as for its nested attribute blocks, and whatever the record carries beyond the usual
 * keys is written after them.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { type IncarnateFields, withoutAliases } from '#ui/records/incarnates/incarnateFields.ts'
import type { IncarnateAttribMod, IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf } from '#ui/records/looseValue.ts'
import { plainName } from '#ui/records/nameInFiles.ts'
import { withKnownKeys } from '../messages/messageStore.ts'
import { type BlockRow, type LineForm, writeBlocks, writeLine } from '../text/blockRows.ts'
import {
  formatUnknownFieldValue,
  GENERATED_HEADER,
  joinCommaList,
  oneLine,
  quoteDefPath,
  quoteDefString,
} from '../text/defText.ts'
import { carriedTexts, overlayFields, sortKeys } from '../text/sortedFields.ts'
import { powersetPowerEntry, writePowerCategoryBlock, writePowerSetBlock } from '../text/stockBlocks.ts'

type Power = Loose<IncarnatePower>

/** The keys that a power begins with, in this order. */
export const INCARNATE_POWER_FIELD_ORDER: readonly string[] = [
  'Name',
  'DisplayName',
  'Type',
  'AttackTypes',
  'Target',
  'EntsAffected',
  'EntsAutoHit',
  'Accuracy',
  'Range',
  'EffectArea',
  'Radius',
  'Arc',
  'MaxTargetsHit',
  'TimeToActivate',
  'InterruptTime',
  'RechargeTime',
  'ActivateRequires',
  'StrengthsDisallowed',
  'EnduranceCost',
  'ModesDisallowed',
  'BoostsAllowed',
  'VisualFX',
  'include',
  'IconName',
  'DisplayShortHelp',
  'DisplayHelp',
  'DisplayTargetShortHelp',
  'DisplayTargetHelp',
]

/**
 * Keys missing here are not written raw: `writeField` hands them to `carriedTexts` instead.
 */
const QUOTERS: ReadonlyMap<string, (text: string) => string> = new Map([
  ['Name', quoteDefString],
  ['DisplayName', quoteDefString],
  ['VisualFX', quoteDefPath],
  ['IconName', quoteDefPath],
  ['DisplayShortHelp', quoteDefString],
  ['DisplayHelp', quoteDefString],
  ['DisplayTargetShortHelp', quoteDefString],
  ['DisplayTargetHelp', quoteDefString],
])

/** The path, the slot and the name of the power, which must be the same in all its files. */
function placeOf(power: Power) {
  // A given path wins over `slotKey` and `displayName`, which only fill gaps.
  // "Incarnate.Alpha.Boost" takes its slot from "Alpha" and its name from "Boost"; with only two
  // segments, slot and name both come from the second.
  const given = textOf(power.powerPath).trim()
  const slotKey = sanitizeIdentifier(power.slotKey) || 'Custom'
  const displayName = sanitizeIdentifier(power.displayName) || 'Power'
  const segments = given.split('.')
  return {
    path: oneLine(given) || `Incarnate.${slotKey}.${displayName}`,
    slot: plainName(segments[1]) || slotKey,
    name: plainName(segments.at(-1)) || displayName,
  }
}

function writeField(key: string, value: unknown, form: LineForm): string {
  // A list becomes one text before quoting, so the quotes go around the whole list and not around
  // each entry.
  const carried = Array.isArray(value) ? joinCommaList(value) : value
  const quote = QUOTERS.get(key)
  // An empty text gives no line at all, rather than a key with empty quotes. The other branch may
  // give several texts, and each becomes a line of its own with the same key.
  const texts = quote
    ? [formatUnknownFieldValue(carried)].flatMap(text => (text ? quote(text) : []))
    : carriedTexts(key, carried)
  return texts.map(text => writeLine(key, text, form)).join('')
}

function fieldsOf(power: Power, name: string): IncarnateFields {
  // The spread makes a copy, so filling in the defaults below cannot change the record.
  const fields = { ...overlayFields(power.extras?.unknownTopLevelFields, power.fields) }
  // Only null or undefined is replaced; an empty `Name` that the record holds stays as it is.
  fields.Name ??= name
  if (power.displayName) fields.DisplayName ??= power.displayName
  return withoutAliases(fields)
}

/**
 * Unlike the power's own fields, these keep the order in which the overlaid fields list them. They
 * are indented by two tabs because the block's braces already stand at one.
 */
function writeAttribMod({ fields, extras }: Loose<IncarnateAttribMod>): string {
  const lines = Object.entries(overlayFields(extras?.unknownFields, fields)).map(([key, value]) =>
    writeField(key, value, { keyWidth: 18, tabs: 2 }),
  )
  return `\tAttribMod\n\t{\n${lines.join('')}${writeBlocks(extras?.unknownBlocks)}\t}\n`
}

export function serializeIncarnatePowersFile(power: Power): ExportFile {
  const { path, slot, name } = placeOf(power)
  const fields = fieldsOf(power, name)
  // The comparison is case-sensitive: a key spelled differently from the list lands here and is
  // written among the sorted rest, so it is not lost.
  const others = Object.keys(fields).filter(key => !INCARNATE_POWER_FIELD_ORDER.includes(key))
  const lines = [...INCARNATE_POWER_FIELD_ORDER, ...sortKeys(others)].map(key =>
    writeField(key, fields[key], { keyWidth: 20 }),
  )
  const mods = listOf(power.attribMods).map(writeAttribMod)
  // Blocks without text are skipped, so they leave no blank lines before the closing brace.
  const blocks = listOf(power.extras?.unknownBlocks).flatMap(block => (textOf(block) ? `${textOf(block)}\n` : []))
  return {
    filename: `Incarnate_${slot}.powers`,
    content: `${GENERATED_HEADER}\nPower ${path}\n{\n${[...lines, ...mods, ...blocks].join('')}}\n`,
  }
}

/**
 * Empty strings fall through too, so the slot from the path is the last resort. The help rows
 * below fall back to this name in turn.
 */
const slotName = (power: Power) => power.slotDisplayNameKey || power.slotDisplayName || placeOf(power).slot

const SET_ROWS: readonly BlockRow<Power>[] = [
  ['Name', power => quoteDefString(placeOf(power).slot)],
  ['DisplayName', power => quoteDefString(slotName(power))],
  ['DisplayShortHelp', power => quoteDefString(power.slotShortHelpKey || slotName(power))],
  ['DisplayHelp', power => quoteDefString(power.slotHelpKey || slotName(power))],
  ['Shared', () => 'True'],
  ['ShowInInventory', () => 'IfUsable'],
  ['ShowInManage', () => 'False'],
  ['ShowInInfo', () => 'False'],
  ['IconName', power => quoteDefPath(power.slotIcon || `${placeOf(power).slot}_set.ico`)],
]

/**
 * The set lists just this one power, since the writer sees a single record.
 */
export function serializeIncarnatePowersetsFile(power: Power): ExportFile {
  const { path, slot } = placeOf(power)
  return {
    filename: 'Incarnate.powersets',
    content: [
      `${GENERATED_HEADER}// NAME: Incarnate\n// DISPLAYNAME:\n\n`,
      writePowerSetBlock(`Incarnate.${slot}`, SET_ROWS, power, [powersetPowerEntry(path)]),
    ].join(''),
  }
}

/**
 * Goes into the category block and into `inheritedPStrings`; sharing the constant keeps the two
 * the same.
 */
const CATEGORY_NAME_KEY = 'P1339695697'
const STANDARD_SLOTS = ['Alpha', 'Judgement', 'Interface', 'Lore', 'Destiny', 'Hybrid']

/** Writes the game's own category with the standard slots. Other slots must be added by hand. */
export const serializeIncarnateCategories = (): ExportFile => ({
  filename: 'Incarnate.categories',
  content: `${GENERATED_HEADER}\n${writePowerCategoryBlock(
    'Incarnate',
    CATEGORY_NAME_KEY,
    STANDARD_SLOTS.map(slot => `Incarnate.${slot}`),
  )}`,
  inheritedPStrings: [CATEGORY_NAME_KEY],
})

/**
 * Only the definition is passed on with the record's raw source; the set and the category are
 * built without it.
 */
export const buildIncarnateExports = (power: Power): ExportFile[] => [
  withKnownKeys(serializeIncarnatePowersFile(power), power.extras?.rawSource),
  serializeIncarnatePowersetsFile(power),
  serializeIncarnateCategories(),
]
