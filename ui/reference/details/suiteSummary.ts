/*
 * Chooses the facts to show for an example by its suite type. The details are joined with the
 * parsed fields, then passed to the builder for that kind, or to a general one if the kind is not
 * in the map. Builders may put in blank values freely, because the last step filters them out. A
 * fact that should stay visible when nothing is known therefore needs a fallback text such as
 * "Unknown" or "Not specified".
 */
import { counted } from '#ui/kit/counted.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isDisplayTextKey } from '#ui/records/messageKeys.ts'
import type { ExampleDetails } from './exampleDetails.ts'
import { describeIncarnateSlotType, inferInherentBehavior, slotLabelFromPowerPath } from './powerSigns.ts'
import { firstPresent, firstPresentText, hasValue, toFiniteNumberOrNull } from './shownValues.ts'

/** A fact about an example. Names that users may want to copy are shown as code. */
export interface SummaryCard {
  label: string
  value: unknown
  isCode?: boolean
}

type Fields = Readonly<Record<string, unknown>>

/**
 * parsed is an object here even if nothing was read, so builders can look up its fields without a
 * check.
 */
interface Known extends ExampleDetails {
  parsed: Fields
}

const card = (label: string, value: unknown): SummaryCard => ({ label, value })
const code = (label: string, value: unknown): SummaryCard => ({ label, value, isCode: true })

/**
 * Because of ??, a 0 stays a 0. An emptied value also becomes 0, so the fallback text is for
 * values that are absent or not numeric.
 */
const numberOr = (value: unknown, instead: string) => toFiniteNumberOrNull(value) ?? instead
const orUnknown = (value: unknown) => numberOr(value, 'Unknown')

/** The fact about the display name. If that is a message key, its label says so. */
function displayName({ parsed, summary }: Known): SummaryCard {
  // The parsed name goes before the summary's. "P1664484399" is a message key, for instance, and
  // is shown as "Display Text Key".
  const name = firstPresent(parsed.displayName, summary.displayName)
  return card(isDisplayTextKey(name) ? 'Display Text Key' : 'Display Name', name ?? 'Not specified')
}

const archetypeOf = ({ data, entry }: Known) =>
  firstPresent(data.archetypeName, data.archetypeLabel, entry.archetypeLabel)

const isPfx = (fileName: string) => fileName.toLowerCase().endsWith('.pfx')

function powerset(known: Known): SummaryCard[] {
  const { data, summary, usageLabel } = known
  // An unknown count becomes 0, and 0 is not shown as a count. So 3 gives "3 powers", while 0 or
  // no number gives the stored label or, without one, "power count unknown".
  const count = toFiniteNumberOrNull(data.powerCount ?? summary.powerCount) ?? 0
  return [
    code('Powerset Path', firstPresent(summary.powersetPath, summary.primaryIdentifier, data.targetName)),
    card('Archetype / Class', archetypeOf(known)),
    card('Category', summary.category),
    card('Power Count', count > 0 ? counted(count, 'power') : textOf(data.powerCountLabel) || 'power count unknown'),
    card('Primary Style', data.primaryStyle),
    card('Usage', usageLabel),
  ]
}

const archetype = ({ data, summary, usageLabel }: Known): SummaryCard[] => [
  code('Class Name', firstPresent(summary.className, data.archetypeName, data.archetypeLabel)),
  card('Primary Category', firstPresent(summary.primaryCategory, data.primaryStyle)),
  card('Secondary Category', firstPresent(summary.secondaryCategory, data.secondaryStyle)),
  card('Allowed Origins', firstPresent(summary.allowedOrigins) ?? 'Not specified'),
  card('Usage', usageLabel),
]

/**
 * Path, slot, display name and tier prefer the parsed text, while target, attack type, recharge
 * and mod count prefer the index's summary. Without a parsed entry the facts rest on the summary
 * and the example's data.
 */
function incarnate(known: Known): SummaryCard[] {
  const { data, summary, parsed, title, usageLabel } = known
  const fields = fieldsOf(parsed.fields)
  // A trimmed text, so that a blank slot reaches the checks below as an empty one and gives "Needs
  // review" for both the key and the type.
  const slot = firstPresentText(parsed.slotKey, summary.slotKey)
  // Stays undefined if there is no list. The mod count is then "Unknown", while an empty list
  // gives 0.
  const mods = Array.isArray(parsed.attribMods) ? parsed.attribMods.length : undefined
  return [
    code('Power Path', firstPresent(parsed.powerPath, summary.powerPath, summary.primaryIdentifier, data.targetName)),
    card('Slot Key', slot || 'Needs review'),
    card('Slot Type', describeIncarnateSlotType(slot)),
    card('Readable Title', title),
    displayName(known),
    card('Tier', orUnknown(firstPresent(parsed.tier, summary.tier))),
    card('Target', firstPresent(summary.target, fields.Target)),
    card('Attack Type', firstPresent(summary.attackType, fields.AttackTypes)),
    card('Recharge', firstPresent(summary.rechargeTime, fields.RechargeTime) ?? 'Unknown'),
    card('AttribMod Count', orUnknown(summary.attribmodCount ?? mods)),
    card('Usage', usageLabel),
  ]
}

/**
 * Charges and duration come from the parsed text alone, so they are "Unknown" if it could not be
 * read.
 */
function temporary(known: Known): SummaryCard[] {
  const { data, summary, parsed, title, usageLabel } = known
  // The category is taken from this path too: "Temporary_Powers.Gadgets.Foo" gives "Gadgets". A
  // bare name has no second part and ends in "Needs review".
  const path = firstPresentText(parsed.name, summary.powerPath, summary.primaryIdentifier, data.targetName)
  return [
    code('Power Path', path),
    card('Likely Temp Category', slotLabelFromPowerPath(path) || 'Needs review'),
    card('Readable Title', title),
    displayName(known),
    card('Charges', orUnknown(parsed.charges)),
    card('Duration', orUnknown(parsed.duration)),
    card('Recharge', orUnknown(parsed.rechargeTime ?? summary.rechargeTime)),
    card('Target', firstPresent(parsed.target, summary.target) ?? 'Unknown'),
    card('Effect Style', firstPresent(parsed.effectType, parsed.attackTypes, summary.attackType) ?? 'Needs review'),
    card('AttribMod Count', orUnknown(summary.attribmodCount)),
    card('Usage', usageLabel),
  ]
}

/**
 * The behavior is a guess from the power's type, recharge and target. A parsed recharge of 0 is
 * kept and does not give way to the summary's, as ?? replaces null and undefined alone.
 */
function inherent(known: Known): SummaryCard[] {
  const { data, summary, parsed, title, usageLabel } = known
  return [
    // The parsed name comes last, because it is only the last part of the path.
    code('Power Path', firstPresent(summary.powerPath, summary.primaryIdentifier, data.targetName, parsed.name)),
    card('Readable Title', title),
    displayName(known),
    card('Likely Behavior', inferInherentBehavior(parsed, summary)),
    card('Associated With', firstPresent(parsed.associatedWith) ?? 'Not specified'),
    card('Modes Required', firstPresent(summary.modesRequired) ?? 'Not specified'),
    card('Target', firstPresent(summary.target, parsed.target) ?? 'Unknown'),
    card('Recharge', orUnknown(parsed.rechargeTime ?? summary.rechargeTime)),
    card('AttribMod Count', orUnknown(summary.attribmodCount)),
    card('Usage', usageLabel),
  ]
}

/**
 * None of these facts uses the parsed text, although animations have a reader; they come from the
 * summary and the data. The ending of the file decides the format and the coverage, in upper or
 * lower case. Without a file name, the first card is dropped and the file counts as a plain
 * reference.
 */
const animation = ({ data, summary, sourceFile, usageLabel }: Known): SummaryCard[] => [
  card('Source File', sourceFile),
  card('File Format', isPfx(sourceFile) ? '.pfx reference' : 'Reference file'),
  card('Source Content Type', firstPresent(data.sourceContentType) ?? 'Animation / FX / PFX'),
  code('Primary Identifier', firstPresent(summary.primaryIdentifier, data.targetName)),
  card('Attack Bits', firstPresent(summary.attackBits) ?? 'Not specified'),
  card('Activation FX', firstPresent(summary.activationFx) ?? 'Not specified'),
  card('Hit FX', firstPresent(summary.hitFx) ?? 'Not specified'),
  card('FX Reference Count', orUnknown(summary.fxReferenceCount)),
  card('Likely Usage Context', usageLabel),
  card('Metadata Coverage', isPfx(sourceFile) ? 'PFX key-line summary' : 'File/path metadata summary'),
]

/**
 * Class and level have no fallback, so their cards disappear if the summary lacks them. The power
 * references stay, as "Unknown".
 */
const npc = ({ data, summary, usageLabel }: Known): SummaryCard[] => [
  code('NPC Name', firstPresent(summary.npcName, summary.primaryIdentifier, data.targetName)),
  card('Class / Faction', summary.classRef),
  card('Level', summary.level),
  card('Power References', firstPresent(summary.powersCount) ?? 'Unknown'),
  card('Usage', usageLabel),
]

/**
 * For kinds without a builder, such as enhancements. It returns no facts at all if there is
 * neither an identifier nor a preview.
 */
const other = ({ data, entry, summary }: Known): SummaryCard[] => [
  code('Identifier', firstPresent(summary.primaryIdentifier, data.targetName)),
  card('Preview Summary', firstPresent(data.previewSummary, entry.previewSummary)),
]

/**
 * The keys must match the suite types that inferSuiteType returns; a key that differs would send
 * its kind to the general cards without an error. Having cards doesn't depend on having a reader:
 * powersets, archetypes and NPCs are described from the index and the example's data.
 */
const CARDS: ReadonlyMap<string, (known: Known) => SummaryCard[]> = new Map([
  ['powerset', powerset],
  ['archetype', archetype],
  ['incarnate', incarnate],
  ['temporary', temporary],
  ['inherent', inherent],
  ['animation', animation],
  ['npc', npc],
])

/** Returns the facts that are shown for an example of its kind. */
export const buildSuiteSummary = (details: ExampleDetails, parsed: Fields = {}): SummaryCard[] =>
  (CARDS.get(details.suiteType) ?? other)({ ...details, parsed }).filter(({ value }) => hasValue(value))
