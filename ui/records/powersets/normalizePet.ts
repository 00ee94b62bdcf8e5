import { fieldsOf, toNumber, toText } from '../looseValue.ts'
import { DEFAULT_PET, newPet, type Pet } from './pet.ts'

/** Fills in the missing fields of a pet from a file or the store. */
export function normalizePet(record: unknown): Pet {
  const given = fieldsOf(record)
  return {
    ...newPet(),
    ...given,
    name: toText(given.name),
    displayName: toText(given.displayName),
    tier: toNumber(given.tier, DEFAULT_PET.tier),
    hitPoints: toNumber(given.hitPoints, DEFAULT_PET.hitPoints),
    damageType: toText(given.damageType, DEFAULT_PET.damageType),
    abilities: toText(given.abilities),
  }
}
