/*
 * Types a new class name step by step for an unsaved powerset and checks that Glow still grants
 * Spark by its full path. Each step works on the result of the one before, as a real form does.
 */
import { expect, test } from 'vitest'
import { newAttribMod } from '#ui/records/attribMod.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { madeUpCategory } from '#ui/reference/powersets/powersetCategory.ts'
import { placedIn } from './placedIn.ts'

test('the powers of a set that was never saved go on granting each other while its class is typed anew', () => {
  const glow = (Reward: string) => ({ ...newPower('Glow'), attribMods: [newAttribMod({ Reward })] })
  const powers = [newPower('Spark'), glow('Blaster_RANGED.Ember.Spark')]
  const set = { ...newPowerset('Ember'), archetypeTarget: 'Blaster', categoryKey: 'Blaster_RANGED', powers }

  // The empty class is a step of its own: the grant has to survive it to reach Owl_Primary.
  const typed = ['Blas', '', 'O', 'Owl'].reduce((now, archetypeTarget) => {
    const next = { ...now, archetypeTarget }
    return { ...next, ...placedIn(madeUpCategory(archetypeTarget, 'Primary'), next) }
  }, set)
  expect(typed.powers).toMatchObject([{}, glow('Owl_Primary.Ember.Spark')])

  // The field of the category itself has changed that by then.
  const changed = placedIn('Owl_Ranged', { ...typed, categoryKey: 'Owl_Ranged' })
  // The field category still says Owl_Primary here, and placedIn takes that as the old place.
  expect(changed.powers).toMatchObject([{}, glow('Owl_Ranged.Ember.Spark')])
})
