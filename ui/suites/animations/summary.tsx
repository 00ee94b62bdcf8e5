/*
 * Builds the rows that sum up an animation before it is saved: its format, bits, numbers, FX paths
 * and a note on the preview. For each group, linesOf asks a small function to render every field
 * and keeps only those that give something. An animation without fields gets no content in these
 * groups, which is why each row tests fields first.
 */
import type { ReactNode } from 'react'
import type { FactRow } from '#ui/kit/FactList.tsx'
import { type AnimationRecord, isLegacyAnimation } from '#ui/records/animations/animation.ts'
import {
  type AnimationFields,
  PFX_BIT_FIELDS,
  PFX_FX_FIELDS,
  PFX_NUMBER_FIELDS,
} from '#ui/records/animations/animationFields.ts'

const LEGACY =
  'This animation was saved in the old particle-effects format. Re-save it in this editor to convert to the PFX shape.'

/**
 * Without an internal name yet, the sentence ends in "your.pfx".
 */
const noteOf = (name: string) =>
  `The browser can't render real game FX — they're rendered by the City of Heroes client from the .fx files referenced above. This summary shows exactly what will be written to ${name || 'your'}.pfx.`

/** A line for each field of the list that has a value. */
function linesOf<Field extends keyof AnimationFields>(
  fields: AnimationFields,
  list: readonly Field[],
  say: (value: AnimationFields[Field]) => ReactNode,
  none: string,
): ReactNode {
  // Only undefined drops a field. A frame count of 0 therefore gets its line, while null is turned
  // into undefined by the caller and disappears. A function passed as say must return undefined,
  // not null or an empty string, for a field without a value.
  const said = list.map(field => [field, say(fields[field])] as const).filter(([, fact]) => fact !== undefined)
  if (said.length === 0) return none
  return (
    <ul className="grid gap-1">
      {said.map(([field, fact]) => (
        <li key={field} className="flex flex-wrap items-baseline gap-x-3">
          <span className="w-48 text-sm text-muted">{field}</span>
          {fact}
        </li>
      ))}
    </ul>
  )
}

/**
 * An empty list counts as no value, just like a missing one, so that its field gets no line.
 */
const flags = (bits: readonly string[] | undefined) =>
  bits && bits.length > 0 ? (
    <span className="tm-tokens">
      {bits.map(bit => (
        <code key={bit}>{bit}</code>
      ))}
    </span>
  ) : undefined

/** The rows of the summary: everything that the effect file will contain. */
export const ANIMATION_SUMMARY: readonly FactRow<AnimationRecord>[] = [
  ['Format', animation => (isLegacyAnimation(animation) ? <p>{LEGACY}</p> : undefined)],
  [
    'Animation Bits',
    ({ fields }) =>
      fields &&
      linesOf(
        fields,
        PFX_BIT_FIELDS.filter(field => field !== 'SeqBits'),
        flags,
        'No bits set.',
      ),
  ],
  [
    'Frame Timing',
    ({ fields }) => fields && linesOf(fields, PFX_NUMBER_FIELDS, frames => frames ?? undefined, 'No numbers set.'),
  ],
  [
    'FX References',
    ({ fields }) =>
      fields && linesOf(fields, PFX_FX_FIELDS, path => (path ? <code>{path}</code> : undefined), 'No paths set.'),
  ],
  ['Preview', ({ name, fields }) => fields && <p>{noteOf(name)}</p>],
]
