/*
 * Lays out the editor for inspiration icons: family and tier, glyph, placement, and the colours of
 * backing and glyph. It keeps no state of its own. The icon comes in from the page, each control
 * shows one part of it, and changes go back through `change`, wrapped by `useIconChanges`. The new
 * icon then arrives as a prop and updates the controls and the layout together.
 */
import type { InspirationIcon } from '#ui/icons/documents/iconDocument.ts'
import { IconFillEditor } from './controls/IconFillEditor.tsx'
import { GlowSwitch, OffsetSlider, OutlineSelect, SizeSlider } from './controls/placementControls.tsx'
import { SymbolPicker } from './controls/SymbolPicker.tsx'
import { FamilyPicker, TierPicker } from './familyPickers.tsx'
import { IconComposerLayout, type IconComposerProps } from './IconComposerLayout.tsx'
import { randomizeInspirationIcon } from './inspirationIconChanges.ts'
import { useIconChanges } from './useIconChanges.ts'

/**
 * `icon` must be treated as read-only. The page compares icons by reference to find unsaved
 * changes, so altering it in place would go unnoticed.
 */
export function InspirationComposer({ icon, change, manifest, onSaved }: IconComposerProps<InspirationIcon>) {
  // `set` and `setColor` take a field or layer name and return the handler for it. `changeLook`
  // takes a function from the present icon to the next one, which suits the random look and the
  // choice of a family. Several controls below are memoized and only skip a render if these
  // handlers keep their identity.
  const { set, setColor, changeLook } = useIconChanges(change)
  return (
    <IconComposerLayout
      icon={icon}
      manifest={manifest}
      onSaved={onSaved}
      onRename={set('name')}
      onSurprise={() => changeLook(randomizeInspirationIcon)}
      intro={
        <p>
          Build canonical inspiration icons — a colored squircle backing (no targeting ring), a bright glyph, and a tier
          brightness ramp. Exports suggest the real <code>Inspiration_*_Lvl_*.tga</code> naming.
        </p>
      }
      namePlaceholder="Leave blank for the canonical family name"
      nameNote={
        <>
          A blank name exports as the family's real icon name (such as <code>Inspiration_Health_Lvl_1.png</code>); a
          custom name becomes <code>{'Inspiration_<Name>_Lvl_<n>'}</code>.
        </>
      }
      colors={
        <>
          <IconFillEditor label="Backing" fill={icon.colors.backing} onChange={setColor('backing')} />
          <IconFillEditor label="Glyph" fill={icon.colors.symbol} onChange={setColor('symbol')} />
          <p className="text-sm text-muted">
            Canonical inspirations are simple: a colored rounded square and a bright glyph, no power-icon ring. Family
            colors follow the real icons (Respite green, Enrage red, Insight yellow, Catch a Breath blue — per the
            Inspirations_*.powers VisualFX data).
          </p>
        </>
      }
    >
      <h2>Canonical Family</h2>
      <FamilyPicker family={icon.family} tier={icon.tier} change={changeLook} />
      <h2>Tier</h2>
      <TierPicker familyId={icon.family} tier={icon.tier} onChange={set('tier')} />
      <p className="text-sm text-muted">
        Tier drives the canonical brightness ramp and the <code>Lvl_1–4</code> export suffix. Level Shift is Lvl 4-only
        in the real data; specials are untiered.
      </p>
      <h2>Glyph Symbol</h2>
      <SymbolPicker value={icon.symbolId} height={220} onChange={set('symbolId')} />
      <SizeSlider label="Symbol size" value={icon.symbolSize} onChange={set('symbolSize')} />
      <OffsetSlider name="Symbol vertical offset" value={icon.offsetY} onChange={set('offsetY')} />
      <OutlineSelect value={icon.outline} onChange={set('outline')} />
      <GlowSwitch name="Drop glow" checked={icon.glow} onChange={set('glow')} />
    </IconComposerLayout>
  )
}
