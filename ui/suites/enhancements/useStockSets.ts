import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import type { ReferenceNames } from '#ui/defs/enhancements/checks/validateEnhancementSet.ts'
import type { StockFindings } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { EMPTY_RECIPE_INDEX } from '#ui/defs/enhancements/recipeIndex.ts'
import { nameInBoostPath } from '#ui/records/enhancements/enhancementDraft.ts'
import { collectReservedMessageIds } from '#ui/records/enhancements/messageIds.ts'
import { discoverProcSupport } from '#ui/reference/enhancements/procDiscovery.ts'
import { loadRecipeIndex } from '#ui/reference/enhancements/recipeIndex.ts'
import { type BoostSetIndexEntry, loadBoostSetIndex } from '#ui/reference/enhancements/referenceSets.ts'

/** The game's own sets and recipes, as far as they are loaded yet. */
export interface StockSets extends StockFindings, ReferenceNames {
  index: readonly BoostSetIndexEntry[]
  /** A note for the user about the sets as a whole. */
  note: string
  /** The sets can be listed and copied. */
  isListed: boolean
  /** Everything is loaded, so the checks of a set are final. */
  isReady: boolean
  /** Why loading has failed. */
  error: Error | null
  retry: () => void
}

const NO_SETS: readonly BoostSetIndexEntry[] = []
/** Used until the stock enhancements are loaded: every category may have procs. */
const ANY_PROCS: StockFindings['procDiscovery'] = { has: () => true }

const enhancementOwners = (index: readonly BoostSetIndexEntry[]) =>
  new Map(
    index.flatMap(({ boostSet }) =>
      boostSet.BoostLists.flatMap(({ Boosts }) => Boosts).map(
        path => [nameInBoostPath(path).toLowerCase(), 'The game'] as const,
      ),
    ),
  )

async function loadStock() {
  const [{ index, note }, recipeIndex] = await Promise.all([loadBoostSetIndex(), loadRecipeIndex()])
  return { index, note, recipeIndex }
}

export function useStockSets(): StockSets {
  const { data, error, refetch } = useQuery({ queryKey: ['stockSets'], queryFn: loadStock, staleTime: Infinity })
  // This reads thousands of files of a real game. Only the export waits for it.
  const { data: procDiscovery } = useQuery({
    queryKey: ['stockProcs'],
    queryFn: () => discoverProcSupport(data?.index ?? NO_SETS),
    enabled: data !== undefined,
    staleTime: Infinity,
  })
  return useMemo(() => {
    const index = data?.index ?? NO_SETS
    return {
      index,
      note: data?.note ?? '',
      recipeIndex: data?.recipeIndex ?? EMPTY_RECIPE_INDEX,
      procDiscovery: procDiscovery ?? ANY_PROCS,
      setNames: index.map(({ boostSet }) => boostSet.Name),
      enhancementOwners: enhancementOwners(index),
      messageIds: collectReservedMessageIds(index),
      isListed: data !== undefined,
      isReady: procDiscovery !== undefined,
      error,
      retry: () => void refetch(),
    }
  }, [data, procDiscovery, error, refetch])
}
