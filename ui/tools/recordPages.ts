import type { PageName } from '#ui/kit/pages.ts'

/** The page that edits a record; without an id it starts a new one. */
export const CREATE_PAGE_BY_TYPE: ReadonlyMap<string, PageName> = new Map([
  ['Powerset', 'CreatePowerset'],
  ['Archetype', 'CreateArchetype'],
  ['NPC', 'CreateNPC'],
  ['InherentPower', 'CreateInherentPower'],
  ['TemporaryPower', 'CreateTemporaryPower'],
  ['Inspiration', 'CreateInspiration'],
  ['Animation', 'CreateAnimation'],
  ['Salvage', 'CreateSalvage'],
  ['Recipe', 'CreateRecipe'],
  ['Template', 'ManageTemplates'],
])

/** The page that shows a record. An animation has none of its own: its editor shows it. */
export const VIEW_PAGE_BY_TYPE: ReadonlyMap<string, PageName> = new Map([
  ['Powerset', 'ViewPowerset'],
  ['Archetype', 'ViewArchetype'],
  ['InherentPower', 'ViewInherentPower'],
  ['TemporaryPower', 'ViewTemporaryPower'],
  ['Inspiration', 'ViewInspiration'],
  ['NPC', 'ViewNPC'],
  ['Animation', 'CreateAnimation'],
])
