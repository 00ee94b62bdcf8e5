import { parsePowersetDef, type ParsedPowerset } from '#ui/defs/powersets/readPowerset.ts'
import { type ParsedPower, parsePowerBlock } from '#ui/defs/powersets/readPower.ts'
import { locateDefBlock } from '#ui/defs/text/defBlocks.ts'
import { findSourceBlock } from '#ui/defs/text/sourceBlocks.ts'
import { standInNoteOf } from '#ui/defs/text/standInNote.ts'
import { type NormalizedPowerset, normalizePowerset } from '#ui/records/powersets/normalizePowerset.ts'
import { CANONICAL_MERGE_TARGET_DIR, type CanonicalSources, readCanonicalText } from './canonicalFiles.ts'
import { type CanonicalIndexEntry, findCanonicalPower } from './canonicalPowers.ts'
import { findCanonicalPowerset } from './canonicalPowersets.ts'

/** Where a stock record came from. */
export interface CanonicalSource {
  canonicalRef: string
  fileName: string
  mergeTarget: string
  /** A power's block without its comments; empty for a powerset. */
  rawBlock: string
  /** The block exactly as the file has it, comments and line ends included. */
  sourceBlock: string
  /** What the file says of itself when it only stands in for the game's own; empty for any other. */
  standInNote: string
}

/** A stock record with its source. */
export interface CanonicalEntity<Model> {
  model: Model
  source: CanonicalSource
}

/** A powerset whose powers say no more than their lines do. */
export type CanonicalPowerset = Omit<NormalizedPowerset, 'powers'> & Pick<ParsedPowerset, 'powers'>

const sourceOf = ({ path, file }: CanonicalIndexEntry, text: string, keyword: string, rawBlock = '') => ({
  canonicalRef: path,
  fileName: file,
  mergeTarget: `${CANONICAL_MERGE_TARGET_DIR}/${file}`,
  rawBlock,
  sourceBlock: findSourceBlock(text, keyword, path) ?? '',
  standInNote: standInNoteOf(text),
})

/**
 * A stock power as its block has it: a value without a line is missing, not a default. Whoever changes one field must
 * find all others as they stand on the server.
 */
export async function loadCanonicalPower(
  path: string,
  sources: CanonicalSources = {},
): Promise<CanonicalEntity<ParsedPower>> {
  const entry = findCanonicalPower(path)
  if (!entry) throw new Error(`Unknown canonical power: ${path}`)
  const text = await readCanonicalText(entry.file, sources)
  const block = locateDefBlock(text, 'Power', entry.path)
  if (!block) throw new Error(`Power block ${entry.path} not found in ${entry.file}`)
  const rawBlock = `Power ${entry.path}\n{${block.body}}\n`
  return { model: parsePowerBlock(block.body, entry.path), source: sourceOf(entry, text, 'Power', rawBlock) }
}

export async function loadCanonicalPowerset(
  path: string,
  sources: CanonicalSources = {},
): Promise<CanonicalEntity<CanonicalPowerset>> {
  const entry = await findCanonicalPowerset(path, sources)
  if (!entry) throw new Error(`Unknown canonical powerset: ${path}`)
  const text = await readCanonicalText(entry.file, sources)
  const set = parsePowersetDef(text, entry.path)
  if (!set) throw new Error(`PowerSet block ${entry.path} not found in ${entry.file}`)
  return { model: { ...normalizePowerset(set), powers: set.powers }, source: sourceOf(entry, text, 'PowerSet') }
}
