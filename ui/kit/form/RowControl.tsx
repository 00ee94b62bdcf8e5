/*
 * Chooses the control for a form row and translates between the loosely typed value in the record
 * and the type that the control takes. Values are converted on the way in; what the user enters
 * goes to `onChange`, in some cases converted back to the form in which the record stores it. No
 * state is kept here.
 */
import { splitCommaList } from '#ui/defs/text/defText.ts'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { FieldContext } from './fieldControl.ts'
import type { AnyFieldRow } from './fieldRows.ts'
import { Input } from './Input.tsx'
import { NumberInput } from './NumberInput.tsx'
import { PickInput } from './PickInput.tsx'
import { Select, type SelectOption } from './Select.tsx'
import { Switch } from './Switch.tsx'
import { Textarea } from './Textarea.tsx'
import { TokensInput } from './TokensInput.tsx'

interface RowControlProps {
  row: AnyFieldRow
  label: string
  value: unknown
  options: readonly SelectOption<string>[]
  placeholder: string | undefined
  onChange: (value: unknown) => void
  /** Whether it is shown in a table, where the column's heading names the field. */
  isCell?: boolean | undefined
}

/**
 * Empties the context that carries the field's attributes, for controls that aren't the field
 * itself.
 */
const NO_FIELD = {}

/**
 * Accepts both stored forms of a list, an array or a text with commas. The `tokens` case writes
 * back the form it found: adding `c` to the text `a, b` stores `a, b, c`, while an array stays an
 * array.
 */
const tokensOf = (value: unknown): string[] => (Array.isArray(value) ? value.map(textOf) : splitCommaList(value))

/** The control of a form row. */
export function RowControl({ row, label, value, options, placeholder, onChange, isCell }: RowControlProps) {
  // In a table no label surrounds the control, so it carries its name itself.
  const cell = isCell ? { 'aria-label': label } : {}
  switch (row.control) {
    case 'text': {
      // The picker shares `onChange` with the box, so a picked value replaces the whole text.
      const input = <Input value={textOf(value)} placeholder={placeholder} onChange={onChange} {...cell} />
      if (!row.picker) return input
      return (
        <div className="flex flex-wrap gap-2 *:first:flex-1 *:first:basis-60">
          {input}
          {/* The field's label belongs to the text box, not to the picker beside it. */}
          <FieldContext value={NO_FIELD}>
            <row.picker onPick={onChange} />
          </FieldContext>
        </div>
      )
    }
    case 'lines':
      return <Textarea value={textOf(value)} placeholder={placeholder} onChange={onChange} {...cell} />
    // With `emptyAs` null, a value that is no number is read as null instead of 0, which keeps
    // "not set" apart from zero.
    case 'number':
      return (
        <NumberInput
          value={row.emptyAs === null ? toNumberOr(value, null) : toNumberOr(value, 0)}
          whole={row.whole}
          emptyAs={row.emptyAs}
          placeholder={placeholder}
          onChange={onChange}
          {...(row.step && { step: row.step })}
          {...cell}
        />
      )
    // The option named by `none` stands for no value: if `none` is `default`, choosing `default`
    // stores an empty text.
    case 'choice':
      return (
        <Select
          value={textOf(value)}
          options={options}
          placeholder={placeholder}
          onChange={chosen => onChange(chosen === row.none ? '' : chosen)}
          {...cell}
        />
      )
    // Without `onPick`, typed letters and chosen options both go to `onChange`, so the record also
    // holds text that matches no option.
    case 'pick':
      return (
        <PickInput value={textOf(value)} options={options} placeholder={placeholder} onChange={onChange} {...cell} />
      )
    // Only a real `true` shows as on; the text `true` or the number 1 shows as off.
    case 'switch':
      return <Switch checked={value === true} onChange={onChange} {...cell} />
    case 'tokens':
      return (
        <TokensInput
          value={tokensOf(value)}
          options={options}
          most={row.most}
          takesAny={row.takesAny}
          placeholder={placeholder}
          onChange={tokens => onChange(Array.isArray(value) ? tokens : tokens.join(', '))}
        />
      )
  }
}
