/*
 * Gathers what the editor needs to know about the stock content into one object. The sets and the
 * recipes are loaded side by side, and the names and message ids already in use are then derived
 * from the set index.
 */
import type { StockContent } from '#ui/defs/enhancements/checks/validateEnhancementSet.ts'
import { nameInBoostPath } from '#ui/records/enhancements/enhancementDraft.ts'
import { collectReservedMessageIds } from '#ui/records/enhancements/messageIds.ts'
import { loadRecipeIndex } from './recipeIndex.ts'
import { type BoostSetIndexEntry, loadBoostSetIndex } from './referenceSets.ts'

/** The game's own sets and recipes. */
export interface StockData extends StockContent {
  index: readonly BoostSetIndexEntry[]
  /** A note for the user about the sets as a whole. */
  note: string
}

/**
 * Names are put into small letters, so a lookup must do the same to find them.
 */
const listEnhancementNames = (index: readonly BoostSetIndexEntry[]) =>
  index
    .flatMap(({ boostSet }) => boostSet.BoostLists.flatMap(({ Boosts }) => Boosts))
    .map(path => nameInBoostPath(path).toLowerCase())

export async function loadStockSets(): Promise<StockData> {
  // If either load fails, the whole call fails, so callers don't get sets without recipes.
  const [{ index, note }, recipeIndex] = await Promise.all([loadBoostSetIndex(), loadRecipeIndex()])
  return {
    index,
    note,
    recipeIndex,
    setNames: index.map(({ boostSet }) => boostSet.Name),
    enhancementNames: new Set(listEnhancementNames(index)),
    messageIds: collectReservedMessageIds(index),
  }
}
