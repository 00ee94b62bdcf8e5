/*
 * Renders a numbered description for each effect chosen in an inspiration, and a further line if
 * the effects form a known dual pairing. It only reads the record and changes nothing.
 */
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import type { Inspiration } from '#ui/records/inspirations/inspiration.ts'
import { findDualInspirationPair, getEffectFamily } from '#ui/records/inspirations/inspirationFamilies.ts'

/** Describes the chosen effects, whether or not they can be combined. */
export function EffectNote({ record: { effectTypes } }: OwnRowProps<Inspiration>) {
  // Looked up from the whole list of chosen effects. Without a match the pairing line is left out,
  // while the separate descriptions remain.
  const pair = findDualInspirationPair(effectTypes)
  return (
    <div className="col-span-full -mt-3 grid gap-1 text-xs text-muted">
      {effectTypes.map(getEffectFamily).map(({ key, label, description, canonicalExamples }, index) => (
        <p key={key}>
          <b>
            Effect {index + 1} — {label}:
          </b>{' '}
          {description} Canonical: {canonicalExamples}
        </p>
      ))}
      {pair && (
        <p className="text-success">
          Canonical dual pairing ({pair.canonicalExamples}) — scales ×0.75, 300s buffs, Inspiration_Dual icon,
          Inspirations.&lt;Tier&gt;_Dual powerset.
        </p>
      )}
    </div>
  )
}
