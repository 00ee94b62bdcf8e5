/*
 * Puts the differences between an override and the game's own values into words. Labels are made
 * from paths, with special wording for effects, additional fields and powerset slots; values are
 * printed on one line and shortened. An entry already carries its label, so formatting a diff only
 * joins that label to the description of the change, as in `Range: 8 → 6`.
 */
import { textOf } from '#ui/records/looseValue.ts'
import type { DiffEntry } from './diffEntry.ts'

/**
 * The labels of fields, by the last part of their path. A field that is missing here gets a label made from its key.
 */
export const FIELD_LABELS: ReadonlyMap<string, string> = new Map([
  ['rechargeTime', 'Recharge time'],
  ['enduranceCost', 'Endurance cost'],
  ['ideaCost', 'Idea cost'],
  ['timeToActivate', 'Activation time'],
  ['interruptTime', 'Interrupt time'],
  ['activatePeriod', 'Activate period'],
  ['accuracy', 'Accuracy'],
  ['range', 'Range'],
  ['rangeSecondary', 'Secondary range'],
  ['radius', 'Radius'],
  ['arc', 'Arc'],
  ['effectArea', 'Effect area'],
  ['effectType', 'Power type'],
  ['attackTypes', 'Attack types'],
  ['entsAffected', 'Entities affected'],
  ['entsAutoHit', 'Auto-hit entities'],
  ['target', 'Target'],
  ['boostsAllowed', 'Boosts allowed'],
  ['modesDisallowed', 'Modes disallowed'],
  ['travelSuppression', 'Travel suppression'],
  ['visualFX', 'Visual FX'],
  ['powerRedirector', 'Power redirector'],
  ['iconName', 'Icon'],
  ['unlockLevel', 'Available at level'],
  ['aiMaxLevel', 'AI max level'],
  ['aiMinRankCon', 'AI min rank con'],
  ['aiMaxRankCon', 'AI max rank con'],
  ['minDifficulty', 'Min difficulty'],
  ['maxDifficulty', 'Max difficulty'],
  ['damage', 'Damage'],
  ['effects', 'Effects'],
  ['animation', 'Animation'],
  ['color', 'Color'],
  ['style', 'Style'],
  ['displayVictimHit', 'Victim hit message'],
  ['displayNameRaw', 'Display name'],
  ['displayShortHelpRaw', 'Short help'],
  ['displayHelpRaw', 'Help text'],
  ['displayNameKey', 'Display name string key'],
  ['displayShortHelpKey', 'Short help string key'],
  ['displayHelpKey', 'Help string key'],
  ['type', 'Set type'],
  ['archetypeTarget', 'Archetype'],
  ['costumeKeys', 'Costume keys'],
  ['costumeParts', 'Costume parts'],
  ['showInSlideshow', 'Show in slideshow'],
])

/**
 * Puts a space where a small letter or digit meets a capital, so `ShowBuffIcon` becomes `Show Buff
 * Icon`. Capitals in a row stay together.
 */
export const humanizeDiffKey = (key: string): string =>
  key
    .replace(/([a-z\d])(?=[A-Z])/g, '$1 ')
    .replace(/[_-]+/g, ' ')
    .trim()
    .replace(/^./u, letter => letter.toUpperCase())

/**
 * Tried from the top, and the first match wins. Paths count from 0 and labels from 1. The empty
 * group in the third pattern keeps the rest of the path in the second group, where the caller
 * expects it; the index is ignored there.
 */
const PARTS: readonly [path: RegExp, label: (index: number, rest: string) => string][] = [
  [/^attribMods\[(\d+)\]$/, index => `Effect #${index + 1}`],
  [/^attribMods\[(\d+)\]\.(.+)$/s, (index, rest) => `Effect #${index + 1} — ${humanizeDiffKey(rest)}`],
  [/^extras\.unknownTopLevelFields\.()(.+)$/s, (_, rest) => `Additional field — ${humanizeDiffKey(rest)}`],
  [/^powers\[(\d+)\]$/, index => `Powerset slot #${index + 1}`],
  [/^powers\[(\d+)\]\.(.+)$/s, (index, rest) => `Powerset slot #${index + 1} — ${labelForDiffPath(rest)}`],
]

/**
 * Calls itself for what lies inside a powerset slot: `powers[2].attribMods[0].Scale` gives
 * `Powerset slot #3`, and the remaining `attribMods[0].Scale` adds `Effect #1 — Scale`.
 */
export function labelForDiffPath(path: string): string {
  for (const [pattern, label] of PARTS) {
    // Without a match the list is empty, so `whole` is undefined and the next pattern gets its
    // turn.
    const [whole, index, rest = ''] = pattern.exec(path) ?? []
    if (whole !== undefined) return label(Number(index), rest)
  }
  // A path without a dot is taken whole, as lastIndexOf gives -1. An index stays attached, so
  // `costumeKeys[1]` misses its entry in FIELD_LABELS and becomes `Costume Keys[1]`.
  const last = path.slice(path.lastIndexOf('.') + 1)
  return FIELD_LABELS.get(last) ?? humanizeDiffKey(last)
}

export const MAX_DIFF_VALUE_LENGTH = 120

/**
 * The ellipsis counts towards the limit: 120 characters stay as they are, 121 are cut to 119 and
 * the ellipsis.
 */
const shortened = (text: string) =>
  text.length > MAX_DIFF_VALUE_LENGTH ? `${text.slice(0, MAX_DIFF_VALUE_LENGTH - 1)}…` : text

/**
 * Null and lists are also of type `object`, so both have to be handled before the JSON case.
 */
function describeValue(value: unknown): string {
  if (value === undefined) return '(unset)'
  if (value === null) return '(none)'
  // Each difference is shown on a single line.
  if (typeof value === 'string') return `"${value.replace(/\s*[\r\n]\s*/g, ' ')}"`
  // Items are shortened one by one, and formatDiffValue then shortens the list as a whole.
  if (Array.isArray(value)) return `[${value.map(formatDiffValue).join(', ')}]`
  return typeof value === 'object' ? JSON.stringify(value) : textOf(value)
}

/** Formats a value for a list of differences. */
export const formatDiffValue = (value: unknown): string => shortened(describeValue(value))

/** Describes a change, such as `8 → 6`. */
export function formatDiffChange({ kind, before, after }: DiffEntry): string {
  // The kind decides the wording, so the side that is missing isn't printed as `(unset)`.
  if (kind === 'added') return `added ${formatDiffValue(after)}`
  return kind === 'removed'
    ? `removed (was ${formatDiffValue(before)})`
    : `${formatDiffValue(before)} → ${formatDiffValue(after)}`
}

export const formatDiffEntry = (entry: DiffEntry): string => `${entry.label}: ${formatDiffChange(entry)}`

/**
 * An empty diff gives an empty text, and no line break follows the last entry.
 */
export const formatDiffLines = (diff: readonly DiffEntry[]): string =>
  diff.map(entry => `- ${formatDiffEntry(entry)}`).join('\n')
