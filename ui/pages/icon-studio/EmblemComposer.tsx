/*
 * Edits an emblem icon with controls that `IconComposerLayout` arranges. No icon state is kept
 * here: the controls show the `icon` they are given and report new values through handlers that
 * `useIconChanges` makes from `change`. The colour editors go to the layout as a prop, and the
 * controls for shape, foreground and placement as its children.
 */
import type { EmblemIcon } from '#ui/icons/documents/iconDocument.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { IconFillEditor } from './controls/IconFillEditor.tsx'
import { LetterPicker } from './controls/LetterPicker.tsx'
import { GlowSwitch, OffsetSlider, OutlineSelect, SizeSlider } from './controls/placementControls.tsx'
import { ShapePicker } from './controls/ShapePicker.tsx'
import { SymbolPicker } from './controls/SymbolPicker.tsx'
import { IconComposerLayout, type IconComposerProps } from './IconComposerLayout.tsx'
import { randomizeEmblemIcon } from './randomizeEmblemIcon.ts'
import { useIconChanges } from './useIconChanges.ts'

/**
 * `as const` keeps the values typed as these two literals instead of as any string. A third kind
 * of foreground would also need its own branch below, where everything but "letter" gets the
 * symbol picker.
 */
const FOREGROUNDS = [
  { value: 'symbol', label: 'Symbol' },
  { value: 'letter', label: 'Monogram Letter' },
] as const

/** For emblems, coins, tokens, badges and logos, which differ in shape and colours only. */
export function EmblemComposer({ icon, change, manifest, onSaved }: IconComposerProps<EmblemIcon>) {
  // `set` and `setColor` take the name of a field and return its handler, which goes straight to a
  // control's `onChange`. `changeLook` is given a function instead, here `randomizeEmblemIcon`.
  const { set, setColor, changeLook } = useIconChanges(change)
  // Only the wording differs between the two kinds. Letters and symbols share `colors.symbol` and
  // `symbolSize`, so the colour editor and the size slider work on the same fields for both.
  const foreground = icon.foreground === 'letter' ? 'Letter' : 'Symbol'
  return (
    <IconComposerLayout
      icon={icon}
      manifest={manifest}
      onSaved={onSaved}
      onRename={set('name')}
      onSurprise={() => changeLook(randomizeEmblemIcon)}
      intro={
        <p>
          Build emblems, coins, currency tokens, badges, and logos — pick a shape, drop a symbol or letter on it, and
          tint.
        </p>
      }
      namePlaceholder="e.g. Warden"
      colors={
        <>
          <IconFillEditor label="Background Shape" fill={icon.colors.shape} onChange={setColor('shape')} />
          <IconFillEditor label={foreground} fill={icon.colors.symbol} onChange={setColor('symbol')} />
          <p className="text-sm text-muted">
            Emblems, coins, tokens, badges, and logos use bold symbols on dark shapes — no targeting ring. Flat fills
            give a crisp modern look; shaded tints preserve baked 3D depth. Try the Coin shape with the Gold preset for
            currency art.
          </p>
        </>
      }
    >
      <h2>Background Shape</h2>
      <ShapePicker value={icon.shape} manifest={manifest} onChange={set('shape')} />
      <div className="tm-icon-choice">
        <h2>Foreground</h2>
        <Select
          aria-label="Foreground type"
          value={icon.foreground}
          options={FOREGROUNDS}
          onChange={set('foreground')}
        />
      </div>
      {icon.foreground === 'letter' ? (
        <LetterPicker value={icon.letter} onChange={set('letter')} />
      ) : (
        <SymbolPicker value={icon.symbolId} height={220} onChange={set('symbolId')} />
      )}
      <SizeSlider
        label={`${foreground} size`}
        name="Foreground size"
        value={icon.symbolSize}
        onChange={set('symbolSize')}
      />
      <OffsetSlider name="Foreground vertical offset" value={icon.offsetY} onChange={set('offsetY')} />
      <OutlineSelect value={icon.outline} onChange={set('outline')} />
      <GlowSwitch name="Drop glow" checked={icon.glow} onChange={set('glow')} />
    </IconComposerLayout>
  )
}
