/*
 * Shows the template's targeting rings as tiles, with an added tile for no ring in front. Each
 * ring is previewed on the template background, and its description appears as a tooltip, or its
 * name if it has none.
 */
import { Ban } from 'lucide-react'
import { memo } from 'react'
import { RING_DESCRIPTIONS } from '#ui/icons/template/ringDescriptions.ts'
import type { IconTemplateManifest } from '#ui/icons/template/templateManifest.ts'
import { LayerStackPreview } from './LayerStackPreview.tsx'
import { PickerTile } from './PickerTile.tsx'

interface RingPickerProps {
  manifest: IconTemplateManifest
  /**
   * The id of a ring in the manifest, or "none" for the added tile. No ring is thus an ordinary id
   * here, unlike in the glyph picker, which uses null.
   */
  value: string
  onChange: (ringId: string) => void
}

/** Picks the ring, which shows whom the power reaches. */
export const RingPicker = memo(function RingPicker({ manifest, value, onChange }: RingPickerProps) {
  const { background, rings } = manifest
  return (
    <div className="tm-icon-tiles" data-columns="3">
      {[{ id: 'none', name: 'None', url: '' }, ...rings].map(({ id, name, url }) => (
        <PickerTile
          key={id}
          selected={id === value}
          label={name}
          explanation={RING_DESCRIPTIONS.get(id) ?? name}
          onClick={() => onChange(id)}
        >
          <span className="tm-icon-marked">
            <LayerStackPreview paths={[background.url, url]} />
            {!url && <Ban aria-hidden />}
          </span>
        </PickerTile>
      ))}
    </div>
  )
})
