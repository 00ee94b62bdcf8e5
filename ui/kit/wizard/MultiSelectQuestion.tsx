/*
 * Draws a group of checkboxes, and under it the picks in their order as one line of text. The
 * caller keeps the list of picked values: a click hands it a whole new list, and the numbers shown
 * come from the places in that list.
 */
import { useFieldControl } from '../form/fieldControl.ts'
import type { WizardOption } from './questions.ts'

interface MultiSelectQuestionProps {
  options: readonly WizardOption[]
  /** In the order in which they were picked. */
  picked: readonly string[]
  maxSelections: number | undefined
  onChange: (picked: readonly string[]) => void
}

/** Asks for several options, whose order matters. */
export function MultiSelectQuestion({ options, picked, maxSelections, onChange }: MultiSelectQuestionProps) {
  // Without a maximum, or with 0, there is no limit. With a maximum of 2 and two picks, the other
  // boxes are disabled, while the picked ones can still be cleared.
  const isFull = Boolean(maxSelections) && picked.length >= (maxSelections ?? 0)
  const labelOf = (value: string) => options.find(option => option.value === value)?.label ?? value
  // Taking b out of a, b, c moves c up to place 2; picking b again puts it last.
  const toggle = (value: string) =>
    onChange(picked.includes(value) ? picked.filter(other => other !== value) : [...picked, value])

  return (
    <div role="group" className="grid gap-3" {...useFieldControl()}>
      <div className="tm-options" data-look="row">
        {options.map(({ value, label }) => (
          <label key={value} className="tm-option">
            <input
              type="checkbox"
              checked={picked.includes(value)}
              disabled={isFull && !picked.includes(value)}
              onChange={() => toggle(value)}
            />
            {picked.includes(value) && <b>{picked.indexOf(value) + 1}</b>}
            <span>{label}</span>
          </label>
        ))}
      </div>
      {picked.length > 0 && (
        <p className="text-sm whitespace-pre-wrap text-muted">
          {picked.map((value, place) => `${place + 1}. ${labelOf(value)}`).join('  →  ')} (tap again to remove)
        </p>
      )}
    </div>
  )
}
