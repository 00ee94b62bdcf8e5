/*
 * Pins down how a link to a power becomes a name and a set of record fields. The first table
 * covers the name alone, the second the whole patch, including the cases that give none.
 */
import { expect, test } from 'vitest'
import { type AnimationTarget, buildAnimationLinkName, buildAnimationLinkPatch } from './animationLink.ts'

// Only the owner that the link type points to counts, so the powerset "X" of the second row
// doesn't show up. A power name of nothing but signs empties the whole name, not just its half.
test.each([
  [{ linkType: 'powerset', powerset: 'Fire Blast', powerName: 'Flares!' }, 'Fire_Blast_Flares'],
  [{ linkType: 'archetype', archetype: 'Blaster', powerset: 'X', powerName: '__Snipe__' }, 'Blaster_Snipe'],
  [{ linkType: 'powerset', powerset: 'Fire Blast', powerName: '!?' }, ''],
  [{ linkType: 'none', powerset: 'Fire Blast', powerName: 'Flares' }, ''],
])('%j is named %j', (link, name) => {
  expect(buildAnimationLinkName(link)).toBe(name)
})

/**
 * The two names differ to show where each goes: `name` into "My_Blast_Prism_Shot", `displayName`
 * into `powerset` and `power`.
 */
const owner = { id: 'a1', name: 'My Blast', displayName: 'My Big Blast' }
const NO_IDS = { linkedPowersetId: '', linkedArchetypeId: '' }

// `names` are those that the animation already has: "Mine" is kept, an empty one is filled in.
test.each<[target: AnimationTarget, names: [name: string, displayName: string], patch: object | undefined]>([
  [
    { linkType: 'powerset', owner, powerName: 'Prism Shot' },
    ['', ''],
    {
      ...NO_IDS,
      linkedPowersetId: 'a1',
      linkedPowerName: 'Prism Shot',
      powerset: 'My Big Blast',
      power: 'Prism Shot',
      name: 'My_Blast_Prism_Shot',
      displayName: 'Prism Shot',
    },
  ],
  [
    { linkType: 'archetype', owner, powerName: 'Burst' },
    ['Mine', ''],
    {
      ...NO_IDS,
      linkedArchetypeId: 'a1',
      linkedPowerName: 'Burst',
      powerset: '',
      power: 'My Big Blast: Burst',
      name: 'Mine',
      displayName: 'Burst',
    },
  ],
  [
    { linkType: 'none', owner, powerName: 'Burst' },
    ['Mine', ''],
    { ...NO_IDS, linkedPowerName: '', powerset: '', power: '' },
  ],
  [{ linkType: 'powerset', owner, powerName: '' }, ['', ''], undefined],
  [{ linkType: 'archetype', owner: undefined, powerName: 'Burst' }, ['', ''], undefined],
])('%j, for an animation called %j', (target, [name, displayName], patch) => {
  expect(buildAnimationLinkPatch({ name, displayName }, target)).toEqual(patch)
})
