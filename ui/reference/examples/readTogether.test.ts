import { beforeEach, expect, test, vi } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { SAMPLE_STOCK_CLASS } from '#ui/defs/archetypes/archetypeSample.ts'
import { EXPORTERS } from '#ui/defs/exporters.ts'
import { SAMPLES } from '#ui/defs/samples.ts'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import type { ContentType } from '#ui/records/contentTypes.ts'
import { compareWithSource } from './compareWithSource.ts'
import { EXAMPLE_SUITES } from './exampleSuites.ts'
import { readTogether } from './readTogether.ts'

beforeEach(() => {
  openTestStorage()
  vi.spyOn(console, 'warn').mockReturnValue()
})

const KINDS = {
  powerset: 'Powerset',
  archetype: 'Archetype',
  inherent: 'InherentPower',
  temporary: 'TemporaryPower',
  incarnate: 'IncarnatePower',
  inspiration: 'Inspiration',
  npc: 'NPC',
  animation: 'Animation',
  salvage: 'Salvage',
  recipe: 'Recipe',
} as const satisfies Partial<Record<ExampleKey, ContentType>>
type Key = keyof typeof KINDS

const textsOf = (key: Key, record: object) =>
  EXPORTERS[KINDS[key]](record, () => SAMPLE_STOCK_CLASS).map(({ filename, content }) => ({
    name: filename,
    text: content,
  }))

function readBack(key: Key, files: readonly { name: string; text: string }[]) {
  const found = readTogether(EXAMPLE_SUITES[key], files, null, 'importDialog')
  if (!found) throw new Error('Nothing was found.')
  const record = EXAMPLE_SUITES[key].importOf(found.parsed, found.source.defs)
  return { ...found, ...compareWithSource(KINDS[key], record, found.source) }
}

test.each(Object.keys(KINDS) as Key[])(
  '%s: a record that comes back with all its files leaves as the same',
  async key => {
    const files = textsOf(key, SAMPLES[KINDS[key]].record)
    const { parsed, source, madeUp, missing, moved } = readBack(key, files.toReversed())
    expect({ madeUp, missing, moved }).toEqual({ madeUp: {}, missing: [] })
    const stored = await EXAMPLE_SUITES[key].createImportEntity(parsed, source.defs, madeUp)
    expect(textsOf(key, stored)).toEqual(files)
  },
)

test.each<[Key, string, string[]]>([
  [
    'powerset',
    '.powersets',
    [
      'Blaster_Ranged_Clockwork.powers: what 1 power does',
      'Player_Blaster_Ranged.ms: the texts that players read (below texts/english)',
    ],
  ],
  ['temporary', '.powers', ['Temporary_Powers.powersets: the level from which on players have it']],
  ['inspiration', '.powers', ['Player_Inspirations.ms: the texts that players read (below texts/english)']],
  ['npc', '.nd', []],
])('%s: what is missing beside its %s is told', (key, ending, expected) => {
  const files = textsOf(key, SAMPLES[KINDS[key]].record)
  const { missing } = readBack(
    key,
    files.filter(({ name }) => name.endsWith(ending)),
  )
  expect(missing.map(({ name, says }) => `${name}: ${says}`)).toEqual(expected)
})

test('a power whose place must change says so', () => {
  const power = (path: string) => [{ name: 'a.powers', text: `Power ${path}\n{\n\tName "Swift"\n}\n` }]
  expect(readBack('inherent', power('Inherent.Fitness.Swift')).moved).toEqual({
    from: 'Inherent.Fitness.Swift',
    to: 'Inherent.Inherent.Swift',
  })
  expect(readBack('inherent', power('inherent.inherent.Swift')).moved).toBeUndefined()
  expect(readBack('inspiration', power('Inspirations.Large.Swift')).moved).toBeUndefined()
})

test('a power has the level that its set gives it', () => {
  const files = textsOf('temporary', { ...SAMPLES.TemporaryPower.record, level: 12 })
  expect(readBack('temporary', files).parsed).toMatchObject({ level: 12 })
})
