/*
 * A range input that reports numbers instead of events and passes its filled share to the styles
 * as `--filled`.
 */
import type { ComponentProps } from 'react'
import { classes } from './classes.ts'
import { useFieldControl } from './fieldControl.ts'

type SliderProps = Omit<ComponentProps<'input'>, 'type' | 'value' | 'min' | 'max' | 'onChange'> & {
  value: number
  min: number
  max: number
  onChange: (value: number) => void
}

/**
 * `rest` is spread last, so a caller's props win over those from `useFieldControl`.
 */
export function Slider({ value, min, max, onChange, className, ...rest }: SliderProps) {
  // With min 20, max 40 and value 25 this gives 25; an empty range gives 0 instead of dividing by
  // zero.
  const filled = max > min ? ((value - min) / (max - min)) * 100 : 0
  return (
    <input
      type="range"
      className={classes('tm-slider', className)}
      style={{ '--filled': `${filled}%` }}
      value={value}
      min={min}
      max={max}
      onChange={event => onChange(event.target.valueAsNumber)}
      {...useFieldControl()}
      {...rest}
    />
  )
}
