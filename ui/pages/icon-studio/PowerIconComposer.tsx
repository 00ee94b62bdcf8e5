/*
 * Lays out the editor for power icons, made of a background sphere, a targeting ring and an inner
 * glyph or symbol. The page owns the icon; the controls here show its fields and send changes back
 * through `useIconChanges`. Templates, colour presets and the random look work on the icon as a
 * whole, while the other controls set one field or one layer's colour. `icon.inner` decides which
 * of the glyph and symbol controls are shown.
 */
import { type ColorPreset, ICON_COLOR_PRESETS } from '#ui/icons/documents/colorPresets.ts'
import type { PowerIcon } from '#ui/icons/documents/iconDocument.ts'
import { GAME_ICON_TEMPLATES } from '#ui/icons/template/gameIconTemplates.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { GlyphPicker } from './controls/GlyphPicker.tsx'
import { IconFillEditor } from './controls/IconFillEditor.tsx'
import { GlowSwitch, OffsetSlider, SizeSlider } from './controls/placementControls.tsx'
import { RingPicker } from './controls/RingPicker.tsx'
import { SymbolPicker } from './controls/SymbolPicker.tsx'
import { IconComposerLayout, type IconComposerProps } from './IconComposerLayout.tsx'
import { applyGameIconTemplate, presetColors, randomizePowerIcon } from './powerIconChanges.ts'
import { useIconChanges } from './useIconChanges.ts'

/**
 * The values are those of `icon.inner` and are compared literally below. `as const` keeps them as
 * literal types, so the select can only hand a valid source to `set('inner')`.
 */
const INNER_EFFECTS = [
  { value: 'glyph', label: 'Template Glyph' },
  { value: 'symbol', label: 'Custom Symbol' },
  { value: 'none', label: 'None' },
] as const

/**
 * Built once when the module loads, because the templates are a constant. The id is the value, and
 * `applyTemplate` uses it to find the template again.
 */
const TEMPLATE_OPTIONS = GAME_ICON_TEMPLATES.map(({ id, name, description }) => ({
  value: id,
  label: `${name} — ${description}`,
}))

/**
 * Switching the inner effect only hides controls here. Nothing in this component clears the glyph
 * or symbol fields, so their settings are still in the icon when the user switches back.
 */
export function PowerIconComposer({ icon, change, manifest, onSaved }: IconComposerProps<PowerIcon>) {
  // The random look can have no result, and the handler then returns the present icon with `??
  // now`. Returning the same object matters, since a copy would count as an unsaved change.
  const { set, setColor, changeLook } = useIconChanges(change)
  // Looks the template up by id and applies it to the newest icon, not to the one from the render
  // in which the select was drawn. The manifest goes along so that the template can be matched
  // with the available layers.
  const applyTemplate = (id: string) => {
    const template = GAME_ICON_TEMPLATES.find(known => known.id === id)
    changeLook(now => applyGameIconTemplate(now, template, manifest))
  }

  return (
    <IconComposerLayout
      icon={icon}
      manifest={manifest}
      onSaved={onSaved}
      onRename={set('name')}
      onSurprise={() => changeLook(now => randomizePowerIcon(now, manifest) ?? now)}
      intro={
        <label className="tm-icon-templates">
          <span>Game Templates</span>
          <Select
            aria-label="Game templates"
            placeholder="Start from a real game icon…"
            value=""
            options={TEMPLATE_OPTIONS}
            onChange={applyTemplate}
          />
        </label>
      }
      namePlaceholder="e.g. Fire Blast"
      colors={
        <>
          <ColorPresets onPick={preset => changeLook(now => ({ ...now, colors: presetColors(preset) }))} />
          <IconFillEditor label="Background Sphere" fill={icon.colors.background} onChange={setColor('background')} />
          <IconFillEditor label="Targeting Ring" fill={icon.colors.ring} onChange={setColor('ring')} />
          {icon.inner === 'glyph' && (
            <IconFillEditor label="Glyph" fill={icon.colors.glyph} onChange={setColor('glyph')} />
          )}
          {icon.inner === 'symbol' && (
            <IconFillEditor label="Custom Symbol" fill={icon.colors.symbol} onChange={setColor('symbol')} />
          )}
        </>
      }
    >
      <h2>Targeting Ring</h2>
      <RingPicker manifest={manifest} value={icon.ring} onChange={set('ring')} />
      <div className="tm-icon-choice">
        <h2>Inner Effect</h2>
        <Select aria-label="Inner effect source" value={icon.inner} options={INNER_EFFECTS} onChange={set('inner')} />
      </div>
      {icon.inner === 'glyph' && <GlyphPicker manifest={manifest} value={icon.glyphUrl} onChange={set('glyphUrl')} />}
      {icon.inner === 'symbol' && (
        <>
          <SymbolPicker value={icon.symbolId} height={250} onChange={set('symbolId')} />
          <SizeSlider label="Symbol size" value={icon.symbolSize} onChange={set('symbolSize')} />
          <OffsetSlider name="Symbol vertical offset" value={icon.offsetY} onChange={set('offsetY')} />
        </>
      )}
      {icon.inner === 'none' ? (
        <p className="text-muted">No inner glyph — the tinted sphere and ring are the whole icon.</p>
      ) : (
        <GlowSwitch name="Glyph glow" checked={icon.glow} onChange={set('glow')} />
      )}
    </IconComposerLayout>
  )
}

/**
 * Reports the whole preset and leaves its use to the caller, which turns it into layer colours and
 * replaces all of `colors`, so earlier tints of single layers are lost. A button's gradient runs
 * from colour A to colour B of the preset's background and says nothing about the colours of the
 * ring or the glyph.
 */
const ColorPresets = ({ onPick }: { onPick: (preset: ColorPreset) => void }) => (
  <section className="grid gap-2">
    <h2>Canonical Presets</h2>
    <div className="tm-icon-presets">
      {ICON_COLOR_PRESETS.map(preset => (
        <button
          key={preset.id}
          type="button"
          aria-label={`Apply ${preset.name} preset`}
          title={preset.name}
          style={{ background: `linear-gradient(135deg, ${preset.background.colorA}, ${preset.background.colorB})` }}
          onClick={() => onPick(preset)}
        />
      ))}
    </div>
  </section>
)
