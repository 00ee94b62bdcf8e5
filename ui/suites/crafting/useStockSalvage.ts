import { useQuery } from '@tanstack/react-query'
import { loadSalvageIndex } from '#ui/reference/crafting/salvageIndex.ts'

/** The game's own salvage, once it is read. */
export const useStockSalvage = ({ enabled = true } = {}) =>
  useQuery({ queryKey: ['stockSalvage'], queryFn: loadSalvageIndex, staleTime: Infinity, enabled })
