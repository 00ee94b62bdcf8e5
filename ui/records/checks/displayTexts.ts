import { textOf } from '../looseValue.ts'
import { type EditorValidationIssue, type Fields, warning } from './editorCheck.ts'

/** The texts that stand in quotes in definition files. */
const DISPLAY_FIELDS = ['displayName', 'displayShortHelp', 'displayHelp', 'description', 'categoryDisplayName'] as const

/** What would become of a text on its way to the players. */
export function textFaultOf(text: string): string | undefined {
  if (text.includes('//'))
    return 'Definition files take everything behind "//" for a comment: players would not see it.'
  const depths = Array.from(text.matchAll(/[{}]/g), ([brace]) => (brace === '{' ? 1 : -1))
  let depth = 0
  const isOpen = depths.some(step => (depth += step) < 0) || depth !== 0
  return isOpen ? 'A single brace in a text can end its block early in definition files.' : undefined
}

/** Whether the texts for players come out of a definition file as they went in. */
export const checkDisplayTexts = (
  record: Fields,
  fields: readonly string[] = DISPLAY_FIELDS,
): EditorValidationIssue[] =>
  fields.flatMap(field => {
    const fault = textFaultOf(textOf(record[field]))
    return fault ? warning(field, fault) : []
  })
