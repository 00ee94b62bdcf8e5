/*
 * Builds one large powerset with fixed contents, the same on every call: each of four kinds is
 * combined with each of ten names, and every power gets ten modifiers. The modifiers of a power
 * differ in scale, from 1 to 1.9, and take three attributes in turn.
 */
import { newAttribMod } from '#ui/records/attribMod.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset, type Powerset } from '#ui/records/powersets/powerset.ts'

const NAMES = ['Ember', 'Flare', 'Cinder', 'Torch', 'Blaze', 'Scorch', 'Kindle', 'Furnace', 'Spark', 'Pyre']
/**
 * The order matters, because a power's place sets its unlock level, from 0 to 39. `Cinder_Storm`
 * is in row 2 and column 2, so it gets 2 * 10 + 2 = 22.
 */
const KINDS = ['Bolt', 'Burst', 'Storm', 'Ward']

/** A made-up powerset of forty powers with ten modifiers each. */
export const makeLargePowerset = (): Powerset & { id: string } => ({
  ...newPowerset('Ember_Mastery'),
  id: 'large',
  displayName: 'Ember Mastery',
  archetypeTarget: 'Blaster',
  categoryKey: 'Blaster_RANGED',
  powersetPath: 'Blaster_RANGED.Ember_Mastery',
  powers: KINDS.flatMap((kind, row) =>
    NAMES.map((name, column) => ({
      ...newPower(`${name}_${kind}`),
      displayName: `${name} ${kind}`,
      displayHelp: `You call up a ${name.toLowerCase()} that strikes whoever stands in its way.`,
      unlockLevel: row * 10 + column,
      powerPath: `Blaster_RANGED.Ember_Mastery.${name}_${kind}`,
      attribMods: Array.from({ length: 10 }, (_, mod) =>
        newAttribMod({
          Name: 'Ranged_Damage',
          Table: 'Ranged_Damage',
          Aspect: 'kAbs',
          Attrib: ['kFire', 'kSmashing', 'kEnergy'][mod % 3] ?? 'kFire',
          Target: 'kTarget',
          Scale: 1 + mod / 10,
          Type: 'kMagnitude',
          Duration: 3.1,
          Magnitude: 1,
          Period: 0.5,
          Chance: 1,
          Requires: 'enttype target> critter eq',
        }),
      ),
    })),
  ),
})
