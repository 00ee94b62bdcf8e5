/*
 * Runs renames from start to end against a small local store and checks what the other records,
 * their versions and their drafts hold afterwards. Most tests fill the store, call `planRename`
 * for the list of updates and hand that to `renameRecord`; some go through `saveNamedRecord`,
 * which asks the user first. Between plan and rename a test may change or delete records, because
 * the plan must work on what is stored when it is applied. The store is shared by the tests, so
 * each one that uses it opens a new test storage first.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { findLatestDraft } from '#ui/data/drafts.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { textsAt } from '#ui/export/references/referenceFields.ts'
import type { AskedQuestion } from '#ui/kit/dialogs/askUser.ts'
import { newAnimation } from '#ui/records/animations/animation.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { newAttribMod } from '#ui/records/attribMod.ts'
import { newRecipe } from '#ui/records/crafting/recipe.ts'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import { createDefaultEnhancement } from '#ui/records/enhancements/enhancementDraft.ts'
import { toStoredSet } from '#ui/records/enhancements/enhancementSet.ts'
import { mechanicFromRecord, toInherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { newInherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { createMechanicFromTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { duplicateRecord } from '../duplicate/duplicateRecord.ts'
import { planRename, renameRecord } from './renameRecord.ts'
import { saveNamedRecord } from './saveNamedRecord.ts'

const store = storageManager.localProvider
/**
 * Matches the powerset that `fillStores` creates. Tests for other records build a `Renaming` of
 * their own.
 */
const renaming = { entityType: 'Powerset', entityId: 'fire', oldName: 'Fire', newName: 'Flame' }

beforeEach(() => vi.spyOn(console, 'warn').mockImplementation(() => {}))

/**
 * Small enough that the test of a full store can use up the rest with one long text.
 */
const CAPACITY = 10_000

/**
 * Creates a powerset "Fire" that a class lists twice and an animation names once. The animation
 * has the id "fire" too, so a lookup that ignores the type would mix up the two records.
 */
function fillStores(capacity = CAPACITY) {
  const storage = openTestStorage(capacity)
  store.create('Powerset', { ...newPowerset('Fire'), id: 'fire', displayName: 'Fire' })
  store.create('Powerset', { ...newPowerset('Ice'), id: 'ice' })
  const mage = { ...newArchetype('Mage'), primaryPowersets: ['Fire', 'Ice'], secondaryPowersets: ['Fire'] }
  store.create('Archetype', { id: 'mage', ...mage })
  store.create('Animation', { ...newAnimation(), id: 'fire', powerset: 'Fire' })
  return storage
}

test('references follow, other fields stay, and everything that changed has a version', async () => {
  fillStores()
  const plan = await planRename(renaming)
  // Swaps the sets and changes the icon after the scan. An update that wrote back the scanned
  // record would lose both changes, and one that went by position would rename "Ice".
  store.update('Archetype', 'mage', { primaryPowersets: ['Ice', 'Fire'], icon: 'changed since the scan' })
  await renameRecord(renaming, plan)

  // Only the name by which other records refer to the set changes; the display name stays "Fire".
  expect(store.get('Powerset', 'fire')).toMatchObject({ name: 'Flame', displayName: 'Fire' })
  expect(store.get('Archetype', 'mage')).toMatchObject({
    primaryPowersets: ['Ice', 'Flame'],
    secondaryPowersets: ['Flame'],
    icon: 'changed since the scan',
  })
  expect(store.get('Animation', 'fire')).toMatchObject({ powerset: 'Flame' })
  // The class names the set in two fields but gets one version, as versions are collected by type
  // and id. Those of the references are filed before that of the renamed record.
  expect(store.list('Version').map(({ entityType, entityId }) => `${entityType} ${entityId}`)).toEqual([
    'Archetype mage',
    'Animation fire',
    'Powerset fire',
  ])
})

test('what was typed in a form is still offered after a rename, with the new name in it', async () => {
  // Months count from 0, so 6 is July; only the order of the minutes matters here.
  const at = (minute: number) => new Date(2026, 6, 1, 10, minute)
  // Only `Date` is faked. Real timers keep running, so awaited work is not held up.
  vi.useFakeTimers({ toFake: ['Date'], now: at(1) })
  fillStores()
  const typed = (entityType: 'Powerset' | 'Archetype', entityId: string, fields: object, minute: number) => {
    // A draft holds the whole record with the typed fields laid over it, so it has its own copy of
    // the old name, which the rename must change as well.
    const draftData = { ...store.get(entityType, entityId), ...fields }
    const rest = { entityName: '', isRecovery: false, expiresAt: '' }
    store.create('Draft', { entityType, entityId, draftData, lastSaved: at(minute).toISOString(), ...rest })
  }
  typed('Archetype', 'mage', { icon: 'half' }, 2)
  typed('Archetype', 'mage', { icon: 'whole' }, 3)
  typed('Powerset', 'fire', { description: 'typed' }, 2)
  // Dated 10:00, a minute before the records are created at 10:01, so this draft is out of date
  // from the start and must not be offered.
  typed('Powerset', 'ice', { description: 'given up' }, 0)

  // The rename happens at 10:04, later than every draft. The drafts from 10:02 and 10:03 must
  // still count as newer than the records that the rename writes.
  vi.setSystemTime(at(4))
  await renameRecord(renaming, await planRename(renaming))
  vi.useRealTimers()
  const offered = async (entityType: string, id: string) => (await findLatestDraft(entityType, id))?.draftData
  // Of the two drafts of the class the later one wins, hence "whole" and not "half".
  expect(await offered('Archetype', 'mage')).toMatchObject({
    icon: 'whole',
    primaryPowersets: ['Flame', 'Ice'],
    secondaryPowersets: ['Flame'],
  })
  expect(await offered('Powerset', 'fire')).toMatchObject({ name: 'Flame', description: 'typed' })
  expect(await offered('Powerset', 'ice')).toBeUndefined()
})

test('a power goes on showing an animation whose file has a new name', async () => {
  fillStores()
  // The animation is named inside a file path here, not as a field of its own, so the name has to
  // be found within a longer text.
  const power = (file: string) => ({ ...newPower('Bolt'), visualFX: `menu\\Powers\\AnimFX\\${file}.pfx` })
  store.update('Animation', 'fire', { name: 'Flare' })
  // "Flares" begins with the old name but is another file. It must stay, which shows that only the
  // whole name is replaced.
  store.update('Powerset', 'ice', { powers: [power('Flare'), power('Flares')] })
  const flare = { entityType: 'Animation', entityId: 'fire', oldName: 'Flare', newName: 'Glow' }
  await renameRecord(flare, await planRename(flare))
  expect(store.get('Powerset', 'ice')).toMatchObject({ powers: [power('Glow'), power('Flares')] })
})

test('whoever grants a power of a set goes on doing so, the set itself and its copy too', async () => {
  openTestStorage()
  // The parameter is spelled `Reward` so that the shorthand property sets the field of that name.
  const granting = (...paths: string[]) => ({
    ...newPower('Bolt'),
    attribMods: paths.map(Reward => newAttribMod({ Reward })),
  })
  const rewards = (type: 'Powerset' | 'TemporaryPower', id: string) => {
    // A powerset has its attribute modifiers inside its powers, while a temporary power has them
    // directly, so the two paths differ by one level.
    const paths = { Powerset: 'powers[].attribMods[].fields.Reward', TemporaryPower: 'attribMods[].fields.Reward' }
    return textsAt(store.get(type, id) ?? {}, paths[type]).map(({ text }) => text)
  }
  const fire = { ...newPowerset('Fire'), categoryKey: 'Blaster_RANGED', archetypeTarget: 'Blaster' }
  // "Bolt" grants itself by its full path, so the renamed set also has to update a reference
  // within itself.
  store.create('Powerset', { ...fire, id: 'fire', powers: [granting('Blaster_RANGED.Fire.Bolt')] })
  store.create('Powerset', {
    ...newPowerset('Ice'),
    id: 'ice',
    powers: [granting('blaster_ranged.fire.bolt', 'Blaster_RANGED.Fire.Of_The_Game')],
  })
  store.create('TemporaryPower', {
    ...newTemporaryPower(),
    id: 'spark',
    attribMods: [newAttribMod({ Reward: 'Blaster_RANGED.Fire.Bolt' })],
  })

  await renameRecord(renaming, await planRename(renaming))
  expect(rewards('Powerset', 'fire')).toEqual(['Blaster_RANGED.Flame.Bolt'])
  expect(rewards('Powerset', 'ice')).toEqual(['Blaster_RANGED.Flame.Bolt', 'Blaster_RANGED.Fire.Of_The_Game'])
  expect(rewards('TemporaryPower', 'spark')).toEqual(['Blaster_RANGED.Flame.Bolt'])

  // A copy must grant its own power rather than that of the set it was made from.
  const copy = await duplicateRecord('Powerset', store.get('Powerset', 'fire') ?? {}, 'Ember')
  expect(rewards('Powerset', copy.id)).toEqual(['Blaster_RANGED.Ember.Bolt'])

  // Questions to the user travel as window events. The stub answers each one at once, here with
  // no.
  vi.stubGlobal('dispatchEvent', (event: CustomEvent<AskedQuestion>) => event.detail.answer(false))
  const flame = store.get('Powerset', 'fire') ?? fire
  await saveNamedRecord('Powerset', { ...flame, name: 'Blaze' }, 'fire', {})
  // After a no, the references inside the saved set still follow, since they are part of the
  // record being saved. Only other records, such as "spark", keep the old path.
  expect(rewards('Powerset', 'fire')).toEqual(['Blaster_RANGED.Blaze.Bolt'])
  expect(rewards('TemporaryPower', 'spark')).toEqual(['Blaster_RANGED.Flame.Bolt'])

  // Another class has its sets in another category.
  vi.stubGlobal('dispatchEvent', (event: CustomEvent<AskedQuestion>) => event.detail.answer(true))
  const ember = store.get('Powerset', copy.id) ?? fire
  // Points the temporary power at the copy, so that there is a reference from outside for the move
  // to update.
  store.update('TemporaryPower', 'spark', { attribMods: [newAttribMod({ Reward: 'Blaster_RANGED.Ember.Bolt' })] })
  // The name stays "Ember", and only the category changes. That alone changes the path of each
  // power, so the save has to ask and update as it does for a new name.
  await saveNamedRecord('Powerset', { ...ember, categoryKey: 'Corruptor_RANGED' }, copy.id, {})
  expect(rewards('Powerset', copy.id)).toEqual(['Corruptor_RANGED.Ember.Bolt'])
  expect(rewards('TemporaryPower', 'spark')).toEqual(['Corruptor_RANGED.Ember.Bolt'])
  vi.unstubAllGlobals()
})

test('a rename that does not fit into the store leaves everything as it was', async () => {
  const storage = fillStores()
  const plan = await planRename(renaming)
  const roomForTheNamesAlone = 50
  // Leaves 50 free. "Flame" is one letter longer than "Fire", which would fit, but the versions
  // with their snapshots do not.
  storage.setItem('other', 'x'.repeat(CAPACITY - storage.used - roomForTheNamesAlone))
  // Taken after the filler is stored. Comparing all texts also reveals a version or a draft that
  // was left behind halfway.
  const before = storage.texts()
  await expect(renameRecord(renaming, plan)).rejects.toThrow()
  expect(storage.texts()).toEqual(before)
})

// Names clash regardless of case, and the message has the spelling that was asked for. "Version"
// is refused by its type before any record is read.
test.each([
  [{ newName: 'Ice' }, '"Ice" is already used by another Powerset.'],
  [{ newName: 'ICE' }, '"ICE" is already used by another Powerset.'],
  [{ entityType: 'Version' }, 'No repository found for entity type: Version'],
])('%j is refused', async (change, message) => {
  fillStores()
  await expect(planRename({ ...renaming, ...change })).rejects.toThrow(message)
})

test('recipes follow salvage and enhancements that a form has renamed when the user says so', async () => {
  openTestStorage()
  let isAgreed = true
  // Reads `isAgreed` anew for each question, so setting it later changes the answer.
  vi.stubGlobal('dispatchEvent', (event: CustomEvent<AskedQuestion>) => event.detail.answer(isAgreed))
  const dial = { ...newSalvage('Dial'), id: 'dial' }
  const setOf = (Name: string) =>
    toStoredSet(
      {
        boostSet: { ...createDefaultBoostSet(), Name },
        enhancements: [{ ...createDefaultEnhancement(), Name: `Crafted_${Name}_A` }],
      },
      '',
    )
  const recipe = { ...newRecipe('Clock'), SalvageComponents: [{ amount: 2, salvage: 'Dial' }] }
  store.create('Salvage', dial)
  store.create('EnhancementSet', { ...setOf('Tick'), id: 'tick' })
  // The path has the name of the enhancement twice, and both places must change with it.
  store.create('Recipe', { ...recipe, EnhancementReward: 'Boosts.Crafted_Tick_A.Crafted_Tick_A', id: 'clock' })

  await saveNamedRecord('Salvage', { ...dial, Name: 'Face' }, 'dial', {})
  // Renaming the set also renames its enhancement, from `Crafted_Tick_A` to `Crafted_Tock_A`. The
  // recipe refers to the enhancement and not to the set.
  await saveNamedRecord('EnhancementSet', setOf('Tock'), 'tick', {})
  const followed = {
    SalvageComponents: [{ amount: 2, salvage: 'Face' }],
    EnhancementReward: 'Boosts.Crafted_Tock_A.Crafted_Tock_A',
  }
  expect(store.get('Recipe', 'clock')).toMatchObject(followed)
  // One version for each of the two saves that changed the recipe.
  expect(store.list('Version').filter(({ entityId }) => entityId === 'clock')).toHaveLength(2)

  isAgreed = false
  // The salvage is stored as "Hand", yet the recipe goes on naming "Face", because the answer was
  // no.
  await saveNamedRecord('Salvage', { ...dial, Name: 'Hand' }, 'dial', {})
  expect(store.get('Recipe', 'clock')).toMatchObject(followed)
  vi.unstubAllGlobals()
})

const mechanicOf = (id: string) => mechanicFromRecord(store.get('InherentPower', id))

test('a mechanic follows its class and its powerset, with the counter that is named after that', async () => {
  fillStores(1_000_000)
  // The class is named with a prefix, as `Class_Mage`, so the gate changes to `Class_Sage` and not
  // to the bare name.
  const owl = { templateId: 'archetype-meter', name: 'Focus', classGate: 'Class_Mage' }
  const heat = { templateId: 'powerset-stacks', name: 'Heat', powerGate: 'Blaster_Ranged.Fire.Bolt' }
  store.create('InherentPower', { ...toInherentMechanicRecord(createMechanicFromTemplate(owl)), id: 'focus' })
  store.create('InherentPower', { ...toInherentMechanicRecord(createMechanicFromTemplate(heat)), id: 'heat' })
  // Class, style and name make up the path `Blaster_Ranged.Fire.Bolt`, which the gate of "heat"
  // asks for.
  store.update('Powerset', 'fire', { archetypeTarget: 'Blaster', style: 'Ranged', powers: [newPower('Bolt')] })

  await renameRecord(renaming, await planRename(renaming))
  // Compares with a mechanic built anew for the new gate, so names derived from the gate are
  // checked along with the gate itself.
  expect(mechanicOf('heat')).toEqual(createMechanicFromTemplate({ ...heat, powerGate: 'Blaster_Ranged.Flame.Bolt' }))

  const toSage = { entityType: 'Archetype', entityId: 'mage', oldName: 'Mage', newName: 'Sage' }
  await renameRecord(toSage, await planRename(toSage))
  expect(mechanicOf('focus')).toEqual(createMechanicFromTemplate({ ...owl, classGate: 'Class_Sage' }))
})

test('a power may not take the name of one in a chain, nor a chain that of a power', async () => {
  openTestStorage()
  // Besides "Fury" itself, this mechanic defines further powers named after it, such as
  // `Fury_Buff`.
  const fury = createMechanicFromTemplate({ templateId: 'archetype-meter', name: 'Fury' })
  store.create('InherentPower', { ...toInherentMechanicRecord(fury), id: 'fury' })
  store.create('InherentPower', { ...newInherentPower('Rage_Buff'), id: 'single' })
  const rename = (entityId: string, oldName: string, newName: string) =>
    planRename({ entityType: 'InherentPower', entityId, oldName, newName })
  await expect(rename('single', 'Rage_Buff', 'Fury_Buff')).rejects.toThrow('"Fury_Buff" is already used')
  // "Rage" itself is free, but the chain would then define `Rage_Buff`, which the single power
  // already has.
  await expect(rename('fury', 'Fury', 'Rage')).rejects.toThrow('"Rage_Buff" is already used')
})

test('a record that was deleted meanwhile does not come back as a name alone', async () => {
  fillStores()
  const plan = await planRename(renaming)
  store.remove('Powerset', 'fire')
  // The missing record is noticed before any reference is written, so the class still names
  // "Fire".
  await expect(renameRecord(renaming, plan)).rejects.toThrow('no longer stored')
  expect(store.get('Archetype', 'mage')).toMatchObject({ secondaryPowersets: ['Fire'] })
})
