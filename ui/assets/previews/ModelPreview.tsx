import { Box, Grid3x3, LocateFixed } from 'lucide-react'
import { lazy, Suspense } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import type { GeoParseResult } from '../models/parseGeo.ts'

/** Loaded when the first model is shown, because the 3D library is large. */
const GeoViewport = lazy(async () => ({ default: (await import('../models/GeoViewport.tsx')).GeoViewport }))

/** How models are drawn. Selecting another model doesn't change it. */
export interface ModelSwitches {
  wireframe: boolean
  showBounds: boolean
  /** One more for each press of "Reset Camera". */
  resetSignal: number
}

export const SWITCHED_OFF: ModelSwitches = { wireframe: false, showBounds: false, resetSignal: 0 }

export interface ModelPreviewProps {
  /** The models of the selected file, once they are read. */
  previewData: GeoParseResult | undefined
  switches: ModelSwitches
  onSwitch: (switches: ModelSwitches) => void
}

export function ModelPreview({ previewData, switches, onSwitch }: ModelPreviewProps) {
  const { wireframe, showBounds, resetSignal } = switches
  return (
    <div className="tm-viewport">
      <Suspense fallback={<div />}>
        <GeoViewport previewData={previewData} {...switches} />
      </Suspense>
      <div className="tm-row">
        <Button size="small" aria-pressed={wireframe} onClick={() => onSwitch({ ...switches, wireframe: !wireframe })}>
          <Grid3x3 />
          Wireframe
        </Button>
        <Button
          size="small"
          aria-pressed={showBounds}
          onClick={() => onSwitch({ ...switches, showBounds: !showBounds })}
        >
          <Box />
          Bounds
        </Button>
        <Button size="small" onClick={() => onSwitch({ ...switches, resetSignal: resetSignal + 1 })}>
          <LocateFixed />
          Reset Camera
        </Button>
      </div>
    </div>
  )
}
