import { parseBoostSets } from '#ui/defs/enhancements/readBoostSets.ts'
import { parseEnhancementPower } from '#ui/defs/enhancements/readEnhancementPower.ts'
import { withOurKeys } from '#ui/defs/text/keySpelling.ts'
import { listSourceBlocks } from '#ui/defs/text/sourceBlocks.ts'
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

/** The powers of a file, by their paths in small letters. */
type PowerBlocks = [path: string, block: string][]

/** The files of the set that was loaded last. On some servers, one file has the enhancements of all sets. */
let lastFiles = new Map<string, Promise<PowerBlocks>>()

/** Loads the powers of a file. One that is missing is looked for again the next time. */
async function loadPowerBlocks(file: string): Promise<PowerBlocks> {
  const text = await loadPageText(`${STOCK}/powers/${file}`)
  if (text === undefined) lastFiles.delete(file)
  return listSourceBlocks(withOurKeys(text ?? ''), 'Power').map(({ name, source }) => [name.toLowerCase(), source])
}

/** Returns a function that finds the file of an enhancement. The game has one for each; owners may put several into one. */
async function loadFileFinder() {
  const { findCanonicalPower, loadCanonicalPowers } = await import('../canonicalPowers.ts')
  await loadCanonicalPowers()
  return (path: string) => findCanonicalPower(path)?.file ?? `Boosts_${path.split('.')[1]}.powers`
}

/**
 * Loads the enhancements of a set, in its order. Those whose file is missing are left out. Throws when there is none at
 * all.
 */
export async function loadReferenceEnhancements({
  Name,
  BoostLists,
}: BoostSetRecord): Promise<EnhancementPowerRecord[]> {
  const paths = BoostLists.flatMap(({ Boosts }) => Boosts).filter(path => path.includes('.'))
  const files = new Set(paths.map(await loadFileFinder()))
  lastFiles = new Map(Array.from(files, file => [file, lastFiles.get(file) ?? loadPowerBlocks(file)]))
  const blocks = new Map((await Promise.all(lastFiles.values())).flat())
  const loaded = paths.flatMap(path => parseEnhancementPower(blocks.get(path.toLowerCase()) ?? '') ?? [])
  if (paths.length > 0 && loaded.length === 0) throw new Error(`Failed to load enhancements for ${Name}`)
  return loaded
}
