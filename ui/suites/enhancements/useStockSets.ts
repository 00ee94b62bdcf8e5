import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import type { ReferenceNames } from '#ui/defs/enhancements/checks/validateEnhancementSet.ts'
import type { StockFindings } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { EMPTY_RECIPE_INDEX } from '#ui/defs/enhancements/recipeIndex.ts'
import { collectReservedMessageIds } from '#ui/records/enhancements/messageIds.ts'
import { discoverProcSupport } from '#ui/reference/enhancements/procDiscovery.ts'
import { loadRecipeIndex } from '#ui/reference/enhancements/recipeIndex.ts'
import { type BoostSetIndexEntry, loadBoostSetIndex } from '#ui/reference/enhancements/referenceSets.ts'

/** The game's own sets and recipes, as far as they are loaded. */
export interface StockSets extends StockFindings, ReferenceNames {
  index: readonly BoostSetIndexEntry[]
  isReady: boolean
  /** Why there is no more to come. */
  error: Error | null
  retry: () => void
}

const NO_SETS: readonly BoostSetIndexEntry[] = []
const NO_PROCS: StockFindings['procDiscovery'] = new Map()

async function loadStock() {
  const [index, recipeIndex] = await Promise.all([loadBoostSetIndex(), loadRecipeIndex()])
  return { index, recipeIndex, procDiscovery: await discoverProcSupport(index) }
}

export function useStockSets(): StockSets {
  const { data, error, refetch } = useQuery({ queryKey: ['stockSets'], queryFn: loadStock, staleTime: Infinity })
  return useMemo(() => {
    const index = data?.index ?? NO_SETS
    return {
      index,
      recipeIndex: data?.recipeIndex ?? EMPTY_RECIPE_INDEX,
      procDiscovery: data?.procDiscovery ?? NO_PROCS,
      setNames: index.map(({ boostSet }) => boostSet.Name),
      messageIds: collectReservedMessageIds(index),
      isReady: data !== undefined,
      error,
      retry: () => void refetch(),
    }
  }, [data, error, refetch])
}
