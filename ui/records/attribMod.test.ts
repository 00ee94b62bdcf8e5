/*
 * Checks that edits to a copied modifier don't reach its template.
 */
import { expect, test } from 'vitest'
import { copyAttribMod } from './attribMod.ts'
import { ATTRIB_MOD_TEMPLATES } from './attribModTemplates.ts'

test('a copy of a starter modifier changes without it', () => {
  for (const { block } of ATTRIB_MOD_TEMPLATES) {
    const before = JSON.stringify(block)
    const copy = copyAttribMod(block)
    expect(copy).toEqual(block)
    copy.fields.Chance = 0.5
    // A shallow copy of `extras` would share `unknownFields`, and this write would change the
    // template.
    copy.extras.unknownFields.Own = true
    expect(JSON.stringify(block)).toBe(before)
  }
})
