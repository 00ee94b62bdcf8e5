/*
 * Checks how a new animation is built from the user's answers, how a stored one is made ready for
 * the form, and how a template is applied to an animation that exists. The tests share a catalog
 * with a single template and the loaded starter examples, both set up once before they run.
 */
import { beforeAll, expect, test } from 'vitest'
import { readPfxFields } from '#ui/defs/animations/readPfxFields.ts'
import { newAnimation } from '#ui/records/animations/animation.ts'
import { newAnimationFields } from '#ui/records/animations/animationFields.ts'
import { openAnimationCatalog, type PfxTemplate } from '#ui/reference/animations/animationCatalog.ts'
import { listStarterExamples, loadStarterExamples } from '#ui/reference/library/starterExamples.ts'
import { type AnimationRequest, buildAnimationSeed, createAnimationRecord } from './animationSeed.ts'
import { applyPfxTemplate } from './applyPfxTemplate.ts'

/**
 * Sets few fields, so the tests can tell apart what comes from the template and what from
 * elsewhere.
 */
const SWING: PfxTemplate = {
  id: 'Axe_Swing',
  name: 'Axe Swing',
  theme: 'Axe',
  source: '',
  path: 'Axe_Swing.pfx',
  fields: readPfxFields('AttackBits ANIM_AXE\nAttackFrames 40\nSeqBits OLD\nTimeBeforeMissileSpawns 3'),
}

beforeAll(async () => {
  openAnimationCatalog({ vocabulary: {}, fxPaths: {}, templates: [SWING] })
  await loadStarterExamples()
})

// Only the parts listed for a seed are compared. An unknown style such as "Dance" gets the same
// attack flags as the default, but is kept by name in the extras. The template is found by its
// path as well as by its id; its 40 attack frames replace the 61 of the style, while the 25 frames
// before the hit stay, as the template has none. An unknown entry leaves the template id empty but
// is still recorded.
test.each<[asked: Omit<AnimationRequest, 'displayName'>, seed: object]>([
  [
    {},
    {
      name: 'Fire_Blast',
      displayName: 'Fire Blast!',
      mode: 'scratch',
      fields: { AttackBits: ['ANIM_COMBAT', 'ANIM_RANGED'], FramesBeforeHit: 25, AttackFrames: 61, DelayedHit: 0 },
      extras: { referenceSeed: { workflow: 'createFromScratch', referenceEntryId: null, attackStyle: 'Ranged' } },
    },
  ],
  [{ attackStyle: 'Buff' }, { fields: { HitBits: [] } }],
  [
    { attackStyle: 'Dance' },
    { fields: { AttackBits: ['ANIM_COMBAT', 'ANIM_RANGED'] }, extras: { referenceSeed: { attackStyle: 'Dance' } } },
  ],
  [
    { referenceEntryId: 'Axe_Swing.pfx', mode: 'template' },
    {
      sourceTemplateId: 'Axe_Swing',
      fields: { ...SWING.fields, ModeBits: ['ANIM_COMBAT'], FramesBeforeHit: 25 },
      extras: { referenceSeed: { workflow: 'createFromTemplate' } },
    },
  ],
  [{ referenceEntryId: 'nowhere' }, { sourceTemplateId: '', referenceEntryId: 'nowhere' }],
])('%j begins a new animation', (asked, seed) => {
  expect(buildAnimationSeed({ displayName: 'Fire Blast!', ...asked })).toMatchObject(seed)
})

test('the questions name an example of the library, and the animation begins as that', () => {
  const [example] = listStarterExamples({ workflowType: 'animation', search: 'Spark' })
  // If the search found no example, the empty id would give no start, and the check of the
  // template id would fail.
  expect(buildAnimationSeed({ displayName: 'Mine', referenceEntryId: example?.entryId ?? '' })).toMatchObject({
    name: 'Mine',
    sourceTemplateId: 'Spark_Gauntlet',
    fields: { AttackFX: 'POWERS\\Samples\\Spark_Arc.fx' },
  })
})

// In turn: the fields are read from the source text, a source in the old block format adds nothing
// to the defaults, and stored fields win over the source text.
test.each([
  [{ sourceContent: 'AttackBits ANIM_AXE\nHitFX "a.fx"' }, { AttackBits: ['ANIM_AXE'], HitFX: 'a.fx' }],
  [{ sourceContent: 'Animation Old\n{\n\tDuration 2\n}' }, {}],
  [{ sourceContent: 'AttackBits A', fields: { ...newAnimationFields(), AttackFrames: 5 } }, { AttackFrames: 5 }],
])('%j opens with the fields %j', (stored, fields) => {
  // Takes the fields out to get a record as it was stored in the old format. The additional
  // "timing" must come through unchanged.
  const { fields: _none, ...old } = { ...newAnimation('Old'), timing: 'linear' }
  expect(createAnimationRecord({ ...old, ...stored })).toEqual({
    ...old,
    ...stored,
    fields: { ...newAnimationFields(), ...fields },
  })
})

test('a template replaces all that the form shows, and keeps the names that there are', () => {
  // These two values must not survive: the expected fields have neither this sequence flag nor the
  // "OLD" of the template, and the delayed hit is back at its default. The internal name "Mine"
  // stays.
  const before = { ...newAnimation('Mine'), fields: { ...newAnimationFields(), SeqBits: ['X'], DelayedHit: 1 } }
  expect(applyPfxTemplate(before, SWING)).toEqual({
    ...before,
    displayName: 'Axe Swing',
    sourceTemplateId: 'Axe_Swing',
    fields: { ...newAnimationFields(), AttackBits: ['ANIM_AXE'], AttackFrames: 40 },
  })
})
