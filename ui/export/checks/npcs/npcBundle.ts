import type { ExportFile } from '#ui/records/exportFile.ts'
import { collectBlockFieldNames, findDefBlock } from '../defProbes.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const error = (message: string, fileName?: string) =>
  makeIssue('error', 'NPC Structure', message, fileName ? { fileName } : {})

/** The one file of an NPC. Without a class, a level and a costume the server has nobody to show. */
export function validateNpcBundle(files: readonly ExportFile[]): ValidationIssue[] {
  const file = files.find(({ filename }) => /\.(?:nd|npc|def)$/.test(filename))
  if (!file) return [error('Missing NPC export file.')]

  const { filename, content } = file
  const block = findDefBlock(content, ['NPCDef', 'NPC'])
  if (!block) return [error('NPC export has no NPC block.', filename)]

  const fields = collectBlockFieldNames(block.body)
  return [
    fields.has('Class') ? '' : 'NPC definition is missing Class.',
    fields.has('Level') ? '' : 'NPC definition is missing Level.',
    findDefBlock(content, ['Costume']) ? '' : 'NPC definition is missing a Costume block.',
  ]
    .filter(Boolean)
    .map(message => error(message, filename))
}
