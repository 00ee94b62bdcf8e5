import { useQuery } from '@tanstack/react-query'
import { inspectSchema } from '#ui/defs/enhancements/inspectSchema.ts'
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import { type BoostSetIndexEntry, loadReferenceEnhancements } from '#ui/reference/enhancements/referenceSets.ts'
import { describeInspected, type InspectedSet } from './filterSets.ts'

export async function inspectReferenceSet(boostSet: BoostSetRecord): Promise<InspectedSet> {
  const enhancements = await loadReferenceEnhancements(boostSet)
  return describeInspected(inspectSchema(boostSet, enhancements), enhancements)
}

/** One after the other, so that the page can read other files meanwhile. A set that can't be read has no report. */
async function inspectAll(index: readonly BoostSetIndexEntry[]) {
  const reports = new Map<string, InspectedSet>()
  for (const { boostSet } of index) {
    const inspected = await inspectReferenceSet(boostSet).catch(() => undefined)
    if (inspected) reports.set(boostSet.Name, inspected)
  }
  return reports
}

/** The reports of all stock sets, in one step once the last is there. */
export const useInspectedSets = (index: readonly BoostSetIndexEntry[]) =>
  useQuery({
    queryKey: ['inspectedStockSets'],
    queryFn: () => inspectAll(index),
    enabled: index.length > 0,
    staleTime: Infinity,
  }).data
