import type { EntityType } from '#ui/records/entityRecord.ts'

type Fields = Readonly<Record<string, unknown>>

const isObject = (value: unknown) => typeof value === 'object' && value !== null
const hasAny = (record: Fields, ...fields: string[]) => fields.some(field => Object.hasOwn(record, field))

/** The fields that tell the type of a record without a type stamp. The first line that fits decides. */
const SHAPES: readonly (readonly [EntityType, (record: Fields) => boolean])[] = [
  ['DashboardLayout', record => Array.isArray(record.widgets)],
  ['EntityChangeLog', record => hasAny(record, 'changeType')],
  ['InherentPower', record => record.entityKind === 'InherentMechanic' || isObject(record.mechanic)],
  ['NPC', record => hasAny(record, 'spawnLocation', 'costume', 'faction', 'className', 'dialog')],
  ['Animation', record => isObject(record.fields) || hasAny(record, 'particleEffects', 'timing', 'sourceTemplateId')],
  ['TemporaryPower', record => hasAny(record, 'charges', 'lifeTime', 'usageTime', 'categoryDisplayName')],
  ['InherentPower', record => hasAny(record, 'associatedWith')],
  ['Animation', record => typeof record.duration === 'number' && !hasAny(record, 'effectType')],
]

/** The type of an older record in a shared store, as its fields tell it; undefined when they don't. */
export const typeByShape = (record: Fields) => SHAPES.find(([, fits]) => fits(record))?.[0]
