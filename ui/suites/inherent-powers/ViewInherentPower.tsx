/*
 * Shows either the library of saved inherent powers or the page of one of them, depending on the
 * address. Whole mechanics and single powers are stored together, so `isInherentMechanicRecord`
 * decides at each point which of the two a record is: for its badges, its picture and its page.
 * The two page suites differ in their facts and in the chain shown for a mechanic, and share the
 * badges and the route to the game.
 */
import { useSearchParams } from 'react-router'
import { useStoredRecord } from '#ui/data/useStoredRecord.ts'
import { DeploymentRouteCard } from '#ui/export/DeploymentRouteCard.tsx'
import type { FactRow } from '#ui/kit/FactList.tsx'
import {
  type InherentMechanicRecord,
  isInherentMechanicRecord,
  type StoredInherentPower,
} from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import type { InherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { INHERENT_POWERS_FILE } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { getMechanicTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { type LibraryWords, RecordLibrary } from '#ui/tools/view/RecordLibrary.tsx'
import { type PageSuite, RecordPage } from '#ui/tools/view/RecordPage.tsx'
import { ChainDiagram } from './ChainDiagram.tsx'
import { MechanicChain } from './MechanicChain.tsx'
import { scopeLabelOf } from './mechanicScopes.ts'
import { getTemplateGallery } from './templateGallery.ts'

/**
 * A mechanic gets up to three badges. An unknown template yields an empty label, which the filter
 * drops, as it does an empty scope label.
 */
const badgesOf = (record: StoredInherentPower): readonly string[] =>
  isInherentMechanicRecord(record)
    ? ['Inherent', scopeLabelOf(record.scope), getMechanicTemplate(record.templateId)?.label ?? ''].filter(Boolean)
    : ['Single Power']

const LIBRARY: LibraryWords<'InherentPower'> = {
  subtitle: 'Your saved inherent powers — chained systems (Fury, Domination, Impulse) and standalone single powers.',
  emptyText:
    'Create your first inherent mechanic — a class-gated system like Fury or Domination — with the step-by-step studio.',
  wizard: 'inherentPowers',
  badges: badgesOf,
  // A single power has no chain, so this gives `false`, for which React draws nothing.
  Picture: ({ record }) =>
    isInherentMechanicRecord(record) && <ChainDiagram stages={getTemplateGallery(record.templateId).stages} isSmall />,
}

/**
 * Declared outside the page so that its identity stays the same between renders. Both suites place
 * it.
 */
const RouteToGame = () => <DeploymentRouteCard fileType="powerset" fileName={INHERENT_POWERS_FILE} />

/**
 * Only one gate is likely to apply to a mechanic, so the row of an empty gate yields `undefined`
 * in place of an empty code element.
 */
const MECHANIC_DETAILS: readonly FactRow<InherentMechanicRecord>[] = [
  ['Internal Name', ({ name }) => <code>{name}</code>],
  ['Class', ({ mechanic: { classGate } }) => (classGate ? <code>{classGate}</code> : undefined)],
  ['Powerset', ({ mechanic: { powerGate } }) => (powerGate ? <code>{powerGate}</code> : undefined)],
  ['Description', ({ description }) => description || 'No description.'],
]

const MECHANIC_VIEW: PageSuite<'InherentMechanic'> = {
  kind: 'InherentMechanic',
  badges: badgesOf,
  detailsTitle: 'Inherent Power Details',
  details: MECHANIC_DETAILS,
  Details: MechanicChain,
  After: RouteToGame,
}

/**
 * The level is handed on as it is, because `||` would turn level 0 into `undefined`. The effect
 * type falls back to the power type when it is empty.
 */
const SINGLE_DETAILS: readonly FactRow<InherentPower>[] = [
  ['Internal Name', ({ name }) => <code>{name}</code>],
  ['Effect Type', ({ effectType, powerType }) => effectType || powerType],
  ['Available at Level', ({ level }) => level],
  ['Associated With', ({ associatedWith }) => associatedWith || undefined],
  ['Description', ({ description }) => description || 'No description'],
  ['Stats & Effects', ({ stats }) => stats || undefined],
  ['Icon', ({ icon }) => (icon ? <code>{icon}</code> : undefined)],
]

const SINGLE_VIEW: PageSuite<'InherentPower'> = {
  kind: 'InherentPower',
  badges: badgesOf,
  detailsTitle: 'Inherent Power Details',
  details: SINGLE_DETAILS,
  After: RouteToGame,
}

/** The page of the inherent power whose id is in the address; without an id, the list of all. */
export function ViewInherentPower() {
  const [query] = useSearchParams()
  const id = query.get('id')
  // The hook runs before the test for an id, since hooks may not depend on a condition. On the
  // library page it is called with null.
  const { data } = useStoredRecord('InherentPower', id)
  // Tests for the parameter and not for its value, so `?id=` with nothing after it leads to a
  // record page and not to the library.
  if (!query.has('id')) return <RecordLibrary kind="InherentPower" words={LIBRARY} />
  // The stored data picks the suite, as the address does not tell the two sorts apart. Whatever
  // the guard does not accept as a mechanic goes to the page for single powers.
  return isInherentMechanicRecord(data) ? (
    <RecordPage suite={MECHANIC_VIEW} id={id} />
  ) : (
    <RecordPage suite={SINGLE_VIEW} id={id} />
  )
}
