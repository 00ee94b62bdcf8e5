/*
 * Loads the given template pictures, stacks them into one canvas and shows it. Until the result
 * for the present paths is there, a skeleton of the same size holds the place, so the tiles around
 * it don't move.
 */
import { ImageOff } from 'lucide-react'
import { useEffect, useState } from 'react'
import { stackTemplateLayers } from '#ui/icons/drawing/iconRenderers.ts'
import { preloadImages } from '#ui/icons/template/iconImageCache.ts'
import { Skeleton } from '#ui/kit/Skeleton.tsx'
import { IconCanvas } from './IconCanvas.tsx'

interface LayerStackPreviewProps {
  /** The pictures' URLs, starting with the bottom layer. */
  paths: readonly string[]
  size?: number
}

/** Draws pictures of the template on top of each other. */
export function LayerStackPreview({ paths, size = 40 }: LayerStackPreviewProps) {
  // Callers pass a new array on each render, so the effect depends on this text instead and only
  // runs again when a path changes. The paths are split out of it again and therefore must not
  // contain "|".
  const key = paths.join('|')
  const [loaded, setLoaded] = useState<{ key: string; picture: HTMLCanvasElement | undefined }>()

  useEffect(() => {
    // The cleanup turns this off when the paths change or the component goes away, so a slow older
    // load can't overwrite a newer one.
    let isCurrent = true
    void preloadImages(key.split('|')).then(images => {
      // One loaded image is enough to draw the stack. If none loaded, the picture stays undefined
      // and the failure box appears.
      if (isCurrent) setLoaded({ key, picture: images.some(Boolean) ? stackTemplateLayers(key.split('|')) : undefined })
    })
    return () => {
      isCurrent = false
    }
  }, [key])

  const box = { width: size, height: size }
  if (loaded?.key !== key) {
    return (
      <span style={box}>
        <Skeleton className="size-full" />
      </span>
    )
  }
  if (loaded.picture) return <IconCanvas picture={loaded.picture} size={size} />
  return (
    <span className="tm-night tm-icon-box" style={box} role="img" aria-label="Image failed to load">
      <ImageOff size={size / 2.5} />
    </span>
  )
}
