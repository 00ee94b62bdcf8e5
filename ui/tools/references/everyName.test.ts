/*
 * Checks, for each field listed as referring to another record, that the reference is followed
 * through the whole life of its target. Each row of the table becomes one test: a user record is
 * built from the path and text, then the target is added, renamed, reverted and deleted. After
 * each step the user is read from storage again and its references are collected. The target
 * always has the id "named" and the user the id "user", so a reference is right if it leads to
 * "named" whatever the name is by then.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { fileVersion } from '#ui/data/versions.ts'
import { collectOutgoingReferences } from '#ui/export/references/outgoingReferences.ts'
import { storedNames } from '#ui/export/references/projectNames.ts'
import type { AskedQuestion } from '#ui/kit/dialogs/askUser.ts'
import type { StoredContentType } from '#ui/records/contentTypes.ts'
import type { EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import { toInherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { createMechanicFromTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { revertRecord } from '../history/revertRecord.ts'
import { saveNamedRecord } from '../rename/saveNamedRecord.ts'

/** A made-up record that others refer to, before and after it is renamed. */
interface Named {
  type: StoredContentType
  before: object
  after: object
}

/**
 * The name is the only difference between two mechanics made here, so saving one over the other is
 * purely a rename.
 */
const mechanic = (name: string) =>
  toInherentMechanicRecord(
    createMechanicFromTemplate({ templateId: 'archetype-meter', name, classGate: 'Class_Brute' }),
  )

/**
 * Its power is written Owl_Ranged.Ember.Spark: the category key, the name of the set and the name
 * of the power. Renaming the set changes the middle part and renaming the power the last, so both
 * need a target of their own.
 */
const ember = { name: 'Ember', categoryKey: 'Owl_Ranged', archetypeTarget: 'Owl', powers: [{ name: 'Spark' }] }
const SET: Named = { type: 'Powerset', before: ember, after: { ...ember, name: 'Blaze' } }
const POWER: Named = { type: 'Powerset', before: ember, after: { ...ember, powers: [{ name: 'Flare' }] } }
const CLASS: Named = { type: 'Archetype', before: { name: 'Owl' }, after: { name: 'Fox' } }
const EFFECT: Named = { type: 'Animation', before: { name: 'Zap', fields: {} }, after: { name: 'Bang', fields: {} } }
const TEMPORARY: Named = { type: 'TemporaryPower', before: { name: 'Glove' }, after: { name: 'Mitten' } }
/** Names in files that no form accepts stay as they are while nobody changes them. */
const imported = (name: string) => ({ name, importedText: { text: '', reading: { name } } })
const GLOVE: Named = { type: 'TemporaryPower', before: imported('EMP-Glove'), after: { name: 'Mitten' } }
/**
 * Changes the name of the set and that of its power in one save, so two parts of the same path
 * have to follow together.
 */
const RAY: Named = {
  type: 'Powerset',
  before: { ...ember, ...imported('X-Ray'), powers: [imported("Rook's__Eye")] },
  after: ember,
}
const INHERENT: Named = { type: 'InherentPower', before: { name: 'Calm' }, after: { name: 'Peace' } }
/**
 * The text that refers to it is Inherent.Inherent.Wrath_Buff, so a name derived from that of the
 * mechanic has to follow too.
 */
const STEP: Named = { type: 'InherentPower', before: mechanic('Wrath'), after: mechanic('Ire') }
const INSPIRATION: Named = { type: 'Inspiration', before: { name: 'Breeze' }, after: { name: 'Gust' } }
/**
 * Has no name field: what changes is the last part of its power path.
 */
const INCARNATE: Named = {
  type: 'IncarnatePower',
  before: { powerPath: 'Incarnate.Alpha.Wave' },
  after: { powerPath: 'Incarnate.Alpha.Flood' },
}
const SALVAGE: Named = { type: 'Salvage', before: { Name: 'Dial' }, after: { Name: 'Face' } }
const RECIPE: Named = { type: 'Recipe', before: { Name: 'Clock' }, after: { Name: 'Watch' } }
/**
 * Only the name of the single enhancement changes, while the set stays Tick. A recipe writes that
 * name twice, as in Boosts.Tick_A.Tick_A, and both have to change.
 */
const enhancements = (Name: string) => ({ Name: 'Tick', boostSet: { Name: 'Tick' }, enhancements: [{ Name }] })
const ENHANCEMENT: Named = { type: 'EnhancementSet', before: enhancements('Tick_A'), after: enhancements('Tock_A') }

/** The fields in which records of each kind refer to another one, with the text there and the record it means. */
const NAMES: { readonly [From in StoredContentType]: readonly (readonly [at: string, text: string, named: Named])[] } =
  {
    Powerset: [
      ['archetypeTarget', 'Owl', CLASS],
      ['powers[].animation', 'Zap', EFFECT],
      ['powers[].visualFX', String.raw`menu\Powers\AnimFX\Zap.pfx`, EFFECT],
      ['powers[].powerRedirector', 'Owl_Ranged.Ember.Spark', POWER],
      ['powers[].attribMods[].fields.Reward', 'Temporary_Powers.Temporary_Powers.Glove', TEMPORARY],
      ['powers[].attribMods[].fields.Reward', 'Temporary_Powers.Temporary_Powers.EMP-Glove', GLOVE],
      ['powers[].attribMods[].fields.Requires', 'Inherent.Inherent.Wrath_Buff source.ownPower?', STEP],
      ['powers[].extras.unknownTopLevelFields.BuyRequires', '$archetype @Class_Owl ==', CLASS],
    ],
    Archetype: [
      ['primaryPowersets[]', 'Ember', SET],
      ['secondaryPowersets[]', 'Ember', SET],
      ['inherentPowers[]', 'Calm', INHERENT],
    ],
    InherentPower: [
      ['associatedWith', 'Owl', CLASS],
      ['associatedWith', 'Ember', SET],
      ['animation', 'Zap', EFFECT],
      ['attribMods[].reward', 'Owl_Ranged.Ember.Spark', SET],
      ['mechanic.classGate', 'Class_Owl', CLASS],
      ['mechanic.powerGate', 'Owl_Ranged.Ember.Spark', POWER],
      ['attribMods[].requires', "Owl_Ranged.X-Ray.Rook's__Eye owned?", RAY],
    ],
    TemporaryPower: [
      ['animation', 'Zap', EFFECT],
      ['activateRequires', 'Owl_Ranged.Ember.Spark owned?', POWER],
      ['attribMods[].fields.Reward', 'Inspirations.Small.Breeze', INSPIRATION],
    ],
    Inspiration: [
      ['visualFX', String.raw`menu\Powers\AnimFX\Zap.pfx`, EFFECT],
      ['attribMods[].requires', 'Inherent.Inherent.Calm owned?', INHERENT],
    ],
    IncarnatePower: [
      ['fields.VisualFX', String.raw`menu\Powers\AnimFX\Zap.pfx`, EFFECT],
      ['attribMods[].fields.Reward', 'Incarnate.Alpha.Wave', INCARNATE],
    ],
    NPC: [
      ['temporaryPowersForSale[].powerName', 'Glove', TEMPORARY],
      ['itemsForSale[].itemName', 'Clock', RECIPE],
      ['itemsToBuy[].itemName', 'Breeze', INSPIRATION],
      ['itemsForSale[].currency', 'Dial', SALVAGE],
      ['className', 'Class_Owl', CLASS],
    ],
    Animation: [],
    Salvage: [],
    Recipe: [
      ['SalvageComponents[].salvage', 'Dial', SALVAGE],
      ['RecipeReward', 'Clock', RECIPE],
      ['EnhancementReward', 'Boosts.Tick_A.Tick_A', ENHANCEMENT],
    ],
    EnhancementSet: [
      ['enhancements[].AttribMods[].Reward', 'Owl_Ranged.Ember.Spark', POWER],
      ['boostSet.Bonuses[].AutoPowers[]', 'Temporary_Powers.Temporary_Powers.Glove', TEMPORARY],
    ],
  }

/** A record that has a text at a path. Its parts have names, as all that are stored. */
function holding(path: string, text: string): unknown {
  // Takes the first step off the path and builds the rest by recursion. "powers[].animation" gives
  // the field "powers", the list mark and the rest "animation", so "Zap" ends up as the animation
  // of a single part in the list "powers". An empty path matches nothing, which ends the recursion
  // with the text itself.
  const [, field = '', isList, rest = ''] = /^(\w+)(\[\])?\.?(.*)$/.exec(path) ?? []
  if (!field) return text
  const inner = holding(rest, text)
  // Only objects in lists get a name; a text such as the one at "primaryPowersets[]" stays a plain
  // item. The names come first, so a field of the path would win over them.
  const value = isList && typeof inner === 'object' ? { name: 'Part', Name: 'Part', ...inner } : inner
  return { [field]: isList ? [value] : value }
}

const store = storageManager.localProvider
/**
 * Takes the place of the global dispatchEvent and answers yes to each question, since a save that
 * asks the user would otherwise wait for an answer.
 */
const agree = vi.fn((event: CustomEvent<AskedQuestion>) => event.detail.answer(true))

beforeAll(loadArchetypeCatalog)
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  openTestStorage()
  // The calls are counted per test, so those of the row before must not remain.
  agree.mockClear()
  vi.stubGlobal('dispatchEvent', agree)
})

const ROWS = Object.entries(NAMES).flatMap(([from, rows]) =>
  rows.map(row => [from as StoredContentType, ...row] as const),
)

test.each(ROWS)('%s, %s: %s is found, followed and missed', async (from, at, text, { type, before, after }) => {
  const save = (record: object) => saveNamedRecord<EntityType>(type, record as EntityRecords[EntityType], 'named', {})
  // Reads the user from storage on each call, because a rename rewrites it there. A found target
  // gives its id, a missing one its type and clue, and a name that is neither gives undefined.
  const lead = () => {
    const user = store.list(from).find(({ id }) => id === 'user') ?? {}
    return collectOutgoingReferences(from, user, storedNames()).map(
      ({ entityId, entityType, clue }) => entityId ?? (clue && `${entityType}: ${clue}`),
    )
  }
  // The id and names come after the built fields so that they win. For a recipe that refers to a
  // recipe, the two ids keep user and target apart in the same list.
  store.bulkImport(from, [{ ...Object(holding(at, text)), id: 'user', name: 'User', Name: 'User' }])
  // Nothing has the name yet, and it must not be reported as missing either: a clue would show up
  // here as text.
  expect(lead().filter(Boolean)).toEqual([])

  store.bulkImport(type, [{ ...before, id: 'named' }])
  // Files the state before the rename as a version, which is what the revert below goes back to.
  const first = fileVersion({ entityType: type, entityId: 'named', snapshot: before }, {})
  expect(lead()).toEqual(['named'])

  // The target now has another name, so the user can only lead to it if its text was changed as
  // well.
  await save(after)
  expect(lead()).toEqual(['named'])
  await revertRecord(first, '')
  expect(lead()).toEqual(['named'])
  // One question for the rename and one for the revert, which renames the target back.
  expect(agree).toHaveBeenCalledTimes(2)

  // The same name that had no clue before the target existed has one now that the target was
  // deleted.
  store.remove(type, 'named')
  expect(lead()).toEqual([`${type}: It was deleted.`])
})
