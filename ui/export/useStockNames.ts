import { useQuery } from '@tanstack/react-query'
import { findKind } from '#ui/kit/contentKinds.ts'
import { loadStockNames } from '#ui/reference/stockNames.ts'

/** Loads the names that the game has of a kind. The page doesn't wait; its checks use them once they are loaded. */
export function useStockNames(kind: string | undefined): void {
  const entityType = findKind(kind ?? '')?.storedAs ?? ''
  useQuery({
    queryKey: ['stockNames', entityType],
    queryFn: async () => (await loadStockNames(entityType)).size,
    staleTime: Infinity,
  })
}
