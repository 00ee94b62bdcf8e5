/*
 * Checks how the type, extension and preview support of an asset are derived. The type is judged
 * by the whole path, the extension by the file name alone.
 */
import { expect, test } from 'vitest'
import { extensionOf } from '#ui/records/extensionOf.ts'
import { classifyAssetType, previewSupportFor } from './assetTypes.ts'

// Rows without any dot fall back to the folder names: 'Fxdata/smoke' is fx because its lower-case
// form contains 'fx', while 'scripts/readme' contains none of them.
test.each([
  ['Textures/Hero.TGA', 'texture', '.tga'],
  ['effects/smoke.fx', 'fx', '.fx'],
  ['lighting.cg', 'shader', '.cg'],
  ['sounds/ui/click.OGG', 'audio', '.ogg'],
  ['a.b.DDS', 'texture', '.dds'],
  ['object_library/trees', 'geo', ''],
  ['Fxdata/smoke', 'fx', ''],
  ['scripts/readme', 'unknown', ''],
  ['texture_library/a.zip', 'unknown', '.zip'],
  // The last dot of the whole path counts, even if it is in the name of a folder.
  ['texture_library.old/hero', 'unknown', ''],
])('%s is of the kind %s', (path, type, extension) => {
  expect(classifyAssetType(path)).toBe(type)
  // Cuts the folders off first: 'texture_library.old/hero' becomes 'hero', which has no extension
  // although the path has a dot.
  expect(extensionOf(path.slice(path.lastIndexOf('/') + 1))).toBe(extension)
})

test('only what is unknown has no preview of its own', () => {
  expect(previewSupportFor('geo')).toEqual({ previewSupportStatus: 'previewable', previewSupported: true })
  expect(previewSupportFor('unknown')).toEqual({ previewSupportStatus: 'hex-only', previewSupported: false })
})
