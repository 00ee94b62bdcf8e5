import { withLineEndsOf } from '#ui/defs/merge/fileLines.ts'
import { serializePowerBlock } from '#ui/defs/powersets/powerBlock.ts'
import { serializePowersetsFile } from '#ui/defs/powersets/powersetFiles.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { withImportedName } from '#ui/records/nameInFiles.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { diffTouchesDisplayStrings } from '../changes/diffFields.ts'
import { listClearedKeys, writeStockFields } from '../stock/stockFields.ts'
import { SERVER_CONTENT_FILE_HEADER, splitCanonicalRef } from './exportNames.ts'

const sourceOf = ({ override }: ChangeRecord) => textOf(fieldsOf(override.extras).rawSource)

/** Writes the record's changes into the game's own block. Returns undefined if that isn't possible. */
function writeIntoSource(record: ChangeRecord): string | undefined {
  const source = sourceOf(record)
  return source ? writeStockFields(record.entityType, source, record.diff) : undefined
}

/**
 * The game's block that the override is written into. Undefined if the whole block is written anew. If the game has a new
 * value itself by now, the block gets the old one, so that the field still counts as changed.
 */
export function findSource(record: ChangeRecord): string | undefined {
  if (!writeIntoSource(record)) return undefined
  const { entityType, diff } = record
  const source = sourceOf(record)
  const unchanged = diff.filter(
    entry => !diffTouchesDisplayStrings([entry]) && writeStockFields(entityType, source, [entry]) === source,
  )
  return writeStockFields(
    entityType,
    source,
    unchanged.map(entry => ({ ...entry, after: entry.before })),
  )
}

/** The other lines of the game's block, without those that the record has emptied, which would otherwise come back. */
function sourceFieldsOf({ entityType, override, diff }: ChangeRecord) {
  const cleared = listClearedKeys(entityType, diff)
  const fields = fieldsOf(fieldsOf(override.extras).unknownTopLevelFields)
  return Object.fromEntries(Object.entries(fields).filter(([key]) => !cleared.includes(key)))
}

const withHeader = (header: string, block: string) =>
  withLineEndsOf(block, header) + block + withLineEndsOf(block, '\n\n')

/** Writes the block that replaces the game's own block of the same name. */
export function writeOverrideFragment(record: ChangeRecord): string {
  const { entityType, canonicalRef, override } = record
  const { category, powerset } = splitCanonicalRef(canonicalRef)
  const block = writeIntoSource(record)
  if (entityType === 'power') {
    const header = `${SERVER_CONTENT_FILE_HEADER}\n`
    if (block) return withHeader(header, block)
    const options = { sourceFields: sourceFieldsOf(record) }
    return header + serializePowerBlock(category, powerset, withImportedName(override), options)
  }
  if (block) return withHeader(serializePowersetsFile(category, []).content, block)
  // The writer prefers `icon` to `iconName`, so the edited `iconName` is passed as `icon`.
  const powers = Array.isArray(override.powers) ? override.powers.map(power => withImportedName(fieldsOf(power))) : []
  return serializePowersetsFile(category, [{ ...withImportedName(override), icon: textOf(override.iconName), powers }])
    .content
}
