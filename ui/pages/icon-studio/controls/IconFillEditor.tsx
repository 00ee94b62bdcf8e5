/*
 * Edits the fill of one icon layer: its mode, one or two colours, gradient angle, intensity and
 * flatness. The fill belongs to the caller, and each control reports a complete new fill. The mode
 * decides which controls are enabled or visible.
 */
import { memo } from 'react'
import type { IconFill } from '#ui/icons/documents/iconFill.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { Slider } from '#ui/kit/form/Slider.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { ColorSwatchInput } from './ColorSwatchInput.tsx'

/**
 * `as const` keeps the literal types, so the select's value fits `fill.mode` without a cast.
 */
const MODES = [
  { value: 'none', label: 'Untinted' },
  { value: 'solid', label: 'Solid' },
  { value: 'gradient', label: 'Gradient' },
] as const

interface IconFillEditorProps {
  label: string
  /**
   * `intensity` is a factor that the slider keeps between 0.5 and 1.5 and shows as a percentage.
   * The rounding is needed because 1.15 * 100 gives 114.99999999999999, which should read 115%.
   */
  fill: IconFill
  onChange: (fill: IconFill) => void
}

/** Edits the colour of one layer. Changing the mode keeps the settings of the other modes. */
export const IconFillEditor = memo(function IconFillEditor({ label, fill, onChange }: IconFillEditorProps) {
  // Merges the changed fields into a copy, so the old fill stays intact and the fields that aren't
  // mentioned survive.
  const change = (fields: Partial<IconFill>) => onChange({ ...fill, ...fields })
  // An untinted layer has its colour and flat switch disabled but still visible. The intensity
  // slider disappears, as it also does for a flat fill.
  const isTinted = fill.mode !== 'none'
  const isGradient = fill.mode === 'gradient'
  return (
    <section aria-label={label} className="tm-icon-fill">
      <header>
        <h3>{label}</h3>
        <Select
          aria-label={`${label} color mode`}
          value={fill.mode}
          options={MODES}
          onChange={mode => change({ mode })}
        />
      </header>
      <ColorSwatchInput
        label={isGradient ? 'Color A (start)' : 'Color'}
        value={fill.colorA}
        disabled={!isTinted}
        onChange={colorA => change({ colorA })}
      />
      {isGradient && (
        <>
          <ColorSwatchInput label="Color B (end)" value={fill.colorB} onChange={colorB => change({ colorB })} />
          <Slider
            label="Angle"
            name="Gradient angle"
            value={fill.angle}
            min={0}
            max={360}
            step={5}
            shown={`${fill.angle}°`}
            onChange={angle => change({ angle })}
          />
        </>
      )}
      {isTinted && !fill.flat && (
        <Slider
          label="Color intensity"
          name={`${label} color intensity`}
          value={fill.intensity}
          min={0.5}
          max={1.5}
          step={0.05}
          shown={`${Math.round(fill.intensity * 100)}%`}
          onChange={intensity => change({ intensity })}
        />
      )}
      <label>
        <span>Flat (no shading)</span>
        <Switch
          aria-label={`${label} flat fill`}
          checked={fill.flat}
          disabled={!isTinted}
          onChange={flat => change({ flat })}
        />
      </label>
    </section>
  )
})
