import { parseBoostSets } from '#ui/defs/enhancements/readBoostSets.ts'
import { parseEnhancementPower } from '#ui/defs/enhancements/readEnhancementPower.ts'
import { withOurKeys } from '#ui/defs/text/keySpelling.ts'
import { standInNoteOf } from '#ui/defs/text/standInNote.ts'
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import {
  type ArchetypeSpecialization,
  findCategoryByIncludePath,
  getArchetypeSpecialization,
  labelFromPowerincPath,
} from '#ui/records/enhancements/boostSetCategories.ts'
import type { EnhancementPowerRecord } from '#ui/records/enhancements/enhancementPower.ts'
import { loadPageText, needPageText } from '../pageData.ts'

const STOCK = 'src/reference-data/data/Defs'

/** One of the game's own sets, with the data of its category. */
export interface BoostSetIndexEntry {
  boostSet: BoostSetRecord
  category: string
  isSupported: boolean
  specialization: ArchetypeSpecialization
}

function describeSet(boostSet: BoostSetRecord): BoostSetIndexEntry {
  const category = findCategoryByIncludePath(boostSet.IncludePath)
  return {
    boostSet,
    category: category?.label ?? labelFromPowerincPath(boostSet.IncludePath),
    isSupported: category?.supported ?? false,
    specialization: getArchetypeSpecialization(boostSet.IncludePath),
  }
}

/** Loads the game's own sets in the order of their file, with a note if they are only made-up replacements. */
export async function loadBoostSetIndex() {
  const text = await needPageText(`${STOCK}/boostsets/boostsets.def`)
  return { index: parseBoostSets(withOurKeys(text)).map(describeSet), note: standInNoteOf(text) }
}

const loadEnhancementPower = async (name: string): Promise<EnhancementPowerRecord | undefined> =>
  parseEnhancementPower(withOurKeys((await loadPageText(`${STOCK}/powers/Boosts_${name}.powers`)) ?? ''))

/**
 * Loads the enhancements of a set, in its order. Those whose file is missing are left out. Throws when there is none at
 * all.
 */
export async function loadReferenceEnhancements({
  Name,
  BoostLists,
}: BoostSetRecord): Promise<EnhancementPowerRecord[]> {
  const names = BoostLists.flatMap(({ Boosts }) => Boosts).flatMap(path => path.split('.')[1] || [])
  const loaded = (await Promise.all(names.map(loadEnhancementPower))).filter(power => power !== undefined)
  if (names.length > 0 && loaded.length === 0) throw new Error(`Failed to load enhancements for ${Name}`)
  return loaded
}
