import type { Inspiration } from '#ui/records/inspirations/inspiration.ts'
import { findDualInspirationPair, getEffectFamily } from '#ui/records/inspirations/inspirationFamilies.ts'

/** What the picked effects do, and whether the game knows their combination. */
export function EffectNote({ effectTypes }: Pick<Inspiration, 'effectTypes'>) {
  if (effectTypes.length === 0) return 'Select at least one effect family to continue.'
  const pair = findDualInspirationPair(effectTypes)
  return (
    <span className="grid gap-1">
      {effectTypes.map(getEffectFamily).map(({ key, label, description, canonicalExamples }, index) => (
        <span key={key}>
          <b>
            Effect {index + 1} — {label}:
          </b>{' '}
          {description} Canonical: {canonicalExamples}
        </span>
      ))}
      {pair && (
        <span className="text-success">
          Canonical dual pairing ({pair.canonicalExamples}) — scales ×0.75, 300s buffs, Inspiration_Dual icon,
          Inspirations.&lt;Tier&gt;_Dual powerset.
        </span>
      )}
      {effectTypes.length === 2 && !pair && (
        <span className="text-warning">
          Non-canonical pairing — families without dual data keep their single-effect mods; validation will note this.
        </span>
      )}
    </span>
  )
}
