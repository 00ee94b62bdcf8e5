import type { ComponentProps } from 'react'
import { classes } from '../classes.ts'
import { useFieldControl } from './fieldControl.ts'

interface LabelledOption<V extends string> {
  value: V
  label: string
  disabled?: boolean
}

/** An option: a value that is its own label, or a value with another label. */
export type SelectOption<V extends string> = V | LabelledOption<V>

type SelectProps<V extends string> = Omit<ComponentProps<'select'>, 'value' | 'onChange' | 'children'> & {
  /** An empty value shows the placeholder; a value that is not among the options is shown as it is. */
  value: V | '' | undefined
  options: readonly SelectOption<V>[]
  onChange: (value: V) => void
  placeholder?: string
}

export const labelledOptions = <V extends string>(options: readonly SelectOption<V>[]): readonly LabelledOption<V>[] =>
  options.map(option => (typeof option === 'object' ? option : { value: option, label: option }))

export function Select<V extends string>({
  value,
  options,
  onChange,
  placeholder,
  className,
  ...rest
}: SelectProps<V>) {
  const choices = labelledOptions(options)
  const known = choices.some(choice => choice.value === value)

  return (
    <select
      className={classes('tm-input', className)}
      value={value ?? ''}
      onChange={event => {
        const choice = choices.find(({ value }) => value === event.target.value)
        if (choice) onChange(choice.value)
      }}
      {...useFieldControl()}
      {...rest}
    >
      {!known && (
        <option value={value ?? ''} disabled hidden>
          {value || placeholder}
        </option>
      )}
      {choices.map(({ value, label, disabled }) => (
        <option key={value} value={value} disabled={disabled}>
          {label}
        </option>
      ))}
    </select>
  )
}
