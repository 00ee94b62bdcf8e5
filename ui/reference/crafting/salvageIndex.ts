import { parseSalvageDefs } from '#ui/defs/crafting/readSalvage.ts'
import type { SalvageRecord } from '#ui/records/crafting/salvage.ts'
import { onceLoaded } from '../onceLoaded.ts'
import { needPageText } from '../pageData.ts'

export const SALVAGE_REFERENCE_FILE = 'src/reference-data/data/Defs/Invention/Salvage.salvage'

/** The stock salvage, in the order of its file. */
export interface SalvageIndex {
  readonly items: readonly SalvageRecord[]
  /** If two items have the same name, the later one counts. */
  readonly byName: ReadonlyMap<string, SalvageRecord>
}

/** Loads the stock salvage. Throws when the file can't be read; the next call then tries again. */
export const loadSalvageIndex: () => Promise<SalvageIndex> = onceLoaded(async () => {
  const items = parseSalvageDefs(await needPageText(SALVAGE_REFERENCE_FILE))
  return { items, byName: new Map(items.map(item => [item.Name, item])) }
})
