import type { Creations } from './creations.ts'

/** Counts what the user has made in each suite of the hub. */
export function countSuites(made: Creations) {
  // Currencies are stored as salvage of the type "Token".
  const currencies = made.salvage.filter(({ Type }) => Type === 'Token').length
  return {
    powersets: made.powersets.length,
    archetypes: made.archetypes.length,
    inherentPowers: made.inherentPowers.length,
    temporaryPowers: made.temporaryPowers.length,
    incarnates: made.incarnatePowers.length + made.incarnateSlots.length,
    npcs: made.npcs.length,
    animations: made.animations.length,
    enhancements: made.enhancementSets.length,
    salvage: made.salvage.length - currencies,
    recipeCrafting: made.recipes.length,
    currency: currencies,
    inspirations: made.inspirations.length,
    icons: made.icons.length,
  }
}

export type CreationSuiteKey = keyof ReturnType<typeof countSuites>
