import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import type { SavedTemplate } from '#ui/records/savedTemplate.ts'

/** Every saved template, of all pages. */
export const useTemplates = () => useStoredRecords('Template')

/** Whether a template's name or description holds the text, in whatever case. */
export function matchesSearch({ name, description }: SavedTemplate, text: string): boolean {
  const wanted = text.toLowerCase()
  return name.toLowerCase().includes(wanted) || (description || '').toLowerCase().includes(wanted)
}
