import { useQuery } from '@tanstack/react-query'
import { findKind } from '#ui/kit/contentKinds.ts'
import { loadStockNames } from '#ui/reference/stockNames.ts'

/** Has the checks of a page know what the game has of a kind, as soon as it is loaded. Nobody waits for it. */
export function useStockNames(kind: string | undefined): void {
  const entityType = findKind(kind ?? '')?.storedAs ?? ''
  useQuery({
    queryKey: ['stockNames', entityType],
    queryFn: async () => (await loadStockNames(entityType)).size,
    staleTime: Infinity,
  })
}
