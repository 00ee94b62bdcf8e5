/*
 * Shows the emblem shapes as tiles and reports the id of the clicked one. The sphere is the
 * template's background picture and has to be loaded, while the other shapes are drawn directly by
 * code.
 */
import { memo, useMemo } from 'react'
import { EMBLEM_SHAPES, renderEmblemShape } from '#ui/icons/drawing/emblemShapes.ts'
import type { IconTemplateManifest } from '#ui/icons/template/templateManifest.ts'
import { IconCanvas } from './IconCanvas.tsx'
import { LayerStackPreview } from './LayerStackPreview.tsx'
import { PickerTile } from './PickerTile.tsx'

interface ShapePickerProps {
  value: string
  manifest: IconTemplateManifest
  onChange: (shapeId: string) => void
}

export const ShapePicker = memo(function ShapePicker({ value, manifest, onChange }: ShapePickerProps) {
  return (
    <div className="tm-icon-tiles" data-columns="3">
      {EMBLEM_SHAPES.map(({ id, name }) => (
        <PickerTile key={id} selected={id === value} label={name} onClick={() => onChange(id)}>
          {id === 'sphere' ? (
            <LayerStackPreview paths={[manifest.background.url]} />
          ) : (
            <EmblemShapeThumbnail shapeId={id} />
          )}
        </PickerTile>
      ))}
    </div>
  )
})

function EmblemShapeThumbnail({ shapeId }: { shapeId: string }) {
  // Drawn at 40 pixels, the default size of the sphere's preview beside it. The memo keeps the
  // canvas while the shape is the same, so choosing another tile doesn't draw all the shapes
  // again.
  const picture = useMemo(() => renderEmblemShape(shapeId, 40), [shapeId])
  return <IconCanvas picture={picture} size={40} />
}
