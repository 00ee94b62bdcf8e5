import { Checkbox } from '#ui/kit/form/Checkbox.tsx'

interface CheckboxListProps {
  label: string
  options: readonly (readonly [value: string, label: string])[]
  /** The chosen words. Words that are no option are kept. */
  value: readonly string[]
  onChange: (value: string[]) => void
}

/** Checkboxes for a field that holds some words of a short list. */
export const CheckboxList = ({ label, options, value, onChange }: CheckboxListProps) => (
  <fieldset className="col-span-full grid gap-1.5">
    <legend className="mb-1.5 text-sm font-medium">{label}</legend>
    <div className="grid grid-cols-[repeat(auto-fill,minmax(8.5rem,1fr))] gap-x-4 gap-y-1.5">
      {options.map(([word, text]) => (
        <Checkbox
          key={word}
          label={text}
          checked={value.includes(word)}
          onChange={isTicked => onChange(isTicked ? [...value, word] : value.filter(other => other !== word))}
        />
      ))}
    </div>
  </fieldset>
)
