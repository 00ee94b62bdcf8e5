/*
 * Shows the form for the stat overrides of a class: a table for stats with a single value, and an
 * editor for those with a value at each level. Both parts get the same base and each its own half
 * of the overrides, or an empty object where there are none. Nothing is stored here. An edit
 * leaves through onChange as a function of the current overrides, so it builds on those and not on
 * the props of an older render.
 */
import { counted } from '#ui/kit/counted.ts'
import type { ChangeRecord } from '#ui/kit/form/fieldRows.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { countStatOverrides, type StatOverrides } from '#ui/records/archetypes/archetype.ts'
import { setScalar } from '#ui/records/archetypes/editStatOverrides.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { LevelCurveEditor } from './LevelCurveEditor.tsx'
import { nameOfBase } from './nameOfBase.ts'
import { ScalarOverridesTable } from './ScalarOverridesTable.tsx'
import '../archetypes.css'

interface StatOverridesEditorProps {
  base: ArchetypeCatalogEntry | undefined
  statOverrides: StatOverrides | null
  onChange: ChangeRecord<StatOverrides | null>
}

/** Overrides single stats of a class; all others stay as in its base. */
export function StatOverridesEditor({ base, statOverrides, onChange }: StatOverridesEditorProps) {
  // Both editors below need the tables of a base, so the form ends here without one.
  if (!base)
    return (
      <p className="tm-list-empty">
        Choose a base archetype first — stat overrides are applied on top of its inherited attribute tables.
      </p>
    )
  // Null overrides are allowed here. The pill tests count > 0 and not count alone, because React
  // would print a bare 0.
  const count = countStatOverrides(statOverrides)
  return (
    <div className="grid gap-6">
      <p className="tm-row text-muted">
        Overrides apply on top of {nameOfBase(base)}. Every field you don't touch is inherited verbatim.
        {count > 0 && <StatusPill variant="warning">{counted(count, 'field')} overridden</StatusPill>}
      </p>
      <ScalarOverridesTable
        base={base}
        edits={statOverrides?.attribBase ?? {}}
        onSet={(attribute, value) => onChange(now => setScalar(now, attribute, value))}
        onReset={attribute => onChange(now => setScalar(now, attribute, null))}
      />
      <LevelCurveEditor base={base} edits={statOverrides?.attribMaxTable ?? {}} onChange={onChange} />
    </div>
  )
}
