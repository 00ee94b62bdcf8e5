import { isProcBlock, type ProcDiscovery } from '#ui/defs/enhancements/procSupport.ts'
import { findChosenCategory } from '#ui/records/enhancements/boostSetCategories.ts'
import { onceLoaded } from '../onceLoaded.ts'
import { type BoostSetIndexEntry, loadReferenceEnhancements } from './referenceSets.ts'

async function findProc({ boostSet }: BoostSetIndexEntry) {
  const enhancements = await loadReferenceEnhancements(boostSet).catch(() => [])
  const found = enhancements.find(({ AttribMods }) => AttribMods.some(isProcBlock))
  return found && { boostSetName: boostSet.Name, enhancementName: found.Name }
}

/** Finds the categories whose stock sets have procs. In each category, it stops reading after the first proc. */
export const discoverProcSupport = onceLoaded(async (index: readonly BoostSetIndexEntry[]): Promise<ProcDiscovery> => {
  const found = new Map<string, { boostSetName: string; enhancementName: string }>()
  for (const entry of index) {
    const path = entry.boostSet.IncludePath
    if (found.has(path) || !findChosenCategory(path)) continue
    const proc = await findProc(entry)
    if (proc) found.set(path, proc)
  }
  return found
})
