/*
 * Builds made-up powersets and returns two figures on writing them as definition text, each with a
 * ratio and its aim. One compares the writing with `JSON.stringify` of the same records, the other
 * with writing a tenth as many. Both use the same `write` helper and the same large set, which is
 * built once before any measuring.
 */
import type { Loose } from '#ui/records/loose.ts'
import type { Power } from '#ui/records/power.ts'
import { newPower } from '#ui/records/power.ts'
import { newAttribMod } from '#ui/records/attribMod.ts'
import { serializePowersFile } from '#ui/defs/powersetFiles.ts'
import { ratio } from './ratio.ts'

/**
 * The index makes each power differ from the others in name, key, effect path and scales, while
 * the range repeats after 100. Index 250 gives the key P9000250, the range 50 and the scales 3,
 * 3.5, 4 and 4.5.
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

const write = (powersets: ReturnType<typeof makePowersets>) =>
  powersets.forEach(powerset => serializePowersFile('Sample', powerset))

export async function measureDefWriting() {
  const few = makePowersets(50)
  const many = makePowersets(500)
  // The two measurements are awaited one after the other, so they don't compete for the processor.
  // The second ratio is divided by 10 because `many` holds ten times the powers of `few`: a raw
  // ratio of 11 becomes 1.1, which is within the aim of 1.2.
  return [
    {
      figure: 'writing 6,000 powers, against JSON.stringify of the same records',
      ratio: await ratio(
        () => write(many),
        () => JSON.stringify(many),
      ),
      aim: 5,
    },
    {
      figure: 'writing ten times the powers, against ten times the time',
      ratio:
        (await ratio(
          () => write(many),
          () => write(few),
        )) / 10,
      aim: 1.2,
    },
  ]
}
