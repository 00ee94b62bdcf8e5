/*
 * Works out which names and paths a stored record brings into the game's files. `definitionsOf`
 * picks a definer by content type, lets it list the record or its parts, and drops what has no
 * name or no path. The type of the table demands an entry for each stored content type, and both
 * `isStoredContent` and `STORED_CONTENT` draw on that table, so a new type is added in one place.
 */
import type { StoredContentType } from '#ui/records/contentTypes.ts'
import { boostPath } from '#ui/records/enhancements/enhancementDraft.ts'
import type { EntityRecords } from '#ui/records/entityRecord.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { INHERENT_SET_PATH } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { getInspirationSetName } from '#ui/records/inspirations/inspirationPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf, listOf, textOf } from '#ui/records/looseValue.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import { TEMPORARY_POWERS_SET } from '#ui/records/temporary-powers/temporaryPower.ts'
import { animationFileStem, effectPathOf } from './animations/animationFiles.ts'
import { classNameOf } from './archetypes/archetypeNames.ts'
import { temporaryPowerName } from './temporary-powers/temporaryPowerBlock.ts'

/** A record, or a part of it, that has a name of its own in the game's files. */
export interface Definition {
  name: string
  /** The path by which the game's files refer to it, such as `Blaster_Ranged.Ember.Spark` or `Class_Owl`. */
  path: string
  content: object
}

type Definer<T extends StoredContentType> = (record: Loose<EntityRecords[T]>) => readonly Definition[]

const defineItself =
  <R extends object>(pathOf: (record: R) => string) =>
  (record: R): Definition[] => {
    // `powerPath` steps in only where `name` is null or undefined; an empty `name` is not
    // replaced.
    const { name, powerPath } = fieldsOf(record)
    return [{ name: textOf(name ?? powerPath), path: pathOf(record), content: record }]
  }

const none = () => []

/** Salvage, recipes and NPCs have no paths, because the game's files refer to them by name. */
const DEFINERS: { readonly [T in StoredContentType]: Definer<T> } = {
  Powerset: powerset => {
    const path = namingOf(powerset).powersetPath
    // The paths of the powers are built on that of the set, so without it none of them can be
    // listed.
    if (!path) return []
    const powers = listOf(powerset.powers).flatMap(power => {
      const name = textOf(power.name)
      return name ? { name, path: `${path}.${nameInFiles(power)}`, content: power } : []
    })
    return [{ name: textOf(powerset.name), path, content: powerset }, ...powers]
  },
  Archetype: defineItself(archetype => `Class_${classNameOf(archetype)}`),
  InherentPower: power => {
    const mechanic = mechanicFromRecord(power)
    // A record that yields no mechanic counts as one power of the inherent set. Otherwise each
    // power of the mechanic is listed, with the step and not the record as its content.
    if (!mechanic) return defineItself((one: typeof power) => `${INHERENT_SET_PATH}.${nameInFiles(one)}`)(power)
    return mechanic.powers.map(step => ({ name: step.name, path: step.path, content: step }))
  },
  TemporaryPower: defineItself(power => `${TEMPORARY_POWERS_SET}.${temporaryPowerName(power)}`),
  Inspiration: defineItself(
    inspiration => `Inspirations.${getInspirationSetName(inspiration)}.${nameInFiles(inspiration)}`,
  ),
  IncarnatePower: defineItself(({ powerPath }) => textOf(powerPath).trim()),
  Animation: defineItself(animation => effectPathOf(animationFileStem(animation))),
  // Only the enhancements are listed, not the set around them.
  EnhancementSet: ({ enhancements }) =>
    listOf(enhancements).map(enhancement => {
      const name = textOf(enhancement.Name)
      return { name, path: boostPath(name), content: enhancement }
    }),
  NPC: none,
  Salvage: none,
  Recipe: none,
}

/**
 * The record's type is widened to `object` here, so callers must pass a record that fits the
 * content type. A map also finds nothing for inherited names such as `toString`.
 */
const definers: ReadonlyMap<string, (record: object) => readonly Definition[]> = new Map(Object.entries(DEFINERS))

export const isStoredContent = (entityType: string): entityType is StoredContentType => definers.has(entityType)

export const STORED_CONTENT: readonly StoredContentType[] = [...definers.keys()].filter(isStoredContent)

/** Lists what a record defines, the record itself first. Anything without a name is left out. */
export const definitionsOf = (entityType: string, record: object): readonly Definition[] =>
  (definers.get(entityType)?.(record) ?? []).filter(({ name, path }) => name && path)
