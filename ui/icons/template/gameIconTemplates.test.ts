/*
 * Holds the shipped manifest, ring descriptions, icon templates and inspiration families against
 * each other, because an id without a match would otherwise just leave a layer undrawn.
 */
import { expect, test } from 'vitest'
import { findColorPreset } from '../documents/colorPresets.ts'
import { ICON_INSPIRATION_FAMILIES } from '../documents/inspirationFamilies.ts'
import { findSymbol } from '../symbols/symbolCatalog.ts'
import { GAME_ICON_TEMPLATES } from './gameIconTemplates.ts'
import { RING_DESCRIPTIONS } from './ringDescriptions.ts'
import { findTemplateGlyph } from './templateManifest.ts'
import { readTestManifest } from './testManifest.ts'

test('everything that templates and families refer to exists', () => {
  const manifest = readTestManifest()
  const rings = ['none', ...manifest.rings.map(({ id }) => id)]
  // Order counts here: "none" comes first, then the ids in the manifest's order. A ring without a
  // description fails, and so does a description without a ring.
  expect(rings).toEqual([...RING_DESCRIPTIONS.keys()])
  for (const { glyphId, ring, preset } of GAME_ICON_TEMPLATES) {
    expect(findTemplateGlyph(manifest, glyphId), glyphId).not.toBeNull()
    expect(rings).toContain(ring)
    expect(findColorPreset(preset), preset).toBeDefined()
  }
  for (const { symbolId } of ICON_INSPIRATION_FAMILIES) expect(findSymbol(symbolId), symbolId).not.toBeNull()
})
