import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import type { SavedTemplate } from '#ui/records/savedTemplate.ts'

/** Returns all saved templates, of every kind. */
export const useTemplates = () => useStoredRecords('Template')

/** Whether a template's name or description contains the text, in any letter case. */
export function matchesSearch({ name, description }: SavedTemplate, text: string): boolean {
  const wanted = text.toLowerCase()
  return name.toLowerCase().includes(wanted) || (description || '').toLowerCase().includes(wanted)
}
