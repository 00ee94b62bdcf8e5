import { useQuery } from '@tanstack/react-query'
import { ENTITY_TABLES } from '#ui/data/entityTables.ts'
import { templateRepository } from '#ui/data/repositories.ts'
import type { SavedTemplate } from '#ui/records/savedTemplate.ts'

/** Every saved template, of all pages. */
export const useTemplates = () =>
  useQuery({ queryKey: [ENTITY_TABLES.Template.list], queryFn: () => templateRepository.list() })

/** Whether a template's name or description holds the text, in whatever case. */
export function matchesSearch({ name, description }: SavedTemplate, text: string): boolean {
  const wanted = text.toLowerCase()
  return name.toLowerCase().includes(wanted) || (description || '').toLowerCase().includes(wanted)
}
