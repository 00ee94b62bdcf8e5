import { type ParsedPower, parsePowerBlock } from '#ui/defs/powersets/readPower.ts'
import { parsePowersetDef, type ParsedPowerset } from '#ui/defs/powersets/readPowerset.ts'
import { locateDefBlock } from '#ui/defs/text/defBlocks.ts'
import { findSourceBlock } from '#ui/defs/text/sourceBlocks.ts'
import { standInNoteOf } from '#ui/defs/text/standInNote.ts'
import { type NormalizedPowerset, normalizePowerset } from '#ui/records/powersets/normalizePowerset.ts'
import { CANONICAL_MERGE_TARGET_DIR, type CanonicalSources, readCanonicalText } from './canonicalFiles.ts'
import { type CanonicalIndexEntry, findCanonicalPower, loadCanonicalPowers } from './canonicalPowers.ts'
import { findCanonicalPowerset } from './canonicalPowersets.ts'

/** The source of a stock record. */
export interface CanonicalSource {
  canonicalRef: string
  fileName: string
  mergeTarget: string
  /** A power's block without its comments; empty for a powerset. */
  rawBlock: string
  /** The block exactly as the file has it, comments and line ends included. */
  sourceBlock: string
  /** The note in a file that only replaces the game's own; empty for any other. */
  standInNote: string
}

/** A stock record with its source. */
export interface CanonicalEntity<Model> {
  model: Model
  source: CanonicalSource
}

/** A powerset whose powers only have the fields of their lines, without defaults. */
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
 * Loads a stock power exactly as in its block: a value without a line is missing, not a default. A user who changes one
 * field must find all others as they are on the server.
 */
export async function loadCanonicalPower(
  path: string,
  sources: CanonicalSources = {},
): Promise<CanonicalEntity<ParsedPower>> {
  await loadCanonicalPowers()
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
