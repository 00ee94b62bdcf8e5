/*
 * Builds the sentences that tell a user why an example is worth starting from. The list opens with
 * one or two sentences chosen by suite type, some of them worded from the parsed fields or the
 * summary, and ends with the sentences whose usage word occurs in the example's usage label.
 */
import { textOf } from '#ui/records/looseValue.ts'
import type { ExampleDetails } from './exampleDetails.ts'
import { inferInherentBehavior, isStandardSlot } from './powerSigns.ts'
import { firstPresentText, toFiniteNumberOrNull } from './shownValues.ts'

type Fields = Readonly<Record<string, unknown>>

function ofSlot(slot: string): string {
  // Without a slot key there is nothing to name in the other two sentences, so this case has to
  // come first.
  if (!slot) return 'Useful Incarnate reference for slot/path structure validation.'
  return isStandardSlot(slot)
    ? `Useful ${slot} slot Incarnate reference with standard player-facing structure.`
    : `Useful Incarnate reference for a special/custom slot pattern (${slot}).`
}

function ofItsKind({ suiteType, summary, sourceFile }: ExampleDetails, parsed: Fields): string[] {
  switch (suiteType) {
    case 'incarnate':
      return [ofSlot(firstPresentText(parsed.slotKey, summary.slotKey))]
    case 'temporary':
      // Charges that can't be read as a number count as 0, and a single charge adds nothing: 1
      // gives one sentence, 3 gives two.
      return [
        'Useful temporary power reference for path, targeting, and timing structure.',
        ...((toFiniteNumberOrNull(parsed.charges) ?? 0) > 1
          ? ['Includes reusable charges, useful for charge-based temporary powers.']
          : []),
      ]
    case 'inherent': {
      // The text 'Needs review' is compared letter for letter below. If its spelling changed in
      // only one place, it would be shown as a behavior signal.
      const behavior = inferInherentBehavior(parsed, summary)
      return [
        'Useful inherent power reference for always-available player mechanics.',
        ...(behavior === 'Needs review' ? [] : [`Behavior signal: ${behavior}.`]),
      ]
    }
    case 'animation':
      return [
        textOf(sourceFile).toLowerCase().endsWith('.pfx')
          ? 'PFX reference example suitable for animation/visual effect selection.'
          : 'Animation reference example suitable for deterministic effect setup.',
        'Metadata is intentionally limited to stable file/path and key-line extraction.',
      ]
    case 'powerset':
      return ['Good starter reference for powerset structure, naming, and linked powers.']
    case 'archetype':
      return ['Good starter reference for archetype category linkage and class structure.']
    default:
      return ['Useful local reference example for deterministic create-from-example workflows.']
  }
}

/**
 * The label is put into small letters before the search, so the words here must be in small
 * letters too. 'Player Example' adds the first sentence and 'Needs Review' the last. A label with
 * two of the words gets both sentences in this order, and one with none adds nothing.
 */
const OF_USAGE: readonly (readonly [word: string, sentence: string])[] = [
  ['player', 'Classified as player-usable in the default starter flow.'],
  ['npc', 'Classified as NPC-focused; enable advanced browsing when needed.'],
  ['special', 'Classified as special-case content and shown lower in player-first views.'],
  ['review', 'Classification confidence is limited; verify details before using it as a base.'],
]

/** Returns reasons to start from this example. */
export const describeExampleUsefulness = (details: ExampleDetails, parsed: Fields = {}): string[] => [
  ...ofItsKind(details, parsed),
  ...OF_USAGE.filter(([word]) => details.usageLabel.toLowerCase().includes(word)).map(([, sentence]) => sentence),
]
