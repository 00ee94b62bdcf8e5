/*
 * Draws a radio button for each option and reports the value of the one that is chosen. The choice
 * itself is kept by the caller, which passes it back as `value`.
 */
import { useFieldControl } from '../form/fieldControl.ts'
import type { Answer, WizardOption } from './questions.ts'

interface OptionListProps {
  /** A row shows only the labels of the options. */
  look: 'row' | 'list'
  options: readonly WizardOption[]
  /**
   * An answer that is not a text equals no option's value, so no button is checked.
   */
  value: Answer | undefined
  onChange: (value: string) => void
}

/** Radio buttons: one choice of several that are all in sight. */
export function OptionList({ look, options, value, onChange }: OptionListProps) {
  // Its id also becomes the name of the radio buttons: sharing a name makes them one group.
  const field = useFieldControl()
  return (
    <div role="radiogroup" className="tm-options" data-look={look} {...field}>
      {options.map(option => (
        <label key={option.value} className="tm-option">
          <input
            type="radio"
            name={field.id}
            checked={option.value === value}
            onChange={() => onChange(option.value)}
          />
          <span>{option.label}</span>
          {look === 'list' && option.source && <small>Source: {option.source}</small>}
          {look === 'list' && option.description && <small>{option.description}</small>}
        </label>
      ))}
    </div>
  )
}
