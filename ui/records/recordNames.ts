import { sanitizeAnimationFileName } from './animations/animationFileName.ts'
import { sanitizeIdentifier } from './identifier.ts'
import { fieldsOf, textOf } from './looseValue.ts'
import { isPStringKey } from './messageKeys.ts'

/** The fields by which a record is known: in the game's files, and on the screen. */
export interface NameFields {
  readonly internal: string
  readonly shown: string
}

const USUAL: NameFields = { internal: 'name', shown: 'displayName' }
const CRAFTED: NameFields = { internal: 'Name', shown: 'DisplayName' }

/** The kinds of records that name themselves in fields of their own. */
const NAME_FIELDS: ReadonlyMap<string, NameFields> = new Map([
  ['Salvage', CRAFTED],
  ['Recipe', CRAFTED],
  ['EnhancementSet', CRAFTED],
  ['IncarnatePower', { internal: 'powerPath', shown: 'displayName' }],
  ['IncarnateSlot', { internal: 'slotKey', shown: 'displayName' }],
])

export const nameFieldsOf = (entityType: string): NameFields => NAME_FIELDS.get(entityType) ?? USUAL

/** The names of a record, whatever its kind calls them. */
export function namedRecord(entityType: string, record: object): { name: string; displayName: string } {
  const { internal, shown } = nameFieldsOf(entityType)
  const fields = fieldsOf(record)
  return { name: textOf(fields[internal]), displayName: textOf(fields[shown]) }
}

/** How the files of a kind spell a name. They lack some signs, and so two names can become one. */
export function nameInFiles(entityType: string, name: string): string {
  if (entityType === 'Animation') return sanitizeAnimationFileName(name)
  // The names of other kinds may have no signs, and are refused for them.
  return NAME_FIELDS.has(entityType) || /\W/.test(name) ? name : sanitizeIdentifier(name)
}

/** Every field that names a record of some kind, in the order in which they are asked. */
const ANY_NAME = ['displayName', 'name', 'DisplayName', 'Name', 'powerPath', 'slotKey'] as const

/** What a record of whatever kind is called on the screen. */
export function nameOf(record: object): string {
  const fields = fieldsOf(record)
  const names = ANY_NAME.map(field => textOf(fields[field])).filter(Boolean)
  // A key into the game's string tables tells nobody which record is meant.
  return names.find(name => !isPStringKey(name)) ?? names[0] ?? ''
}

/** What a record says of itself. Where its file has no help for players, the page only knows the name again. */
export function descriptionOf(record: object): string {
  const { description, displayHelp } = fieldsOf(record)
  const help = textOf(displayHelp)
  return textOf(description) || (help === nameOf(record) ? '' : help)
}
