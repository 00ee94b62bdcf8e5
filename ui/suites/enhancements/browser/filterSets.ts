import { detectHamiSupport, type HamiFamily, summarizeHamiSupport } from '#ui/defs/enhancements/hamiSupport.ts'
import type { SchemaInspectionReport } from '#ui/defs/enhancements/inspectSchema.ts'
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import type { EnhancementPowerRecord } from '#ui/records/enhancements/enhancementPower.ts'
import type { BoostSetIndexEntry } from '#ui/reference/enhancements/referenceSets.ts'

/** What is known of a stock set once its enhancements have been read. */
export interface InspectedSet {
  report: SchemaInspectionReport<BoostSetRecord>
  isHami: boolean
  hamiFamilies: readonly HamiFamily[]
}

export function describeInspected(
  report: SchemaInspectionReport<BoostSetRecord>,
  enhancements: readonly EnhancementPowerRecord[],
): InspectedSet {
  const hami = summarizeHamiSupport(enhancements.map(detectHamiSupport))
  return { report, isHami: hami.isHamiSpecialized, hamiFamilies: hami.families }
}

export interface SetFilter {
  text: string
  /** The label of a category. */
  category: string | undefined
  /** An archetype's family, or "NON_AT" for sets that anybody can use. */
  archetype: string | undefined
  hami: 'HAMI_ONLY' | 'NON_HAMI' | undefined
  isAdvanced: boolean
}

export const NO_FILTER: SetFilter = {
  text: '',
  category: undefined,
  archetype: undefined,
  hami: undefined,
  isAdvanced: false,
}

/**
 * Whether a filter lets a stock set through. A set that has not been inspected yet counts as neither raid nor advanced.
 */
export function passesFilter(
  { boostSet, category, specialization }: BoostSetIndexEntry,
  inspected: InspectedSet | undefined,
  filter: SetFilter,
): boolean {
  const text = filter.text.toLowerCase()
  const family = specialization.archetypeFamily ?? 'NON_AT'
  return (
    (boostSet.Name.toLowerCase().includes(text) || category.toLowerCase().includes(text)) &&
    (filter.category === undefined || filter.category === category) &&
    (filter.archetype === undefined || filter.archetype === family) &&
    (filter.hami === undefined || (filter.hami === 'HAMI_ONLY') === (inspected?.isHami ?? false)) &&
    (!filter.isAdvanced || (inspected?.report.hasAdvanced ?? false))
  )
}
