/*
 * Plays a small project through three rounds of changes, so that tests can export it again and
 * again into one folder. A table holds each record as it is in every round; a round is first put
 * into the store and then exported record by record, followed by some overrides written straight
 * to disk. The store must be opened before the first round, and it is kept between rounds, as are
 * the exported files of records. The server made here has the text that one of the overrides
 * changes.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { expect, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { inspectExport } from '#ui/export/checks/inspectExport.ts'
import { withSection } from '#ui/export/useRecordExport.ts'
import { exportWithContract } from '#ui/export/write/exportWithContract.ts'
import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'
import { newAnimation } from '#ui/records/animations/animation.ts'
import { newAnimationFields } from '#ui/records/animations/animationFields.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { newRecipe } from '#ui/records/crafting/recipe.ts'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { newIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { toInherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { newInherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { createMechanicFromTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { newInspiration } from '#ui/records/inspirations/inspiration.ts'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { writeEnhancementSet } from './readiness/trialContent.ts'
import { createTestServer } from './testServer.ts'

/**
 * The category key is what ties a powerset to a class: in the table, Tide goes from Owl_Ranged to
 * Fox_Ranged with the same power in it.
 */
const set = (name: string, categoryKey: string, ...powers: string[]) => ({
  ...newPowerset(name),
  categoryKey,
  powers: powers.map(power => newPower(power)),
})
/**
 * The name is the same for every template, so a mechanic that changes its template between rounds
 * still counts as the same Tide.
 */
const mechanic = (templateId: string) =>
  toInherentMechanicRecord(createMechanicFromTemplate({ templateId, name: 'Tide', displayName: 'Tide' }))
const hero = (name: string) => ({ ...newArchetype(name), displayName: name, baseArchetypeId: 'PC_Blaster' })
const incarnate = (name: string) => ({ ...newIncarnatePower(), powerPath: `Incarnate.Judgement.${name}` })
const effect = (name: string) => ({
  ...newAnimation(name),
  fields: { ...newAnimationFields(), ModeBits: ['ANIM_COMBAT'] },
})

/** How records change in three rounds; `null` while a record doesn't exist. */
const CHANGES: readonly [
  what: string,
  kind: ContentKindName,
  first: object | null,
  second: object | null,
  third: object | null,
][] = [
  ['a class is renamed', 'Archetype', hero('Tidecaller'), hero('Tidecaller'), hero('Wavecaller')],
  ['a class is deleted', 'Archetype', hero('Ebber'), null, null],
  [
    'a powerset moves to another class',
    'Powerset',
    set('Tide', 'Owl_Ranged', 'Splash'),
    set('Tide', 'Fox_Ranged', 'Splash'),
    set('Tide', 'Fox_Ranged', 'Splash'),
  ],
  [
    'a power is renamed, another deleted',
    'Powerset',
    set('Ember', 'Owl_Ranged', 'Spark', 'Flare', 'Glow'),
    set('Ember', 'Owl_Ranged', 'Blaze', 'Flare', 'Glow'),
    set('Ember', 'Owl_Ranged', 'Blaze', 'Glow'),
  ],
  ['a powerset is deleted, the last of its class', 'Powerset', null, set('Reef', 'Eel_Melee', 'Bite'), null],
  [
    'a mechanic becomes a simple one',
    'InherentMechanic',
    mechanic('archetype-meter'),
    mechanic('simple-passive'),
    mechanic('simple-passive'),
  ],
  [
    'an inherent power is renamed',
    'InherentPower',
    newInherentPower('Float'),
    newInherentPower('Float'),
    newInherentPower('Drift'),
  ],
  [
    'a temporary power is renamed',
    'TemporaryPower',
    newTemporaryPower('Glove'),
    newTemporaryPower('Mitten'),
    newTemporaryPower('Fist'),
  ],
  [
    'an inspiration grows',
    'Inspiration',
    newInspiration('Calm'),
    { ...newInspiration('Calm'), tier: 'Large' },
    { ...newInspiration('Calm'), tier: 'Large' },
  ],
  ['an incarnate power is renamed', 'IncarnatePower', incarnate('Storm'), incarnate('Storm'), incarnate('Gale')],
  [
    'an NPC gets another display name',
    'NPC',
    newNpc('Flint'),
    { ...newNpc('Flint'), displayName: 'Officer Flint' },
    { ...newNpc('Flint'), displayName: 'Flint' },
  ],
  ['an animation is renamed', 'Animation', effect('Wave'), effect('Surge'), effect('Surge')],
  ['salvage is deleted', 'Salvage', newSalvage('S_Pearl'), newSalvage('S_Pearl'), null],
  [
    'a token becomes salvage',
    'Salvage',
    { ...newSalvage('S_Coin'), Type: 'Token' },
    newSalvage('S_Coin'),
    newSalvage('S_Coin'),
  ],
  ['a recipe is renamed', 'Recipe', newRecipe('Pearl_Ring'), newRecipe('Coral_Ring'), newRecipe('Coral_Ring')],
  ['an enhancement set is renamed', 'EnhancementSet', { Name: 'Undertow' }, { Name: 'Undertow' }, { Name: 'Riptide' }],
  ['an NPC is changed by hand in the folder, then deleted', 'NPC', newNpc('Eel'), newNpc('Eel'), null],
  ['an NPC is changed by hand on the server, then deleted', 'NPC', newNpc('Crab'), newNpc('Crab'), null],
  ['a record stays as it is', 'NPC', newNpc('Pike'), newNpc('Pike'), newNpc('Pike')],
]

/**
 * This is both the section of the exported text and the start of its merge target, so the two
 * can't drift apart.
 */
const PLAYER_TEXT = 'texts/english/powers'
const JET_PACK = 'Power Temporary_Powers.Temporary_Powers.Jet_Pack\n{\n\tName "Jet_Pack"\n\tRange 7\n}\n'

/** Overrides of a power and a text of the game, as Server Content exports them. */
function exportOverrides(creationsRoot: string, round: number): Record<string, string> {
  // Each file has a name of its own in the export and names the file it is to be merged into, so
  // Jet.ms is meant for Player_Temporary_Powers.ms.
  const files = [
    {
      section: 'data/defs/powers',
      filename: 'Jet.override.powers',
      mergeTarget: 'data/defs/powers/Temporary_Powers_Temporary_Powers.powers',
      content: JET_PACK,
    },
    {
      section: PLAYER_TEXT,
      filename: 'Jet.ms',
      mergeTarget: `${PLAYER_TEXT}/Player_Temporary_Powers.ms`,
      content: '[en-us]\nP9000001 "Faster"\n',
    },
  ]
  // The contract lists the very objects that the files are written from below, so contents and
  // merge targets agree with what is on disk.
  const contract = { generator: 'tessmark-server-content-studio', kind: 'server-content-profile-export', files }
  // Nothing is left over from the round before, which matters in the third round, when no file is
  // written in its place.
  rmSync(join(creationsRoot, 'Mine'), { recursive: true, force: true })
  // With an empty result the overrides count as deleted, since their folder has just been removed.
  if (round === 3) return {}
  // The keys are paths relative to the folder for exports; the caller joins them to it and creates
  // the folders.
  return Object.fromEntries([
    ['Mine/export/tessmark-export-contract.json', JSON.stringify(contract)],
    ...files.map(({ section, filename, content }) => [`Mine/export/${section}/${filename}`, content]),
  ])
}

/**
 * Rounds count from 1, so round 2 takes the second of the three states, at index 1.
 */
async function exportRecords(round: number) {
  const store = storageManager.localProvider
  // The id comes from the place in the table and not from the name. Tidecaller and Wavecaller are
  // both record0, which makes the third round a rename instead of a deletion and a new record.
  const records = CHANGES.map(([what, kind, ...rounds], index) => ({
    what,
    kind,
    id: `record${index}`,
    record: rounds[round - 1],
  }))
  // The store holds the whole round before anything is exported, so an export that looks up other
  // records doesn't meet those of the round before.
  for (const { kind, id, record } of records) {
    const { storedAs } = CONTENT_KINDS[kind]
    // The id is put in last, so it replaces one that the record may have brought along. A record
    // that is null is removed even if it was never stored, as Reef is in the first round.
    if (record) store.bulkImport(storedAs, [{ ...record, id }])
    else store.remove(storedAs, id)
  }
  // A deleted record is merely skipped here. What an earlier round exported for it is not removed
  // by this loop.
  for (const { what, kind, id, record } of records) {
    if (record) {
      // An enhancement set is just a name in the table, so its files come from a writer of its own
      // instead of the inspection. Object() lets the name be read from a record that is typed as a
      // plain object.
      const files =
        kind === 'EnhancementSet' ? writeEnhancementSet(Object(record).Name) : inspectExport(kind, record).files
      // Each export is awaited before the next begins, so they reach the folder in the order of
      // the table.
      const result = await exportWithContract(CONTENT_KINDS[kind].contract, { ...record, id }, files.map(withSection))
      // The description from the table is shown if this fails. An export that succeeds by another
      // way than writing into the folder fails the test too.
      expect(result, what).toMatchObject({ success: true, method: 'directory' })
    }
  }
}

/** Exports the project as it is in a round, into the folder that was picked for exports. */
export async function exportRound(creationsRoot: string, round: number): Promise<void> {
  await exportRecords(round)
  for (const [path, text] of Object.entries(exportOverrides(creationsRoot, round))) {
    // The overrides lie several folders deep, and their top folder was removed a moment ago.
    mkdirSync(dirname(join(creationsRoot, path)), { recursive: true })
    writeFileSync(join(creationsRoot, path), text)
  }
}

/** An empty store for the records of the project. */
export async function openProject(): Promise<void> {
  // Warnings are muted for the tests; errors are still printed.
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  openTestStorage()
  // The catalog is awaited here, so the records of the first round can rely on it.
  await loadArchetypeCatalog()
}

/** A server with everything that the project changes. */
export function createProjectServer() {
  const server = createTestServer()
  // The override carries the same key, P9000001, with "Faster" for "Fast". This file has Windows
  // line ends and a folder spelled "English", while the export uses plain line ends and "english".
  server.change({
    'i2401-bin-server-develop/bin/localdata/texts/English/powers/Player_Temporary_Powers.ms':
      '[en-us]\r\nP9000001 "Fast"\r\n',
  })
  return server
}
