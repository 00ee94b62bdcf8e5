import { parseRecipeDefs, readSourceTemplate } from '#ui/defs/crafting/readRecipe.ts'
import { parseSalvageDefs } from '#ui/defs/crafting/readSalvage.ts'
import { parseBoostSets } from '#ui/defs/enhancements/readBoostSets.ts'
import { parseEnhancementPower } from '#ui/defs/enhancements/readEnhancementPower.ts'
import { listSourceBlocks } from '#ui/defs/text/sourceBlocks.ts'
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import { textOf } from '#ui/records/looseValue.ts'

/** Returns the block with that name, in any letter case; without a name the first one. */
export function findBlockByName<Key extends string, Block extends { readonly [K in Key]?: unknown }>(
  blocks: readonly Block[] | null | undefined,
  name: string | null | undefined,
  key: Key,
): Block | null {
  const wanted = textOf(name).trim().toLowerCase()
  return blocks?.find(block => wanted === '' || textOf(block[key]).toLowerCase() === wanted) ?? null
}

/** Adds the names in the fields that lists and searches use. In these blocks, the keys start with capitals. */
function withNames<Block extends { Name: string; DisplayName?: string }>(block: Block | null) {
  return block?.Name ? { ...block, name: block.Name, displayName: block.DisplayName || block.Name } : null
}

export const parseSalvageExample = (text: string, name?: string | null) =>
  withNames(findBlockByName(parseSalvageDefs(text), name, 'Name'))

/**
 * Reads a recipe. Its stock file is the one that it is in; a fragment that Tessmark has exported names the file that it
 * is merged into.
 */
export const parseRecipeExample = (text: string, name?: string | null, { fileName = '' }: { fileName?: string } = {}) =>
  withNames(findBlockByName(parseRecipeDefs(text, readSourceTemplate(text) ?? fileName), name, 'Name'))

/** Reads the enhancements that a set lists, if their powers are in the same text. */
function readListed({ BoostLists }: BoostSetRecord, text: string) {
  const powers = new Map(listSourceBlocks(text, 'Power').map(({ name, source }) => [name.toLowerCase(), source]))
  const listed = new Set(BoostLists.flatMap(({ Boosts }) => Boosts).map(path => path.toLowerCase()))
  return [...listed].flatMap(path => parseEnhancementPower(powers.get(path) ?? '') ?? [])
}

export function parseBoostSetExample(text: string, name?: string | null) {
  const boostSet = findBlockByName(parseBoostSets(text), name, 'Name')
  if (!boostSet?.Name) return null
  const enhancements = readListed(boostSet, text)
  return { name: boostSet.Name, displayName: boostSet.DisplayName || boostSet.Name, boostSet, enhancements }
}
