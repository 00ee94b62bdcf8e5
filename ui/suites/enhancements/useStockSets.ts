import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import type { StockFindings } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { EMPTY_RECIPE_INDEX } from '#ui/defs/enhancements/recipeIndex.ts'
import { ANY_PROCS, discoverProcSupport } from '#ui/reference/enhancements/procDiscovery.ts'
import { loadStockSets, type StockData } from '#ui/reference/enhancements/stockSets.ts'

/** The game's own sets and recipes, as far as they are loaded yet. */
export interface StockSets extends StockFindings, StockData {
  /** The sets can be listed and copied. */
  isListed: boolean
  /** Everything is loaded, so the checks of a set are final. */
  isReady: boolean
  /** Why loading has failed. */
  error: Error | null
  retry: () => void
}

const NOTHING: StockData = {
  index: [],
  note: '',
  recipeIndex: EMPTY_RECIPE_INDEX,
  setNames: [],
  enhancementNames: new Set(),
  messageIds: new Set(),
}

export function useStockSets(): StockSets {
  const { data, error, refetch } = useQuery({ queryKey: ['stockSets'], queryFn: loadStockSets, staleTime: Infinity })
  // This reads thousands of files of a real game. Only the export waits for it.
  const { data: procDiscovery } = useQuery({
    queryKey: ['stockProcs'],
    queryFn: () => discoverProcSupport(data?.index ?? []),
    enabled: data !== undefined,
    staleTime: Infinity,
  })
  return useMemo(
    () => ({
      ...(data ?? NOTHING),
      // Until the stock enhancements are loaded, every category may have procs.
      procDiscovery: procDiscovery ?? ANY_PROCS,
      isListed: data !== undefined,
      isReady: procDiscovery !== undefined,
      error,
      retry: () => void refetch(),
    }),
    [data, procDiscovery, error, refetch],
  )
}
