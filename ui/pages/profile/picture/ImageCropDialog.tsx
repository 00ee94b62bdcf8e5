/*
 * Shows a dialog in which the user moves and zooms a picture behind a frame and then applies the
 * crop. It keeps no crop state of its own: the parent owns the crop, gets each change through
 * onChange and passes the new crop back in, which redraws the preview. The preview and the final
 * crop share one canvas through a ref.
 */
import { ZoomIn, ZoomOut } from 'lucide-react'
import { useRef } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { BANNER } from './cropGeometry.ts'
import { CropPreview } from './CropPreview.tsx'
import { type Crop, type CropView, cropPicture } from './drawCrop.ts'

interface ImageCropDialogProps {
  crop: Crop
  /**
   * Gets zoom and offset together, so a control that changes one must pass the other on as it is.
   */
  onChange: (view: CropView) => void
  /** Gets the cropped picture as a data URL. */
  onCropComplete: (image: string) => void
  onClose: () => void
}

/** Lets the user crop a picture before it is stored. */
export function ImageCropDialog({ crop, onChange, onCropComplete, onClose }: ImageCropDialogProps) {
  const { target, zoom, offset } = crop
  const preview = useRef<HTMLCanvasElement>(null)
  const apply = () => {
    // Does nothing while there is no canvas. The dialog doesn't call onClose here, so closing it
    // after a crop is up to the parent.
    if (preview.current) onCropComplete(cropPicture(preview.current, crop))
  }

  return (
    <Dialog
      open
      onClose={onClose}
      // The frame of a banner is 720 pixels wide.
      size={target === BANNER ? 'full' : 'wide'}
      title={`Adjust Image - ${target.kind}`}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button variant="primary" onClick={apply}>
            Apply & Upload
          </Button>
        </>
      }
    >
      <CropPreview ref={preview} crop={crop} onMove={moved => onChange({ zoom, offset: moved })} />
      <div className="flex items-center gap-3">
        <ZoomOut aria-hidden className="size-4 shrink-0 text-muted" />
        <input
          type="range"
          aria-label="Zoom"
          className="min-w-0 flex-1 accent-(--fill)"
          min={0.5}
          max={3}
          step={0.1}
          value={zoom}
          onChange={event => onChange({ zoom: event.target.valueAsNumber, offset })}
        />
        <ZoomIn aria-hidden className="size-4 shrink-0 text-muted" />
        <span className="w-24 text-sm">Zoom: {Math.round(zoom * 100)}%</span>
        <Button size="small" onClick={() => onChange({ zoom: 1, offset: { x: 0, y: 0 } })}>
          Reset
        </Button>
      </div>
    </Dialog>
  )
}
