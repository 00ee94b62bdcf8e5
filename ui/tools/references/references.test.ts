import { beforeAll, expect, test } from 'vitest'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { collectDependencies } from '../delete/entityDependencies.ts'
import { scanRenameReferences } from '../rename/renameReferences.ts'
import { collectIncomingReferences } from './incomingReferences.ts'
import { collectOutgoingReferences } from './outgoingReferences.ts'
import type { ListName, ReferenceLists } from './referenceLists.ts'

beforeAll(loadArchetypeCatalog)

type Stores = Partial<Record<ListName, object[]>>

/** Made-up stores. A record is known by the first letters of its list and its place there: `ar1`. */
function listsOf(stores: Stores): ReferenceLists {
  const records = (name: ListName) =>
    (stores[name] ?? []).map((record, index) => ({ id: name.slice(0, 2) + (index + 1), ...record }))
  return {
    powersets: records('powersets'),
    archetypes: records('archetypes'),
    npcs: records('npcs'),
    animations: records('animations'),
    inherentPowers: records('inherentPowers'),
    temporaryPowers: records('temporaryPowers'),
    templates: records('templates'),
  }
}

test.each<[rule: string, type: string, record: object, stores: Stores, references: string[]]>([
  [
    'names and shown names are found; what nobody carries is missing',
    'Archetype',
    { primaryPowersets: ['Fire', 'Fire Blast'], secondaryPowersets: ['Ice'] },
    { powersets: [{ name: 'Fire', displayName: 'Fire Blast' }] },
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
    { animations: [{ name: 'ProjectileRanged' }] },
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
    'an own archetype comes before a powerset',
    'InherentPower',
    { associatedWith: 'Fury' },
    { archetypes: [{ name: 'Fury' }], powersets: [{ name: 'Fury' }] },
    ['Associated With: Fury → Archetype ar1'],
  ],
  [
    'a powerset is found where no archetype is',
    'InherentPower',
    { associatedWith: 'Fury' },
    { powersets: [{ name: 'Fury' }] },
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
    { animations: [{ name: 'Zap' }] },
    ['Animation: Zap → Animation an1'],
  ],
  ['a type without rules', 'Inspiration', { animation: 'Zap' }, {}, []],
])('out: %s', (_, type, record, stores, references) => {
  const found = collectOutgoingReferences(type, record, listsOf(stores))
  expect(
    found.map(
      ({ label, refName, entityType, found: isFound, entityId }) =>
        `${label}: ${refName} → ${entityType} ${entityId ?? (isFound ? 'found' : 'missing')}`,
    ),
  ).toEqual(references)
})

const FIRE = { name: 'Fire', displayName: 'Fire Blast' }

interface Incoming {
  /** What the page of the record lists. */
  usedBy: string[]
  renamed: string[]
  deleted: string[]
}

test.each<[rule: string, type: string, stores: Stores, expected: Incoming]>([
  [
    'a powerset in both lists of an archetype is named once; by its shown name it is not renamed',
    'Powerset',
    {
      archetypes: [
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
    { animations: [{ powerset: 'Fire Blast', linkedPowersetId: 'me' }, { powerset: 'Fire' }] },
    { usedBy: ['an1 Powerset', 'an2 Powerset'], renamed: ['an2'], deleted: ['an1', 'an2'] },
  ],
  [
    'what is associated with an archetype of the same name stays with it',
    'Powerset',
    { archetypes: [{ name: 'Fire' }], inherentPowers: [{ associatedWith: 'Fire' }] },
    { usedBy: [], renamed: [], deleted: [] },
  ],
  [
    'everything that names an archetype',
    'Archetype',
    {
      templates: [
        { templateData: { archetypeName: 'Fire' } },
        { templateData: { archetypeId: 'me' } },
        { templateData: {} },
      ],
      powersets: [{ archetypeTarget: 'Fire' }, { archetypeTarget: 'Fire Blast' }],
      inherentPowers: [{ associatedWith: 'Fire' }],
      animations: [{ linkedArchetypeId: 'me' }],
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
    { archetypes: [{ inherentPowers: ['Fire'] }] },
    { usedBy: ['ar1 Inherent Powers'], renamed: ['ar1'], deleted: ['ar1'] },
  ],
  [
    'a temporary power for sale',
    'TemporaryPower',
    { npcs: [{ temporaryPowersForSale: [{ powerName: 'Fire' }] }, { temporaryPowersForSale: null }] },
    { usedBy: ['np1 Temp Powers for Sale'], renamed: ['np1'], deleted: ['np1'] },
  ],
  [
    'the powers that use an animation',
    'Animation',
    {
      powersets: [
        { powers: [{ animation: 'Fire' }, { animation: 'Fire' }] },
        { powers: [{ animation: 'Fire Blast' }] },
      ],
      temporaryPowers: [{ animation: 'Fire' }],
    },
    { usedBy: ['po1 Power Animation', 'te1 Animation'], renamed: ['po1', 'te1'], deleted: ['po1', 'po2', 'te1'] },
  ],
  [
    'a type that nobody names',
    'Inspiration',
    { archetypes: [{ primaryPowersets: ['Fire'] }] },
    { usedBy: [], renamed: [], deleted: [] },
  ],
])('in: %s', (_, type, stores, expected) => {
  const lists = listsOf(stores)
  const groups = collectDependencies(type, ['me', 'Fire', 'Fire Blast'], lists)
  expect({
    usedBy: collectIncomingReferences(type, FIRE, 'me', lists).map(({ entityId, field }) => `${entityId} ${field}`),
    renamed: scanRenameReferences(type, 'Fire', lists).updates.map(({ entity }) => entity.id),
    deleted: groups.flatMap(({ items }) => items.map(({ id }) => id)),
  }).toEqual(expected)
})

test('an animation that is called like a style word is not what powers mean by it', () => {
  const lists = listsOf({ temporaryPowers: [{ animation: 'Aura' }] })
  expect(collectIncomingReferences('Animation', { name: 'Aura' }, 'me', lists)).toEqual([])
  expect(scanRenameReferences('Animation', 'Aura', lists).updates).toEqual([])
})
