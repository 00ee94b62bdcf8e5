import { textOf } from '../looseValue.ts'
import { type EditorValidationIssue, type Fields, warning } from './editorCheck.ts'

/** The texts that are in quotes in definition files. */
const DISPLAY_FIELDS = ['displayName', 'displayShortHelp', 'displayHelp', 'description', 'categoryDisplayName'] as const

/** Tells why players would not see a text as it was written; undefined if they would. */
export function textFaultOf(text: string): string | undefined {
  if (text.includes('//'))
    return 'Definition files take everything behind "//" for a comment: players would not see it.'
  const depths = Array.from(text.matchAll(/[{}]/g), ([brace]) => (brace === '{' ? 1 : -1))
  let depth = 0
  const isOpen = depths.some(step => (depth += step) < 0) || depth !== 0
  return isOpen ? 'A single brace in a text can end its block early in definition files.' : undefined
}

/** Checks that the texts for players survive being written to a definition file. */
export const checkDisplayTexts = (
  record: Fields,
  fields: readonly string[] = DISPLAY_FIELDS,
): EditorValidationIssue[] =>
  fields.flatMap(field => {
    const fault = textFaultOf(textOf(record[field]))
    return fault ? warning(field, fault) : []
  })
