import { storeWithVersion } from '#ui/data/saveRecord.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { newAttribMod, NEW_ATTRIB_MOD_FIELDS } from '#ui/records/attribMod.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset, type Powerset } from '#ui/records/powersets/powerset.ts'

const RECORDS = 100
const EDITS = 5
const POWERS = 30
const EFFECTS = 20

const BOLTS = ['Ember', 'Flare', 'Cinder', 'Torch', 'Blaze', 'Scorch', 'Kindle', 'Furnace', 'Spark', 'Pyre']
const ATTRIBS = ['kFire', 'kSmashing', 'kEnergy', 'kStunned', 'kSpeedRunning', 'kHeld']

/** A number with two decimals that looks chosen by hand. The same seed always gives the same number. */
const chosen = (seed: number) => Math.round(Math.abs(Math.sin(seed)) * 1000) / 100

/** A made-up powerset of thirty powers with twenty effects each. */
function makeBusyPowerset(set: number): Powerset {
  const path = `Blaster_RANGED.Made_Up_${set}`
  const makePower = (power: number) => {
    const name = `${BOLTS[power % BOLTS.length]}_${set}_${power}`
    return {
      ...newPower(name),
      displayName: name.replaceAll('_', ' '),
      displayHelp: `Strikes for the ${set * POWERS + power}th time, and burns whoever stands within ${power} feet.`,
      powerPath: `${path}.${name}`,
      rechargeTime: chosen(set + power),
      attribMods: Array.from({ length: EFFECTS }, (_, effect) => {
        const seed = (set * POWERS + power) * EFFECTS + effect
        const attrib = ATTRIBS[seed % ATTRIBS.length] ?? 'kFire'
        return newAttribMod({ ...NEW_ATTRIB_MOD_FIELDS, Attrib: attrib, Scale: chosen(seed), Duration: effect })
      }),
    }
  }
  return {
    ...newPowerset(`Made_Up_${set}`),
    displayName: `Made Up ${set}`,
    archetypeTarget: 'Blaster',
    categoryKey: 'Blaster_RANGED',
    powersetPath: path,
    powers: Array.from({ length: POWERS }, (_, power) => makePower(power)),
  }
}

/** Saves a powerset as its editor does. Each edit has another first power. */
export function saveEdit(set: number, edit: number): void {
  const powerset = makeBusyPowerset(set)
  const powers = powerset.powers.with(0, newPower(`Edited_${set}_${edit}`))
  storeWithVersion('Powerset', { ...powerset, powers }, `set-${set}`, {}, {})
}

/** Stores a large made-up project: 100 powersets, each edited five times, and 100 archetypes. */
export function fillStore(): void {
  storageManager.localProvider.atomically(() => {
    for (let record = 0; record < RECORDS; record++) {
      for (let edit = 0; edit <= EDITS; edit++) saveEdit(record, edit)
      const archetype = { ...newArchetype(`Class_${record}`), baseArchetypeId: 'PC_Blaster' }
      storeWithVersion('Archetype', archetype, null, {}, {})
    }
  })
}
