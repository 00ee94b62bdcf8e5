/*
 * Takes the gate as a typed path or as a pick from the user's own powersets, and reports both
 * through the same `onChange`. The caller owns the value; the one piece of state kept here is the
 * search text of the list. The field judges the trimmed value on every render, while the caller
 * receives the text as typed, spaces included.
 */
import { useMemo, useState } from 'react'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import { definitionsOf } from '#ui/defs/definitions.ts'
import { clueToGate, isOwnGate, isPowerPath } from '#ui/export/checks/inherent-powers/mechanicGates.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { PickInput } from '#ui/kit/form/PickInput.tsx'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { isStockPowerPath } from '#ui/reference/stockPowerPaths.ts'

interface PowerGatePickerProps {
  value: string
  onChange: (gate: string) => void
}

/**
 * Returns the props that the field spreads: an `error`, a `note`, or neither for an empty gate.
 * The shape is tested first, so the later lookups see only full paths. A path that is merely
 * unknown gets a warning and not an error, because it may still point at a powerset made in the
 * app.
 */
function judge(gate: string) {
  if (!gate) return {}
  if (!isPowerPath(gate)) return { error: 'A full path has three segments: Category.Set.Power' }
  if (isStockPowerPath(gate)) return { note: <span className="text-success">✓ Matches a canonical game power.</span> }
  if (isOwnGate(gate)) return { note: <span className="text-success">✓ Matches a power of yours.</span> }
  const text =
    clueToGate(gate) ?? 'Not a canonical power path — valid only if this points at a powerset you created in the app.'
  return { note: <span className="text-warning">{text}</span> }
}

/** Picks the power whose owners receive the mechanic. */
export const PowerGatePicker = ({ value, onChange }: PowerGatePickerProps) => (
  <div className="grid gap-4">
    <p className="text-muted">
      Enter any power from the owning powerset as a full <code>Category.Set.Power</code> path. The whole chain is
      granted to characters who own that power — the way Impulse belongs to Kinetic Assault.
    </p>
    <Field label="Which power gates ownership?" {...judge(value.trim())}>
      <Input
        className="font-mono"
        placeholder="Dominator_Assault.Kinetic_Assault.Kinetic_Bolt"
        value={value}
        onChange={onChange}
      />
    </Field>
    <OwnPowers onPick={onChange} />
  </div>
)

/**
 * The definitions of a powerset include the set itself, so it is dropped by identity, which leaves
 * its contents. A label joins both names, as in "My Set — My Power".
 */
const pathsOf = (powerset: Powerset) =>
  definitionsOf('Powerset', powerset)
    .filter(({ content }) => content !== powerset)
    .map(({ path, content }) => ({ value: path, label: `${nameOf(powerset)} — ${nameOf(content)}` }))

/** Lists the powers in the user's own powersets. */
function OwnPowers({ onPick }: { onPick: (path: string) => void }) {
  const powersets = useMyRecords('Powerset')
  const paths = useMemo(() => powersets.flatMap(pathsOf), [powersets])
  const [search, setSearch] = useState('')
  // This exit stands below the hooks, because React needs the same hooks in the same order on
  // every render.
  if (paths.length === 0) return null

  const wanted = search.trim().toLowerCase()
  // An empty search is part of every string, so the note about no matches stays away until the
  // user types something that fits nothing.
  const isFound = paths.some(({ value, label }) => `${label} ${value}`.toLowerCase().includes(wanted))
  return (
    <Field label="Or pick from your created powersets" note={isFound ? undefined : 'No powers match your search.'}>
      <PickInput
        value={search}
        options={paths}
        placeholder="Search your powersets…"
        onChange={setSearch}
        onPick={path => {
          onPick(path)
          // Empties the search after a pick, so the list is ready for another one.
          setSearch('')
        }}
      />
    </Field>
  )
}
