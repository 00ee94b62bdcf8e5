import type { FactRow } from '#ui/kit/FactList.tsx'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { RecordView, type ViewSuite } from '#ui/tools/view/RecordView.tsx'

const DETAILS: readonly FactRow<Powerset>[] = [
  ['Internal Name', ({ name }) => <code>{name}</code>],
  ['Type', ({ type }) => type],
  ['Target Archetype', ({ archetypeTarget }) => archetypeTarget || undefined],
  ['Description', ({ description }) => description || 'No description'],
  ['Icon', ({ icon }) => icon || undefined],
]

const VIEW: ViewSuite<'Powerset'> = {
  kind: 'Powerset',
  library: {
    subtitle: 'Your saved powersets: the powers that a class picks from.',
    emptyText: 'Create your first powerset: answer a few questions, or start from a set that is there.',
    wizard: 'powersets',
    badges: ({ archetypeTarget, type, powers }) => [
      [archetypeTarget, type].filter(Boolean).join(' '),
      `${powers.length} powers`,
    ],
  },
  detailsTitle: 'Powerset Details',
  details: DETAILS,
}

export const ViewPowerset = () => <RecordView suite={VIEW} />
