/*
 * Writes a modifier back as an indented block, in which the fields and nested blocks that the
 * editor doesn't know are kept beside the known ones.
 */
import type { AttribModBlock } from '#ui/records/attribMod.ts'
import type { Loose } from '#ui/records/loose.ts'
import { writeBlocks } from './blockRows.ts'
import { overlayFields, writeSortedFields } from './sortedFields.ts'

/** Writes an `AttribMod` block, its lines sorted by key. */
export function writeAttribMod({ fields, extras }: Loose<AttribModBlock>): string {
  const lines = writeSortedFields(overlayFields(extras?.unknownFields, fields), { keyWidth: 18, tabs: 2 })
  return `\n\tAttribMod\n\t{\n${lines}${writeBlocks(extras?.unknownBlocks)}\t}\n`
}
