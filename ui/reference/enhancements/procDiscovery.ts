import { isProcBlock, type ProcDiscovery } from '#ui/defs/enhancements/procSupport.ts'
import { findCategoryByIncludePath } from '#ui/records/enhancements/boostSetCategories.ts'
import { onceLoaded } from '../onceLoaded.ts'
import { type BoostSetIndexEntry, loadReferenceEnhancements } from './referenceSets.ts'

export const ANY_PROCS: ProcDiscovery = { has: () => true }

async function hasProc({ boostSet }: BoostSetIndexEntry) {
  const enhancements = await loadReferenceEnhancements(boostSet).catch(() => [])
  return enhancements.some(({ AttribMods }) => AttribMods.some(isProcBlock))
}

/**
 * Finds the categories whose stock sets have procs. In each category, it stops reading after the first proc. If no stock
 * sets are known, as on a server without a file for them, every category may have procs.
 */
export async function findCategoriesWithProcs(index: readonly BoostSetIndexEntry[]): Promise<ProcDiscovery> {
  if (index.length === 0) return ANY_PROCS
  const found = new Set<string>()
  for (const entry of index) {
    const path = findCategoryByIncludePath(entry.boostSet.IncludePath)?.includePath
    if (path && !found.has(path) && (await hasProc(entry))) found.add(path)
  }
  return found
}

export const discoverProcSupport = onceLoaded(findCategoriesWithProcs)
