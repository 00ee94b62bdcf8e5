import { useCallback, useEffect, useRef, useState } from 'react'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { buildGeoMeshGroup } from './buildGeoMeshGroup.ts'
import { type GeoScene, createGeoScene } from './createGeoScene.ts'
import type { GeoParseResult } from './parseGeo.ts'

interface GeoViewportProps {
  previewData: GeoParseResult | undefined
  wireframe: boolean
  showBounds: boolean
  /** The camera goes back to its start whenever this changes. */
  resetSignal: number
}

/** Draws models, which the user can turn with the mouse. Fills its container. */
export function GeoViewport({ previewData, wireframe, showBounds, resetSignal }: GeoViewportProps) {
  const [scene, setScene] = useState<GeoScene | 'impossible'>()
  const lastReset = useRef(resetSignal)

  const fill = useCallback((container: HTMLElement | null) => {
    if (!container) return undefined
    try {
      const created = createGeoScene(container)
      setScene(created)
      return () => created.dispose()
    } catch (error) {
      console.error('No scene could be drawn:', error)
      setScene('impossible')
      return undefined
    }
  }, [])

  useEffect(() => {
    if (scene === undefined || scene === 'impossible') return
    scene.show(previewData && buildGeoMeshGroup(previewData, wireframe, showBounds))
  }, [scene, previewData, wireframe, showBounds])

  useEffect(() => {
    // The counter is older than this viewport, so its first value does not mean that the button was pressed.
    if (lastReset.current === resetSignal) return
    lastReset.current = resetSignal
    if (scene !== undefined && scene !== 'impossible') scene.reset()
  }, [scene, resetSignal])

  return scene === 'impossible' ? (
    <FailedState
      title="Models can't be drawn on this machine."
      description="The window has no 3D graphics. Its other previews work without."
    />
  ) : (
    <div ref={fill} role="img" aria-label="The models in three dimensions" />
  )
}
