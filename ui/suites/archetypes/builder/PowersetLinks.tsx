/*
 * Offers one picker each for the primary and the secondary powersets of a class, filled with the
 * user's own powersets. Each picker edits its own list of names in the record. Without any
 * powersets, a hint replaces both.
 */
import { useMyRecords } from '#ui/data/useMyContent.ts'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { PowersetPicker } from './PowersetPicker.tsx'

/**
 * Pairs each list of names with the category that its powersets should be in.
 */
const PLACES = [
  { label: 'Primary Powersets', field: 'primaryPowersets', category: 'primaryCategory' },
  { label: 'Secondary Powersets', field: 'secondaryPowersets', category: 'secondaryCategory' },
] as const

/**
 * From A and B, toggling A leaves B, and toggling C gives A, B, C. Names must match exactly.
 */
const toggled = (names: readonly string[], name: string) =>
  names.includes(name) ? names.filter(other => other !== name) : [...names, name]

/** Which of the user's own powersets the class can pick from. */
export function PowersetLinks({ record, onChange }: OwnRowProps<ArchetypeRecord>) {
  const powersets = useMyRecords('Powerset')
  if (powersets.length === 0)
    return (
      <p className="tm-list-empty col-span-full">
        You haven't created any powersets yet. This archetype will export with no primary/secondary powerset references.
        You can still finish the wizard and link powersets later by editing the archetype.
      </p>
    )
  return PLACES.map(({ label, field, category }) => {
    // Serves for adding and removing alike: the picker offers only names that aren't selected, and
    // its remove buttons only those that are.
    const toggle = (name: string) => onChange(now => ({ ...now, [field]: toggled(now[field], name) }))
    return (
      <PowersetPicker
        key={field}
        label={label}
        placeholder={`Pick a powerset of ${record[category]}...`}
        allPowersets={powersets}
        selected={record[field]}
        category={record[category]}
        onToggle={toggle}
        onRemove={toggle}
      />
    )
  })
}
