import { sanitizeAnimationFileName } from './animations/animationFileName.ts'
import { validateInternalName } from './checks/internalName.ts'
import type { StoredContent } from './contentReaders.ts'
import { sanitizeIdentifier } from './identifier.ts'
import { fieldsOf, textOf } from './looseValue.ts'
import { isMessageKey } from './messageKeys.ts'
import { nameInFiles } from './nameInFiles.ts'

/** The fields with the names of a record: the one in the game's files, and the one on the screen. */
export interface NameFields {
  readonly internal: string
  readonly shown: string
}

const USUAL: NameFields = { internal: 'name', shown: 'displayName' }
const CRAFTED: NameFields = { internal: 'Name', shown: 'DisplayName' }

const NAME_FIELDS: Readonly<Record<StoredContent, NameFields>> = {
  Powerset: USUAL,
  Archetype: USUAL,
  InherentPower: USUAL,
  TemporaryPower: USUAL,
  Inspiration: USUAL,
  NPC: USUAL,
  Animation: USUAL,
  Salvage: CRAFTED,
  Recipe: CRAFTED,
  EnhancementSet: CRAFTED,
  IncarnatePower: { internal: 'powerPath', shown: 'displayName' },
  IncarnateSlot: { internal: 'slotKey', shown: 'displayName' },
}

const fieldsByType: ReadonlyMap<string, NameFields> = new Map(Object.entries(NAME_FIELDS))

/** Templates and other records that are no content have the usual fields. */
export const nameFieldsOf = (entityType: string): NameFields => fieldsByType.get(entityType) ?? USUAL

/** Returns the names of a record of any kind. */
export function namedRecord(entityType: string, record: object): { name: string; displayName: string } {
  const { internal, shown } = nameFieldsOf(entityType)
  const fields = fieldsOf(record)
  return { name: textOf(fields[internal]), displayName: textOf(fields[shown]) }
}

/**
 * Returns a name as the files of its kind spell it, to compare it with others: two names can become the same there.
 * `record` is the one that has the name, since an imported name stays as it is.
 */
export function comparedName(entityType: string, name: string, record: object = {}): string {
  if (entityType === 'Animation') return sanitizeAnimationFileName(name)
  // Names of other kinds can't contain such signs: the checks reject them.
  return nameFieldsOf(entityType) !== USUAL || /\W/.test(name) ? name : nameInFiles({ ...record, name })
}

/**
 * Returns a name that forms accept, since some of those in files would be refused. In a path, only the last part
 * changes.
 */
export const acceptedName = (entityType: string, name: string): string =>
  entityType === 'Animation'
    ? sanitizeAnimationFileName(name)
    : name.replace(/[^.]*$/, own =>
        validateInternalName(own).ok ? own : sanitizeIdentifier(own).replace(/^(?=\d)/, 'My_'),
      )

/** All fields that have the name of some kind of record. The first that is set counts. */
const ANY_NAME = ['displayName', 'name', 'DisplayName', 'Name', 'powerPath', 'slotKey'] as const

/** Returns the name of a record of any kind, as shown on the screen. */
export function nameOf(record: object): string {
  const fields = fieldsOf(record)
  const names = ANY_NAME.map(field => textOf(fields[field])).filter(Boolean)
  // A message key tells users nothing, so it is only used if there is no other name.
  return names.find(name => !isMessageKey(name)) ?? names[0] ?? ''
}

/** Returns the description of a record, or else its help text. A help text that only repeats the name is left out. */
export function descriptionOf(record: object): string {
  const { description, displayHelp } = fieldsOf(record)
  const help = textOf(displayHelp)
  return textOf(description) || (help === nameOf(record) ? '' : help)
}
