import { useQuery } from '@tanstack/react-query'
import { inspectSchema } from '#ui/defs/enhancements/inspectSchema.ts'
import { analyzeProcSupport, hasProcs, type ProcDiscovery } from '#ui/defs/enhancements/procSupport.ts'
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import { loadReferenceEnhancements } from '#ui/reference/enhancements/referenceSets.ts'
import type { StockSets } from '../useStockSets.ts'
import { describeInspected, type InspectedSet } from './filterSets.ts'

/** Checks a stock set in the same way as a copy of it would be checked. */
export async function inspectReferenceSet(boostSet: BoostSetRecord, procs: ProcDiscovery): Promise<InspectedSet> {
  const categoryHasProcs = hasProcs(procs, boostSet.IncludePath)
  const enhancements = (await loadReferenceEnhancements(boostSet)).map(enhancement => ({
    ...enhancement,
    ProcSupport: analyzeProcSupport(enhancement, categoryHasProcs),
  }))
  return describeInspected(inspectSchema(boostSet, enhancements), enhancements)
}

/**
 * Inspects all stock sets one after the other, so that the page can load other files meanwhile. A set that can't be
 * read has no report.
 */
async function inspectAll({ index, procDiscovery }: StockSets) {
  const reports = new Map<string, InspectedSet>()
  for (const { boostSet } of index) {
    const inspected = await inspectReferenceSet(boostSet, procDiscovery).catch(() => undefined)
    if (inspected) reports.set(boostSet.Name, inspected)
  }
  return reports
}

/** The reports of all stock sets. They arrive together, after the last set was inspected. */
export const useInspectedSets = (stock: StockSets) =>
  useQuery({
    queryKey: ['inspectedStockSets'],
    queryFn: () => inspectAll(stock),
    enabled: stock.isReady,
    staleTime: Infinity,
  }).data
