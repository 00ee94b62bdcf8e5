/*
 * Offers the scopes as cards, and gives each card what is needed to narrow that scope: a class
 * list, a power picker, or a plain sentence where no gate is needed. The mechanic comes from
 * `useMechanicStudio`, and edits go back through its `change`. Each edit is a function of the
 * current mechanic, built with `setScope` or `setGate`, so it doesn't work from a stale copy.
 */
import type { ReactNode } from 'react'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import { useFieldFault } from '#ui/kit/form/emptyFields.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { setGate, setScope } from '#ui/records/inherent-powers/editMechanic.ts'
import type { InherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { MECHANIC_SCOPE_IDS, type MechanicScope } from '#ui/records/inherent-powers/mechanics/mechanicEnumerations.ts'
import { ChoiceCards } from './ChoiceCards.tsx'
import { classDisplayName, listClassGates } from './classGates.ts'
import { MECHANIC_SCOPES } from './mechanicScopes.ts'
import { PowerGatePicker } from './PowerGatePicker.tsx'
import { useMechanicStudio } from './useMechanicStudio.ts'

/** The step that chooses who receives the mechanic. */
export function ScopeStep(form: OwnRowProps<InherentMechanicRecord>) {
  const { mechanic, change } = useMechanicStudio(form)
  const { scope, classGate, powerGate } = mechanic
  // Takes the first issue filed under `scope`; with no such issue the message is undefined.
  const fault = useFieldFault(scope, form.issues.find(({ field }) => field === 'scope')?.message)
  // Keyed by every scope, so a scope added to the type does not compile until it has an entry
  // here.
  const gates: Readonly<Record<MechanicScope, ReactNode>> = {
    archetype: (
      <ArchetypeGatePicker value={classGate} onChange={gate => change(now => setGate(now, { classGate: gate }))} />
    ),
    powerset: <PowerGatePicker value={powerGate} onChange={gate => change(now => setGate(now, { powerGate: gate }))} />,
    universal:
      'Universal inherent powers are granted to every character, like Sprint and Rest. No further gate is needed.',
  }
  return (
    <div className="col-span-full">
      <ChoiceCards
        label="Who gets this inherent power"
        value={scope}
        fault={fault}
        cards={MECHANIC_SCOPE_IDS.map(value => ({
          value,
          content: <ScopeCard {...MECHANIC_SCOPES[value]} />,
          more: gates[value],
        }))}
        onChoose={chosen => change(now => setScope(now, chosen))}
      />
    </div>
  )
}

/**
 * The type of the `archetype` entry stands for all scopes, as each entry is spread into this card.
 */
const ScopeCard = ({
  label,
  shortLabel,
  headline,
  description,
  gateExample,
}: (typeof MECHANIC_SCOPES)['archetype']) => (
  <>
    <span className="tm-row">
      {label}
      <StatusPill>{shortLabel}</StatusPill>
      <span className="font-normal text-muted">{headline}</span>
    </span>
    <small>{description}</small>
    <code className="text-xs font-normal">{gateExample}</code>
  </>
)

interface GatePickerProps {
  /**
   * The class as the game writes it, such as `Class_Brute`, or an empty string before a choice.
   */
  value: string
  onChange: (gate: string) => void
}

function ArchetypeGatePicker({ value, onChange }: GatePickerProps) {
  // The user's own archetypes are needed because `listClassGates` puts them after the game's
  // classes.
  const archetypes = useMyRecords('Archetype')
  return (
    <Field
      label="Which archetype gets this inherent power?"
      note={
        <>
          Only {value ? classDisplayName(value) : 'the chosen class'} receives the chain — the game checks{' '}
          <code>$archetype @{value || 'Class_…'} ==</code> before granting it.
        </>
      }
    >
      <Select
        value={value}
        options={listClassGates(archetypes)}
        placeholder="Select an archetype class"
        onChange={onChange}
      />
    </Field>
  )
}
