import { useQuery } from '@tanstack/react-query'
import { loadSalvageIndex } from '#ui/reference/crafting/salvageIndex.ts'

/** Loads the game's own salvage. */
export const useStockSalvage = ({ enabled = true } = {}) =>
  useQuery({ queryKey: ['stockSalvage'], queryFn: loadSalvageIndex, staleTime: Infinity, enabled })
