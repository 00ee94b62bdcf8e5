/*
 * Tests the writing and the reading of effect files. Some cases look at the text or the file names
 * that come out for given records, one reads a hand-written text, and one sends written text back
 * through the reader to show that no value can start a line that would be read as another field.
 */
import { expect, test } from 'vitest'
import { newAnimation } from '#ui/records/animations/animation.ts'
import { newAnimationFields } from '#ui/records/animations/animationFields.ts'
import { buildAnimationExports, writePfx } from './animationFiles.ts'
import { readPfxFields } from './readPfxFields.ts'

test('nothing is written of fields that are not set, and of those that nobody knows', () => {
  // NaN stands for a number that isn't set, and the writer has no row for
  // `TimeBeforeMissileSpawns`, so only the two headings remain.
  const fields = { ...newAnimationFields(), FramesBeforeHit: Number.NaN, TimeBeforeMissileSpawns: 3 }
  expect(writePfx(fields)).toBe(
    `// -------------------------  ANIMATION RELATED FIELDS --------------------------------//

// -------------------------  FX RELATED FIELDS  --------------------------------------//
`,
  )
})

test('no value adds a line of its own', () => {
  const fields = { ...newAnimationFields(), HitBits: ['A\nAttackBits B'], HitFX: 'a.fx"\r\n\tAttackFX "b.fx' }
  expect(Object.keys(readPfxFields(writePfx(fields, 'Fire\nAttackFX "c.fx"')))).toEqual(['HitBits', 'HitFX'])
})

test.each([
  [{ displayName: 'Fire Blast!' }, ['Fire_Blast_.pfx']],
  [{ name: 'My-Anim_2', displayName: 'Fire' }, ['My-Anim_2.pfx']],
  [{}, ['animation.pfx']],
  [{ name: 'Old', fields: undefined, timing: 'linear' }, []],
])('the file of %j is %j', (names, files) => {
  expect(buildAnimationExports({ ...newAnimation(), ...names }).map(({ filename }) => filename)).toEqual(files)
})

test('a text is read in its own order, the first of two lines counts, and strange keys stay', () => {
  // `hitfx` takes the spelling of the known field. The 3 stays a text, because only known number
  // fields are converted.
  const text =
    '\thitfx "A B\\c.fx"\n\tHitFX x\n// AttackFX y\n\tAttackFrames 22.5\n\tTimeBeforeMissileSpawns 3\n\tBlockBits A, B C,'
  expect(Object.entries(readPfxFields(text))).toEqual([
    ['HitFX', 'A B\\c.fx'],
    ['AttackFrames', 22.5],
    ['TimeBeforeMissileSpawns', '3'],
    ['BlockBits', ['A', 'B C']],
  ])
})
