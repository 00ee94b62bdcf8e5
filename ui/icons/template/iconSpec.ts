import type { EmblemIcon, IconDocument, InspirationIcon, PowerIcon } from '../documents/iconDocument.ts'
import { type CategorizedSymbol, findSymbol } from '../symbols/symbolCatalog.ts'
import { findRing, type IconTemplateManifest } from './templateManifest.ts'

interface Resolved {
  backgroundUrl: string | null
  symbol: CategorizedSymbol | null
}

export type PowerSpec = PowerIcon & Resolved & { ringUrl: string | null }
export type EmblemSpec = EmblemIcon & Resolved
export type InspirationSpec = InspirationIcon & Resolved

/** An icon with the pictures and the symbol that its ids stand for, ready to be drawn. */
export type IconSpec = PowerSpec | EmblemSpec | InspirationSpec

/** Looks up the pictures and the symbol of an icon. What doesn't exist is null, and is not drawn. */
export function resolveIconLayers(icon: IconDocument, manifest: IconTemplateManifest | null): IconSpec {
  const found = { backgroundUrl: manifest?.background.url ?? null, symbol: findSymbol(icon.symbolId) }
  if (icon.mode !== 'power') return { ...icon, ...found }
  return { ...icon, ...found, ringUrl: findRing(manifest, icon.ring)?.url ?? null }
}

/** The template pictures that an icon needs. */
export function iconLayerUrls(icon: IconDocument, manifest: IconTemplateManifest | null): string[] {
  if (!manifest) return []
  const pictures = [manifest.background.url]
  if (icon.mode === 'power') {
    pictures.push(findRing(manifest, icon.ring)?.url ?? '', (icon.inner === 'glyph' && icon.glyphUrl) || '')
  }
  return pictures.filter(Boolean)
}
