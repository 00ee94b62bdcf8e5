/*
 * Finds an NPC's file by its ending, then the NPC block in it, and reports what is lacking. A
 * missing file or block ends the check with a single error; after that, up to three missing parts
 * are reported together.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { collectBlockFieldNames, findDefBlock } from '../defProbes.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const error = (message: string, where: Pick<ValidationIssue, 'fileName' | 'field'> = {}) =>
  makeIssue('error', 'NPC Structure', message, where)

/** Checks the file of an NPC. Without a class, a level and a costume, the server can't show it. */
export function validateNpcBundle(files: readonly ExportFile[]): ValidationIssue[] {
  const file = files.find(({ filename }) => /\.(?:nd|npc|def)$/.test(filename))
  if (!file) return [error('Missing NPC export file.')]

  const { filename, content } = file
  const block = findDefBlock(content, ['NPCDef', 'NPC'])
  if (!block) return [error('NPC export has no NPC block.', { fileName: filename })]

  const fields = collectBlockFieldNames(block.body)
  // `field` is the name in the record, which can differ from the word in the file: Class belongs
  // to `className`.
  const lacks = (field: string, what: string) =>
    error(`NPC definition is missing ${what}.`, { fileName: filename, field })
  // Class and Level have to be fields of the NPC block, while Costume is sought as a block in the
  // whole content.
  return [
    ...(fields.has('Class') ? [] : [lacks('className', 'Class')]),
    ...(fields.has('Level') ? [] : [lacks('level', 'Level')]),
    ...(findDefBlock(content, ['Costume']) ? [] : [lacks('costume', 'a Costume block')]),
  ]
}
