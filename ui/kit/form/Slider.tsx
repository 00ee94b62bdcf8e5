interface SliderProps {
  label: string
  /** The name for screen readers, where the label alone does not tell which slider it is. */
  name?: string
  value: number
  min: number
  max: number
  step?: number
  /** The value as it is shown: "80%". */
  shown: string
  onChange: (value: number) => void
}

/** A slider for numbers that users set by eye. */
export const Slider = ({ label, name = label, shown, onChange, ...rest }: SliderProps) => (
  <label className="tm-slider">
    <span>{label}</span>
    <output>{shown}</output>
    <input
      type="range"
      aria-label={name}
      aria-valuetext={shown}
      onChange={event => onChange(event.target.valueAsNumber)}
      {...rest}
    />
  </label>
)
