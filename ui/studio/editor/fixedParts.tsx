/*
 * Renders two read-only sections about parts of a canonical entity that can't be edited here: the
 * number of a power's effect blocks, and the powers that belong to a powerset. Both read loosely
 * typed fields of the model through `listOf`, and neither takes a callback that could change it.
 */
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import type { Model } from '../changes/fieldPaths.ts'

const HEADING = 'text-xs font-semibold tracking-wider text-muted uppercase'

/**
 * Anything but an array counts as an empty list, so a model without the field shows a count of 0
 * instead of throwing.
 */
const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [])

export function EffectsNote({ model }: { model: Model }) {
  const { length } = listOf(model.attribMods)
  return (
    <section className="grid gap-2">
      <h3 className={HEADING}>Effects (AttribMods)</h3>
      <p className="rounded-lg border border-line p-3 text-sm text-muted">
        {length} effect block{length === 1 ? '' : 's'} on the canonical power are preserved as-is. Per-effect editing is
        not part of Phase 1; untouched effects always ship canonical values.
      </p>
    </section>
  )
}

export function MemberPowers({ model }: { model: Model }) {
  // A power without a usable name is numbered from 1, so the third entry becomes "Power 3". Rows
  // are keyed by index, because names can be absent or repeated.
  const powers = listOf(model.powers).map(fieldsOf)
  return (
    <section className="grid gap-2">
      <h3 className={HEADING}>Powers in this set ({powers.length})</h3>
      <ul className="max-h-64 divide-y divide-line overflow-y-auto rounded-lg border border-line text-sm">
        {powers.length === 0 && <li className="p-3 text-muted">No powers listed in the canonical set.</li>}
        {powers.map(({ displayName, name, unlockLevel, level }, index) => (
          <li key={index} className="flex justify-between gap-3 px-3 py-1.5">
            {textOf(displayName) || textOf(name) || `Power ${index + 1}`}
            <span className="text-muted">Lvl {textOf(unlockLevel) || textOf(level) || '—'}</span>
          </li>
        ))}
      </ul>
      <p className="text-sm text-muted">
        Membership is read-only in Phase 1 — override the individual powers from the Powers browser instead.
      </p>
    </section>
  )
}
