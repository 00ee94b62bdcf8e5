/*
 * Supplies made-up powersets as input for measurements, with the same contents for the same count.
 * Powers are numbered on across the sets, so no two share a name: power 5 of set 3 has the index 3
 * * 12 + 5 = 41.
 */
import { newAttribMod } from '#ui/records/attribMod.ts'
import type { Loose } from '#ui/records/loose.ts'
import { newPower, type Power } from '#ui/records/powersets/power.ts'

/**
 * Varies the values with the index, so that the records aren't copies of one another. Index 41
 * gives the range 41 and the scales 0.91, 1.41, 1.91 and 2.41.
 */
function makePower(index: number): Power {
  const attribMod = (scale: number) =>
    newAttribMod({
      Name: 'Ranged_Damage',
      Table: 'Ranged_Damage',
      Aspect: 'kAbs',
      Attrib: 'kFire',
      Target: 'kTarget',
      Scale: scale,
      Type: 'kMagnitude',
      AllowStrength: 'kTrue',
      AllowResistance: 'kTrue',
      Delay: 0,
      Duration: 3.1,
      Magnitude: 1,
      Period: 0.5,
      Chance: 1,
      Requires: 'enttype target> critter eq',
    })
  return {
    ...newPower(`Power_${index}`),
    displayNameKey: `P${9_000_000 + index}`,
    range: index % 100,
    visualFX: `Sample\\Power_${index}.pfx`,
    attribMods: [0.5, 1, 1.5, 2].map(scale => attribMod(scale + index / 100)),
    extras: { unknownTopLevelFields: { Type: 'kClick', MaxTargetsHit: 16, ShowInInfo: false, NumAllowed: 1 } },
  }
}

/** Made-up powersets of twelve powers each. */
export const makePowersets = (count: number): { name: string; powers: Loose<Power>[] }[] =>
  Array.from({ length: count }, (_, set) => ({
    name: `Set_${set}`,
    powers: Array.from({ length: 12 }, (_unused, power) => makePower(set * 12 + power)),
  }))
