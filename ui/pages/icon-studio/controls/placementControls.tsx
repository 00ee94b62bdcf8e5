/*
 * Provides the size, offset, outline and glow controls that the icon editors share, so that their
 * ranges and wording agree. None of them keeps a value; the caller passes it in and gets changes
 * back.
 */
import { Select } from '#ui/kit/form/Select.tsx'
import { Slider } from '#ui/kit/form/Slider.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'

interface NumberControlProps {
  value: number
  onChange: (value: number) => void
}

/**
 * The size is a percentage from 60 to 100.
 */
export const SizeSlider = (props: NumberControlProps & { label: string; name?: string }) => (
  <Slider min={60} max={100} shown={`${props.value}%`} {...props} />
)

/**
 * The offset goes from -2 to 2 and is shown in pixels.
 */
export const OffsetSlider = (props: NumberControlProps & { name: string }) => (
  <Slider label="Vertical offset" min={-2} max={2} shown={`${props.value}px`} {...props} />
)

const OUTLINES = [
  { value: '0', label: 'None' },
  { value: '1', label: '1 px' },
  { value: '2', label: '2 px' },
]

/**
 * The select works with text and the icon with numbers, so a width of 2 goes in as "2" and comes
 * back as 2.
 */
export const OutlineSelect = ({ value, onChange }: NumberControlProps) => (
  <label className="tm-icon-choice">
    <span>Dark outline</span>
    <Select
      aria-label="Outline width"
      value={String(value)}
      options={OUTLINES}
      onChange={width => onChange(Number(width))}
    />
  </label>
)

interface GlowSwitchProps {
  name: string
  checked: boolean
  onChange: (checked: boolean) => void
}

export const GlowSwitch = ({ name, ...rest }: GlowSwitchProps) => (
  <label className="tm-icon-choice">
    <span>Subtle drop glow</span>
    <Switch aria-label={name} {...rest} />
  </label>
)
