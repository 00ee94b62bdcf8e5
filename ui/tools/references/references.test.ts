/*
 * Checks references in both directions against made-up stores: what a record names, and who names
 * it. The first table turns each outgoing reference into one line of text, so that label, name,
 * type and id are compared together. The second sends one record through the usage list, the
 * rename scan and the deletion scan, because the three give different answers for the same stores.
 * The last two tests cover names that collide with a stock class or a style word.
 */
import { beforeAll, expect, test } from 'vitest'
import { collectOutgoingReferences } from '#ui/export/references/outgoingReferences.ts'
import { namesIn } from '#ui/export/references/projectNames.ts'
import type { ReferenceLists } from '#ui/export/references/referenceLists.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { collectDependencies } from '../delete/entityDependencies.ts'
import { scanRenameReferences } from '../rename/renameReferences.ts'
import { collectIncomingReferences } from './incomingReferences.ts'

// Cases such as `Blaster` and `Class_Arachnos_Soldier` expect a class to be found without any
// record, which needs the catalog. Vitest waits for a promise that the hook returns before it runs
// the tests.
beforeAll(loadArchetypeCatalog)

/**
 * A type that a case leaves out reads as an empty list. Made-up ids are unique only within a type:
 * `te1` can be a Template or a TemporaryPower, and `in1` an InherentPower or an IncarnatePower. A
 * record that brings its own `id` keeps it, as it is spread last.
 */
type Stores = Partial<Record<EntityType, object[]>>

/** Made-up stores. A record is known by the first letters of its type and its place there: `ar1`. */
const listsOf =
  (stores: Stores): ReferenceLists =>
  type =>
    (stores[type] ?? []).map((record, index) => ({ id: type.slice(0, 2).toLowerCase() + (index + 1), ...record }))

// The expected lines stand in the order of the result, and one reference too many fails a case as
// well. In the first case `Fire` matches the name and `Fire Blast` the shown name of the same
// powerset, so both lead to `po1`, while `Ice` matches nothing. An entry without a name, like the
// `{}` among the goods, gives no line, and neither does `influence`.
test.each<[rule: string, type: string, record: object, stores: Stores, references: string[]]>([
  [
    'names and shown names are found; what nobody carries is missing',
    'Archetype',
    { primaryPowersets: ['Fire', 'Fire Blast'], secondaryPowersets: ['Ice'] },
    { Powerset: [{ name: 'Fire', displayName: 'Fire Blast' }] },
    [
      'Primary Powerset: Fire → Powerset po1',
      'Primary Powerset: Fire Blast → Powerset po1',
      'Secondary Powerset: Ice → Powerset missing',
    ],
  ],
  [
    'a style word is no animation; a class of the game needs no record',
    'Powerset',
    {
      archetypeTarget: 'Blaster',
      powers: [
        { name: 'Flares', animation: 'ProjectileRanged' },
        { displayName: 'Nova', animation: 'Boom' },
      ],
    },
    { Animation: [{ name: 'ProjectileRanged' }] },
    ['Target Archetype: Blaster → Archetype found', 'Power "Nova" Animation: Boom → Animation missing'],
  ],
  [
    'a class of the game as files write it',
    'InherentPower',
    { associatedWith: 'Class_Arachnos_Soldier' },
    {},
    ['Associated With: Class_Arachnos_Soldier → Archetype found'],
  ],
  [
    "the game's money is nobody's record",
    'NPC',
    { itemsForSale: [{ currency: 'influence' }, { currency: 'S_Merit' }] },
    {},
    ['Currency: S_Merit → Salvage missing'],
  ],
  [
    'an own archetype comes before a powerset',
    'InherentPower',
    { associatedWith: 'Fury' },
    { Archetype: [{ name: 'Fury' }], Powerset: [{ name: 'Fury' }] },
    ['Associated With: Fury → Archetype ar1'],
  ],
  [
    'a powerset is found where no archetype is',
    'InherentPower',
    { associatedWith: 'Fury' },
    { Powerset: [{ name: 'Fury' }] },
    ['Associated With: Fury → Powerset po1'],
  ],
  [
    'nothing has the name',
    'InherentPower',
    { associatedWith: 'Fury' },
    {},
    ['Associated With: Fury → Powerset missing'],
  ],
  [
    'the class that a mechanic is kept for, as its file names it',
    'InherentPower',
    { mechanic: { classGate: 'Class_Night_Owl', powers: [] } },
    { Archetype: [{ name: 'Owl' }, { name: 'Night Owl!' }] },
    ['Who gets it: Class_Night_Owl → Archetype ar2'],
  ],
  [
    'the powerset that it is kept for',
    'InherentPower',
    { mechanic: { powerGate: 'Blaster_Ranged.Ember.Spark', powers: [] } },
    { Powerset: [{ name: 'Ember', archetypeTarget: 'Blaster', style: 'Ranged', powers: [{ name: 'Spark' }] }] },
    ['Who gets it: Blaster_Ranged.Ember.Spark → Powerset po1'],
  ],
  [
    'goods of an NPC',
    'NPC',
    { temporaryPowersForSale: [{ powerName: 'Glove' }, {}] },
    {},
    ['Temp Power for Sale: Glove → TemporaryPower missing'],
  ],
  [
    'an animation of its own',
    'TemporaryPower',
    { animation: 'Zap' },
    { Animation: [{ name: 'Zap' }] },
    ['Animation: Zap → Animation an1'],
  ],
  [
    'a link by id shows the name',
    'Animation',
    { linkedPowersetId: 'po1' },
    { Powerset: [{ name: 'Fire' }] },
    ['Linked Powerset: Fire → Powerset po1'],
  ],
  ['a type without rules', 'Inspiration', { animation: 'Zap' }, {}, []],
])('out: %s', (_, type, record, stores, references) => {
  const found = collectOutgoingReferences(type, record, namesIn(listsOf(stores)))
  // The id is shown if there is one. Without it, `found` marks a stock class, which has no record
  // to point to, and `missing` a name that leads nowhere.
  expect(
    found.map(
      ({ label, refName, entityType, found: isFound, entityId }) =>
        `${label}: ${refName} → ${entityType} ${entityId ?? (isFound ? 'found' : 'missing')}`,
    ),
  ).toEqual(references)
})

/**
 * `before` holds the internal name alone, so the scan gets no shown name to look for. The cases
 * compare which records are hit, not the text that `Flame` would leave in them.
 */
const scanRename = (entityType: string, name: string, lists: ReferenceLists) =>
  scanRenameReferences({ entityType, before: { name }, after: { name: 'Flame' } }, lists)

/**
 * The two names differ, so that a case can tell by which one a reference was matched. The id is
 * not part of the record; the cases pass `me` beside it.
 */
const FIRE = { name: 'Fire', displayName: 'Fire Blast' }

interface Incoming {
  /** What the page of the record lists. */
  usedBy: string[]
  /**
   * Ids of the records that hold the internal name. A link by `me` or by the shown name is left
   * out, since neither changes in a rename.
   */
  renamed: string[]
  /**
   * Ids of the records that the deletion scan reports. It can go further than `usedBy`: in the
   * animation case `po2` names `Fire Blast` and appears only here.
   */
  deleted: string[]
}

// In the first case `ar1` names the powerset in two fields but is listed once, under the first
// label. `ar2` uses the shown name and `ar3` the id, so both count as users without being renamed.
// `ar4` appears nowhere, because a plain name has to match in letter case. For granted powers the
// whole path counts: `Inherent.Inherent.Fire` is not the temporary power `Fire`, so the
// enhancement set stays out.
test.each<[rule: string, type: string, stores: Stores, expected: Incoming]>([
  [
    'a powerset in both lists of an archetype is named once; by its shown name it is not renamed',
    'Powerset',
    {
      Archetype: [
        { primaryPowersets: ['Fire'], secondaryPowersets: ['Fire'] },
        { secondaryPowersets: ['Fire Blast'] },
        { primaryPowersets: ['me'] },
        { primaryPowersets: ['fire'] },
      ],
    },
    {
      usedBy: ['ar1 Primary Powerset', 'ar2 Secondary Powerset', 'ar3 Primary Powerset'],
      renamed: ['ar1'],
      deleted: ['ar1', 'ar2', 'ar3'],
    },
  ],
  [
    'an animation is linked by id and shows a name',
    'Powerset',
    { Animation: [{ powerset: 'Fire Blast', linkedPowersetId: 'me' }, { powerset: 'Fire' }] },
    { usedBy: ['an1 Powerset', 'an2 Powerset'], renamed: ['an2'], deleted: ['an1', 'an2'] },
  ],
  [
    'what is associated with an archetype of the same name stays with it',
    'Powerset',
    { Archetype: [{ name: 'Fire' }], InherentPower: [{ associatedWith: 'Fire' }] },
    { usedBy: [], renamed: [], deleted: [] },
  ],
  [
    'everything that names an archetype',
    'Archetype',
    {
      Template: [
        { templateData: { archetypeName: 'Fire' } },
        { templateData: { archetypeId: 'me' } },
        { templateData: {} },
      ],
      Powerset: [{ archetypeTarget: 'Fire' }, { archetypeTarget: 'Fire Blast' }],
      InherentPower: [{ associatedWith: 'Fire' }],
      Animation: [{ linkedArchetypeId: 'me' }],
    },
    {
      usedBy: [
        'te1 Template Data',
        'te2 Template Data',
        'po1 Target Archetype',
        'po2 Target Archetype',
        'in1 Associated With',
        'an1 Archetype',
      ],
      renamed: ['te1', 'po1', 'in1'],
      deleted: ['te1', 'te2', 'po1', 'po2', 'in1', 'an1'],
    },
  ],
  [
    'an inherent power of an archetype',
    'InherentPower',
    { Archetype: [{ inherentPowers: ['Fire'] }] },
    { usedBy: ['ar1 Inherent Powers'], renamed: ['ar1'], deleted: ['ar1'] },
  ],
  [
    'a temporary power for sale',
    'TemporaryPower',
    { NPC: [{ temporaryPowersForSale: [{ powerName: 'Fire' }] }, { temporaryPowersForSale: null }] },
    { usedBy: ['np1 Temp Powers for Sale'], renamed: ['np1'], deleted: ['np1'] },
  ],
  [
    'the powers that use an animation',
    'Animation',
    {
      Powerset: [{ powers: [{ animation: 'Fire' }, { animation: 'Fire' }] }, { powers: [{ animation: 'Fire Blast' }] }],
      TemporaryPower: [{ animation: 'Fire' }],
      IncarnatePower: [{ fields: { VisualFX: String.raw`menu\Powers\AnimFX\Fire.pfx` } }],
      InherentPower: [{}, { mechanic: { parameters: { clickVisualFX: String.raw`menu\Powers\AnimFX\Fire.pfx` } } }],
    },
    {
      usedBy: ['po1 Power Animation', 'te1 Animation', 'in2 ClickVisualFX', 'in1 VisualFX'],
      renamed: ['po1', 'te1', 'in2', 'in1'],
      deleted: ['po1', 'po2', 'te1', 'in2', 'in1'],
    },
  ],
  [
    'a power that effects grant, and that is sold',
    'TemporaryPower',
    {
      Powerset: [{ powers: [{ attribMods: [{ fields: { Reward: 'Temporary_Powers.Temporary_Powers.Fire' } }] }] }],
      InherentPower: [
        { mechanic: { powers: [{ attribMods: [{ reward: 'Temporary_Powers.Temporary_Powers.Fire' }] }] } },
      ],
      EnhancementSet: [{ enhancements: [{ AttribMods: [{ Reward: 'Inherent.Inherent.Fire' }] }] }],
    },
    { usedBy: ['po1 Reward', 'in1 Reward'], renamed: ['po1', 'in1'], deleted: ['po1', 'in1'] },
  ],
  [
    'a type that nobody names',
    'Inspiration',
    { Archetype: [{ primaryPowersets: ['Fire'] }] },
    { usedBy: [], renamed: [], deleted: [] },
  ],
])('in: %s', (_, type, stores, expected) => {
  const lists = listsOf(stores)
  const groups = collectDependencies(type, FIRE, 'me', lists)
  // One comparison for all three scans, so that a failure shows their answers side by side.
  expect({
    usedBy: collectIncomingReferences(type, FIRE, 'me', lists).map(({ entityId, field }) => `${entityId} ${field}`),
    renamed: scanRename(type, 'Fire', lists).map(({ entity }) => entity.id),
    deleted: groups.flatMap(({ items }) => items.map(({ id }) => id)),
  }).toEqual(expected)
})

// `Blaster` is both the shown name of the copy and the name of a stock class, and the stock class
// wins. Only `po2`, which writes `My_Blaster`, counts as a user of the copy.
test('a copy that is still shown as a stock class is not what others mean by that', () => {
  const lists = listsOf({
    Archetype: [{ name: 'My_Blaster', displayName: 'Blaster' }],
    Powerset: [{ archetypeTarget: 'Blaster' }, { archetypeTarget: 'My_Blaster' }],
  })
  const users = collectIncomingReferences('Archetype', { name: 'My_Blaster', displayName: 'Blaster' }, 'ar1', lists)
  expect(users.map(({ entityId }) => entityId)).toEqual(['po2'])
  // The same rule from the other end: `Blaster` is found but has no id, and `My_Blaster` leads to
  // `ar1`. Both directions have to agree.
  const meant = lists('Powerset').flatMap(set => collectOutgoingReferences('Powerset', set, namesIn(lists)))
  expect(meant.map(({ found, entityId }) => [found, entityId])).toEqual([
    [true, undefined],
    [true, 'ar1'],
  ])
})

test('an animation that is called like a style word is not what powers mean by it', () => {
  const lists = listsOf({ TemporaryPower: [{ animation: 'Aura' }] })
  expect(collectIncomingReferences('Animation', { name: 'Aura' }, 'me', lists)).toEqual([])
  // Replacing the style word with `Flame` would change what the power asks for, so the rename has
  // to leave it alone.
  expect(scanRename('Animation', 'Aura', lists)).toEqual([])
})
