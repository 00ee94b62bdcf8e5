/*
 * Counts the user's stored content and the icon library under the keys of the creation suites.
 */
import { useState } from 'react'
import { useAllMyContent } from '#ui/data/useMyContent.ts'
import { listIconLibrary } from '#ui/icons/library/iconLibrary.ts'
import type { CreationSuiteKey } from './creationSuites.ts'

/** How much the user has made in each suite. */
export function useSuiteCounts(): Record<CreationSuiteKey, number> {
  const content = useAllMyContent()
  // Passed as a function, so the library is read only when the component mounts. Later changes to
  // it don't alter this count.
  const [icons] = useState(listIconLibrary)
  // A currency is the salvage that one pays with.
  const currencies = content.salvage.filter(({ Type }) => Type === 'Token').length
  // Tokens move from one suite to the other: of 5 salvage records with 2 tokens, salvage gets 3
  // and currency 2. Incarnates add powers and slots together.
  return {
    powersets: content.powersets.length,
    archetypes: content.archetypes.length,
    inherentPowers: content.inherentPowers.length,
    temporaryPowers: content.temporaryPowers.length,
    incarnates: content.incarnatePowers.length + content.incarnateSlots.length,
    npcs: content.npcs.length,
    animations: content.animations.length,
    enhancements: content.enhancementSets.length,
    salvage: content.salvage.length - currencies,
    recipeCrafting: content.recipes.length,
    currency: currencies,
    inspirations: content.inspirations.length,
    icons: icons.length,
  }
}
