/*
 * Sets up the shared record view for archetypes: the texts and badges of the library, the detail
 * rows, and two extra blocks. The base stats are shown as a section of the details, and a card for
 * the exported .def file follows. All of them read the same stored record and change nothing.
 */
import { classStemOf } from '#ui/defs/archetypes/archetypeNames.ts'
import { DeploymentRouteCard } from '#ui/export/DeploymentRouteCard.tsx'
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { RecordView, type ViewSuite } from '#ui/tools/view/RecordView.tsx'
import { ArchetypeBaseStats } from './view/ArchetypeBaseStats.tsx'

/**
 * An empty list of powersets joins to an empty string, which is turned into undefined so that it
 * counts as no value. Several names are put on a line each.
 */
const DETAILS: readonly FactRow<ArchetypeRecord>[] = [
  ['Internal Name', ({ name }) => <code>{name}</code>],
  ['Description', ({ description }) => description || 'No description'],
  ['Primary Category', ({ primaryCategory }) => primaryCategory],
  ['Secondary Category', ({ secondaryCategory }) => secondaryCategory],
  ['Primary Powersets', ({ primaryPowersets }) => primaryPowersets.join('\n') || undefined],
  ['Secondary Powersets', ({ secondaryPowersets }) => secondaryPowersets.join('\n') || undefined],
]

const VIEW: ViewSuite<'Archetype'> = {
  kind: 'Archetype',
  library: {
    subtitle: 'Your saved archetypes: the classes that players pick from.',
    emptyText: 'Create your first archetype: answer a few questions, and begin as a copy of a class that the game has.',
    wizard: 'archetypes',
    // The base class is empty after the faction was changed and no new base was picked, so empty
    // values are filtered out.
    badges: ({ faction, baseArchetypeId }) => [faction, baseArchetypeId].filter(Boolean),
  },
  badges: ({ faction }) => [faction],
  detailsTitle: 'Archetype Details',
  details: DETAILS,
  Details: ({ record }) => (
    <section aria-label="Base Stats" className="grid gap-3 border-t border-line pt-4">
      <h2 className="text-xl font-semibold">Base Stats</h2>
      <ArchetypeBaseStats archetype={record} />
    </section>
  ),
  // The filename comes from classStemOf and not straight from the internal name shown above.
  After: ({ record }) => <DeploymentRouteCard fileType="archetype" fileName={`${classStemOf(record)}.def`} />,
}

export const ViewArchetype = () => <RecordView suite={VIEW} />
