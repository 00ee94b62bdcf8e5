import { useQuery } from '@tanstack/react-query'
import { inspectSchema } from '#ui/defs/enhancements/inspectSchema.ts'
import { analyzeProcSupport, type ProcDiscovery } from '#ui/defs/enhancements/procSupport.ts'
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import { loadReferenceEnhancements } from '#ui/reference/enhancements/referenceSets.ts'
import type { StockSets } from '../useStockSets.ts'
import { describeInspected, type InspectedSet } from './filterSets.ts'

type Procs = Pick<ProcDiscovery, 'has'>

/** Judges a stock set as its copy will be judged. */
export async function inspectReferenceSet(boostSet: BoostSetRecord, procs: Procs): Promise<InspectedSet> {
  const categoryHasProcs = procs.has(boostSet.IncludePath)
  const enhancements = (await loadReferenceEnhancements(boostSet)).map(enhancement => ({
    ...enhancement,
    ProcSupport: analyzeProcSupport(enhancement, categoryHasProcs),
  }))
  return describeInspected(inspectSchema(boostSet, enhancements), enhancements)
}

/** One after the other, so that the page can read other files meanwhile. A set that can't be read has no report. */
async function inspectAll({ index, procDiscovery }: StockSets) {
  const reports = new Map<string, InspectedSet>()
  for (const { boostSet } of index) {
    const inspected = await inspectReferenceSet(boostSet, procDiscovery).catch(() => undefined)
    if (inspected) reports.set(boostSet.Name, inspected)
  }
  return reports
}

/** The reports of all stock sets, in one step once the last is there. */
export const useInspectedSets = (stock: StockSets) =>
  useQuery({
    queryKey: ['inspectedStockSets'],
    queryFn: () => inspectAll(stock),
    enabled: stock.isReady,
    staleTime: Infinity,
  }).data
