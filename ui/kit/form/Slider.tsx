interface SliderProps {
  label: string
  /** What screen readers say, where the label alone does not tell which one it is. */
  name?: string
  value: number
  min: number
  max: number
  step?: number
  /** The value as it is shown: "80%". */
  shown: string
  onChange: (value: number) => void
}

/** A number that one sets by eye. */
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
