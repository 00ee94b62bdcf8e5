/*
 * Builds the form fields that place a powerset: its archetype, its type and its category key. A
 * change of archetype or type derives the category again, while a category typed by hand is
 * applied as it is. The user's own classes are needed both as options and to derive the category,
 * so the fields are made by a function that loads them first.
 */
import { useMemo } from 'react'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import type { FormRow, FormRows, OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { listArchetypes } from '#ui/reference/archetypeCatalog.ts'
import { POWERSET_TYPES, powersetCategory } from '#ui/reference/powersets/powersetCategory.ts'
import { placedIn } from './placedIn.ts'

type Classes = readonly ArchetypeRecord[]

/**
 * Takes the classes when the rows are built, and the powerset only when a field changes. The
 * category comes from the powerset's archetype and type together, so both rows can share this
 * function.
 */
const followClass = (ownClasses: Classes) => (now: Powerset) =>
  placedIn(powersetCategory(now.archetypeTarget, now.type, ownClasses), now)

/**
 * Used by both exported components, so the type updates the category wherever it is edited.
 */
const typeRow = (ownClasses: Classes, label: string): FormRow<Powerset> => ({
  label,
  field: 'type',
  control: 'choice',
  options: POWERSET_TYPES,
  help: 'Which of its sets this is for the class.',
  sets: followClass(ownClasses),
})

function placeRows(ownClasses: Classes): FormRows<Powerset> {
  // The user's own classes come before the game's in the list.
  return [
    {
      label: 'Archetype',
      field: 'archetypeTarget',
      control: 'pick',
      options: [...ownClasses.map(nameOf), ...listArchetypes().map(({ displayName }) => displayName)],
      placeholder: 'Blaster',
      help: 'The class that can pick the set: one of the game, or one of yours.',
      sets: followClass(ownClasses),
    },
    typeRow(ownClasses, 'Powerset Type'),
    {
      label: 'Power Category',
      field: 'categoryKey',
      control: 'text',
      only: 'expert',
      placeholder: 'Blaster_RANGED',
      help: 'Where the class looks for the set. It follows from archetype and type.',
      // Skips the derivation, so an expert can enter a different category. A later change of
      // archetype or type replaces it.
      sets: now => placedIn(now.categoryKey, now),
    },
  ]
}

/** Makes form fields whose options include the user's own classes. */
function placeFields(rowsOf: (ownClasses: Classes) => FormRows<Powerset>) {
  // Call placeFields at module level, as below. A call during rendering would make a new component
  // type each time, and React would remount the fields.
  return function Fields(form: OwnRowProps<Powerset>) {
    const ownClasses = useMyRecords('Archetype')
    // The rows keep their identity until the classes change. The row builder is fixed for each
    // component, so it isn't a dependency.
    const rows = useMemo(() => rowsOf(ownClasses), [ownClasses])
    return (
      <div className="tm-inner">
        <RecordForm rows={rows} {...form} entityType="Powerset" />
      </div>
    )
  }
}

/** The fields for the class and the category of the powerset. */
export const PlaceFields = placeFields(placeRows)

/** The field for the type of the powerset. Its category changes with it, because a class has one for each type. */
export const TypeField = placeFields(ownClasses => [typeRow(ownClasses, 'Type')])
