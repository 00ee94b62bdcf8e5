import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { StatOverridesEditor } from '../stats/StatOverridesEditor.tsx'
import { baseOf } from './chooseBase.ts'

/** The step of the form that edits the stats of the class. */
export const StatsStep = ({ record, onChange }: OwnRowProps<ArchetypeRecord>) => (
  <div className="col-span-full">
    <StatOverridesEditor
      base={baseOf(record)}
      statOverrides={record.statOverrides}
      onChange={update => onChange(now => ({ ...now, statOverrides: update(now.statOverrides) }))}
    />
  </div>
)
