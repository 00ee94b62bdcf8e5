import type { Creations } from './creations.ts'

/** The suite of the hub that makes the records of each list. */
const SUITES = {
  powersets: 'powersets',
  archetypes: 'archetypes',
  inherentPowers: 'inherentPowers',
  temporaryPowers: 'temporaryPowers',
  incarnatePowers: 'incarnates',
  incarnateSlots: 'incarnates',
  npcs: 'npcs',
  animations: 'animations',
  enhancementSets: 'enhancements',
  salvage: 'salvage',
  recipes: 'recipeCrafting',
  inspirations: 'inspirations',
  icons: 'icons',
} as const satisfies Record<keyof Creations, string>

export type CreationSuiteKey = (typeof SUITES)[keyof Creations] | 'currency'

/** Counts what the user has made in each suite of the hub. */
export function countSuites(made: Creations) {
  const lists = Object.entries(SUITES) as [keyof Creations, CreationSuiteKey][]
  const counts = Object.fromEntries(lists.map(([, suite]) => [suite, 0])) as Record<CreationSuiteKey, number>
  for (const [list, suite] of lists) counts[suite] += made[list].length
  // Currencies are stored as salvage of the type "Token".
  const currencies = made.salvage.filter(({ Type }) => Type === 'Token').length
  return { ...counts, salvage: counts.salvage - currencies, currency: currencies }
}
