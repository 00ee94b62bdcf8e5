import { X } from 'lucide-react'
import { HOW_TO_MOVE } from '#ui/export/references/outgoingReferences.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'

interface PowersetPickerProps {
  label: string
  placeholder?: string
  allPowersets: readonly Powerset[]
  selected: readonly string[]
  /** The category in which the class looks for these powersets. */
  category: string
  onToggle: (name: string) => void
  onRemove: (name: string) => void
}

const categoryOf = (set: Powerset) => namingOf(set).categoryKey

/** Warns of powersets in another category. The game wouldn't find them, so the files of the class leave them out. */
function strayWarning(sets: readonly Powerset[], wanted: string): string | undefined {
  const strays = sets.filter(set => wanted && categoryOf(set) && !isSameName(categoryOf(set), wanted))
  if (strays.length === 0) return undefined
  const places = strays.map(set => `${nameOf(set)} (in ${categoryOf(set)})`).join(', ')
  return `Left out: ${places}. The class looks in ${wanted}. ${HOW_TO_MOVE}`
}

/** Picks the powersets for one place of a class, primary or secondary for example, from all that the user has made. */
export function PowersetPicker(props: PowersetPickerProps) {
  const { label, placeholder = 'Pick a powerset...', allPowersets, selected, category, onToggle, onRemove } = props
  const linked = allPowersets.filter(({ name }) => selected.includes(name))
  const free = allPowersets.filter(({ name }) => !selected.includes(name))
  return (
    <div className="grid content-start gap-2 rounded-lg border border-line p-4">
      <Field
        label={label}
        note={free.length === 0 && 'All powersets already linked.'}
        warning={strayWarning(linked, category)}
      >
        <Select
          value=""
          placeholder={placeholder}
          options={free.map(set => ({
            value: set.name,
            label: `${nameOf(set)}${categoryOf(set) && ` (${categoryOf(set)})`}`,
          }))}
          onChange={onToggle}
        />
      </Field>
      <p className="text-sm text-muted">{selected.length} selected</p>
      {selected.length > 0 && (
        <ul className="tm-tokens">
          {selected.map(name => (
            <li key={name}>
              <button type="button" aria-pressed="true" aria-label={`Remove ${name}`} onClick={() => onRemove(name)}>
                {name}
                <X aria-hidden />
              </button>
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
