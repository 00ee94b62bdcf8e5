/*
 * Configures the shared record view for powersets: the library's texts and badges, the details,
 * the power cards, the export and the dialog for duplicating. RecordView hands the record to these
 * parts, so nothing here loads or stores one.
 */
import { filesOfNaming } from '#ui/export/checks/powersets/powersetBundle.ts'
import { DeploymentRouteCard } from '#ui/export/DeploymentRouteCard.tsx'
import { exportPowerset } from '#ui/export/powersets/exportPowerset.ts'
import { MechanicsNotice } from '#ui/export/powersets/MechanicsNotice.tsx'
import { counted } from '#ui/kit/counted.ts'
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import { descriptionOf } from '#ui/records/recordNames.ts'
import { DuplicateEntityDialog } from '#ui/tools/duplicate/DuplicateEntityDialog.tsx'
import { RecordView, type ViewSuite } from '#ui/tools/view/RecordView.tsx'
import { TypeField } from './PlaceFields.tsx'
import { PowerCards } from './PowerCards.tsx'

/**
 * An empty archetype or icon is given as undefined, while a missing description gets a text in its
 * place.
 */
const DETAILS: readonly FactRow<Powerset>[] = [
  ['Internal Name', ({ name }) => <code>{name}</code>],
  ['Type', ({ type }) => type],
  ['Target Archetype', ({ archetypeTarget }) => archetypeTarget || undefined],
  ['Icon', ({ icon }) => (icon ? <code>{icon}</code> : undefined)],
  ['Description', record => descriptionOf(record) || 'No description'],
]

/**
 * The fields offered when a set is duplicated. The type comes as a component and not as a plain
 * row, because its row needs the user's own classes, which are loaded with a hook.
 */
const VARIANT_FIELDS: FormRows<Powerset> = [
  { component: TypeField },
  { label: 'Description', field: 'description', control: 'lines' },
]

const VIEW: ViewSuite<'Powerset'> = {
  kind: 'Powerset',
  library: {
    subtitle: 'Your saved powersets: the powers that a class picks from.',
    emptyText: 'Create your first powerset: answer a few questions, or start from a set that is there.',
    wizard: 'powersets',
    // Empty parts are dropped before joining, so a set with the archetype 'Blaster' and no type
    // reads "Blaster", without a trailing space.
    badges: ({ archetypeTarget, type, powers }) => [
      [archetypeTarget, type].filter(Boolean).join(' '),
      counted(powers.length, 'power'),
    ],
  },
  detailsTitle: 'Powerset Details',
  details: DETAILS,
  Details: PowerCards,
  exportOwn: exportPowerset,
  ExportNotice: MechanicsNotice,
  // The file name is derived through the set's naming, the same source that filesOfNaming uses for
  // its other files, and not put together here.
  After: ({ record }) => <DeploymentRouteCard fileType="powerset" fileName={filesOfNaming(namingOf(record)).powers} />,
  Duplicate: ({ record, onClose }) => (
    <DuplicateEntityDialog entityType="Powerset" entity={record} rows={VARIANT_FIELDS} onClose={onClose} />
  ),
}

export const ViewPowerset = () => <RecordView suite={VIEW} />
