/*
 * Turns the text of a power definition into an incarnate power record. Comments are stripped
 * first, then the block is found by name, and its body is read in several ways: single fields,
 * remaining top-level lines, modifiers and other blocks. The raw text is kept beside the parsed
 * values.
 */
import type { IncarnateFields } from '#ui/records/incarnates/incarnateFields.ts'
import { type IncarnatePower, NO_INCARNATE_LINES } from '#ui/records/incarnates/incarnatePower.ts'
import { INCARNATE_SCHEMA_VERSION } from '#ui/records/incarnates/incarnateStamps.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { blockFields, unescapeText } from '../text/blockFields.ts'
import { lastPathSegment } from '../text/categoryKey.ts'
import { stripLineComments } from '../text/defComments.ts'
import { readTopLevelFields } from '../text/defFields.ts'
import { findPowerBlock } from '../text/findNamedBlock.ts'
import { isAttribMod, splitBody } from '../text/splitBody.ts'
import { readModifiers } from '../text/unknownBlocks.ts'

const TEXT_KEYS = ['DisplayShortHelp', 'DisplayHelp', 'DisplayTargetShortHelp', 'DisplayTargetHelp']

/** The fields of the power itself. A name that follows from the path is left out, so that copies get their own. */
function ownFields(body: string, name: string): IncarnateFields {
  // `DisplayName` is dropped here because the caller stores it as `displayName`.
  const { Name, DisplayName: _, ...lines }: IncarnateFields = readTopLevelFields(body)
  for (const key of TEXT_KEYS) {
    const text = lines[key]
    if (typeof text === 'string') lines[key] = unescapeText(text)
  }
  // The lines of the file are spread last, so they win over the blank defaults. For the path
  // `Incarnate.Judgement.Rust_Storm`, a `Name` of `Rust_Storm` is left out, but any other name is
  // kept.
  return { ...(Name !== undefined && textOf(Name) !== name && { Name }), ...NO_INCARNATE_LINES, ...lines }
}

/** Reads the power of that name, or the first one. */
export function parseIncarnatePowerDef(text: string, name?: string | null): IncarnatePower | undefined {
  const block = findPowerBlock(stripLineComments(text), name)
  if (!block) return undefined

  const { text: read, number } = blockFields(block.body)
  const { lines, blocks } = splitBody(block.body)
  const path = block.name
  const lastSegment = lastPathSegment(path)
  // An empty value gives an empty list, not a list with one empty string.
  const listOf = (value: string) => (value ? [value] : [])
  // The slot is the second part of the path, so `SlotKey` counts only when the path has none. A
  // tier of 0 stays 0, since only a missing one becomes 1.
  return {
    powerPath: path,
    displayName: unescapeText(read('DisplayName')) || lastSegment,
    slotKey: path.split('.')[1] || read('SlotKey'),
    tier: number('Tier') ?? 1,
    fields: ownFields(lines, lastSegment),
    attribMods: readModifiers(block.body),
    assets: {
      iconRef: read('IconName'),
      animationRefs: listOf(read('VisualFX')),
      pfxRefs: listOf(read('include')),
      sfxRefs: [],
    },
    extras: {
      unknownTopLevelFields: {},
      unknownBlocks: blocks.filter(part => !isAttribMod(part)),
      rawSource: text,
    },
    schemaVersion: INCARNATE_SCHEMA_VERSION,
  }
}
