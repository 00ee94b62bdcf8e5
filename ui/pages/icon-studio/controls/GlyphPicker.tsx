/*
 * Shows the template's glyphs as searchable tiles, grouped by power type and then by category. The
 * manifest is filtered again on each render, and each tile previews its glyph on the template
 * background. The chosen glyph is known by its URL, and null stands for no glyph.
 */
import { memo, useState } from 'react'
import type { IconTemplateManifest, TemplateGlyph } from '#ui/icons/template/templateManifest.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { useArrowKeys } from '#ui/kit/useArrowKeys.ts'
import { LayerStackPreview } from './LayerStackPreview.tsx'
import { PickerTile } from './PickerTile.tsx'

interface GlyphPickerProps {
  manifest: IconTemplateManifest
  /** The URL of the chosen glyph's picture. */
  value: string | null
  onChange: (url: string | null) => void
}

/** Picks the glyph, which shows what the power does. */
export const GlyphPicker = memo(function GlyphPicker({ manifest, value, onChange }: GlyphPickerProps) {
  // The search text lives only here, so it is gone once the picker is unmounted, such as when the
  // power editor switches to a custom symbol.
  const [search, setSearch] = useState('')
  const arrowKeys = useArrowKeys<HTMLDivElement>()
  // Trimmed and in lower case, to match regardless of case and stray spaces. With nothing typed,
  // `has` is true for every text and the full list appears.
  const query = search.trim().toLowerCase()
  const has = (text: string) => text.toLowerCase().includes(query)
  // If the type's own name matches, all its glyphs stay; otherwise only glyphs whose names match
  // do. Searching "fire" thus keeps everything in a type called "Fire", but in one called "Ice"
  // only glyphs with "fire" in their names. Types left with no glyphs are dropped, so no bare
  // headings appear.
  const types = manifest.powerTypes
    .map(({ id, name, subgroups }) => ({
      id,
      name,
      glyphs: has(name) ? subgroups : subgroups.filter(g => has(g.name)),
    }))
    .filter(({ glyphs }) => glyphs.length > 0)

  return (
    <div className="grid gap-2">
      <div className="flex gap-2">
        <Input
          type="search"
          aria-label="Search glyphs"
          placeholder="Search glyphs…"
          value={search}
          onChange={setSearch}
        />
        <Button aria-pressed={value === null} onClick={() => onChange(null)}>
          No glyph
        </Button>
      </div>
      <div className="tm-icon-list" style={{ height: 300 }} {...arrowKeys}>
        {types.length === 0 && <p className="text-muted">No glyphs match “{search}”.</p>}
        {types.map(({ id, name, glyphs }) => (
          <section key={id} aria-label={name}>
            <h3>{name}</h3>
            {[...new Set(glyphs.map(glyph => glyph.category))].map(category => (
              <GlyphGroup key={category ?? ''} title={category}>
                {glyphs
                  .filter(glyph => glyph.category === category)
                  .map(glyph => (
                    <PickerTile
                      key={glyph.id}
                      selected={glyph.url === value}
                      label={shortNameOf(glyph)}
                      title={glyph.name}
                      onClick={() => onChange(glyph.url)}
                    >
                      <LayerStackPreview paths={[manifest.background.url, glyph.url]} size={36} />
                    </PickerTile>
                  ))}
              </GlyphGroup>
            ))}
          </section>
        ))}
      </div>
    </div>
  )
})

/**
 * Glyphs without a category form a group of their own, with an undefined title and so no heading.
 */
const GlyphGroup = ({ title, children }: { title: string | undefined; children: React.ReactNode }) => (
  <>
    {title && <h4>{title}</h4>}
    <div className="tm-icon-tiles" data-columns="4">
      {children}
    </div>
  </>
)

/**
 * Takes the part after the last slash, so "Damage/ Fire" becomes "Fire". Without a slash
 * `lastIndexOf` gives -1, the slice starts at 0 and the whole name stays. The tile's title still
 * has the full name.
 */
const shortNameOf = ({ name }: TemplateGlyph) => name.slice(name.lastIndexOf('/') + 1).trim()
