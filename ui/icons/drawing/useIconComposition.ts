import { useEffect, useState } from 'react'
import type { IconDocument } from '../documents/iconDocument.ts'
import { preloadImages } from '../template/iconImageCache.ts'
import { iconLayerUrls, resolveIconLayers } from '../template/iconSpec.ts'
import type { IconTemplateManifest } from '../template/templateManifest.ts'
import { renderIcon } from './iconRenderers.ts'

/** Draws an icon after all its pictures have loaded, so that it can be saved or exported. */
export async function loadAndRenderIcon(icon: IconDocument, manifest: IconTemplateManifest | null) {
  await preloadImages(iconLayerUrls(icon, manifest))
  return renderIcon(resolveIconLayers(icon, manifest))
}

/** Draws an icon that is being edited: at once with the pictures that have loaded, and again when the rest is there. */
export function useIconComposition(icon: IconDocument, manifest: IconTemplateManifest) {
  const [, setArrivals] = useState(0)
  const layerKey = iconLayerUrls(icon, manifest).join('|')

  useEffect(() => {
    let isCurrent = true
    void preloadImages(layerKey.split('|')).then(() => {
      if (isCurrent) setArrivals(count => count + 1)
    })
    return () => {
      isCurrent = false
    }
  }, [layerKey])

  return {
    /** Null when it cannot be drawn. */
    picture: drawNow(icon, manifest),
    getComposed: () => loadAndRenderIcon(icon, manifest),
  }
}

function drawNow(icon: IconDocument, manifest: IconTemplateManifest) {
  try {
    return renderIcon(resolveIconLayers(icon, manifest))
  } catch (error) {
    console.error('The icon could not be drawn:', error)
    return null
  }
}
