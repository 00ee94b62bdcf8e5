export const ICON_TEMPLATE_MANIFEST_PATH = 'icon-studio/template/manifest.json'

/** A grey picture of 32 by 32 pixels, which is tinted when an icon is drawn. */
export interface TemplatePicture {
  id: string
  name: string
  /** Relative to the page's folder. */
  url: string
}

export interface TemplateGlyph extends TemplatePicture {
  /** Groups the glyphs of a power type. */
  category?: string
}

/** The pictures that power icons are made of. */
export interface IconTemplateManifest {
  background: { url: string }
  rings: readonly TemplatePicture[]
  powerTypes: readonly { id: string; name: string; subgroups: readonly TemplateGlyph[] }[]
}

/** All glyphs, each with the id of its power type. */
export const listTemplateGlyphs = ({ powerTypes }: IconTemplateManifest) =>
  powerTypes.flatMap(({ id, subgroups }) => subgroups.map(glyph => ({ ...glyph, groupId: id })))

export const findTemplateGlyph = (manifest: IconTemplateManifest | null, glyphId: string | null) =>
  (manifest && listTemplateGlyphs(manifest).find(({ id }) => id === glyphId)) ?? null

export const findRing = (manifest: IconTemplateManifest | null, ringId: string | null) =>
  manifest?.rings.find(({ id }) => id === ringId) ?? null
