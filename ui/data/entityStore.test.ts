/*
 * Runs LocalEntityStore against a test storage and checks both what callers are given and the JSON
 * text that ends up under the `sqlite_fallback_` keys. `put` writes rows behind the store's back
 * and `stored` reads them raw, so older, foreign and damaged data can be set up. Before each test
 * the storage and the store are replaced and the clock is fixed at NOW. A second store made within
 * a test has read nothing yet, so it answers only from what was really saved.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { LocalEntityStore } from './entityStore.ts'
import { openTestStorage } from './testStorage.ts'

const EARLIER = '2025-01-01T00:00:00.000Z'
const NOW = '2026-07-28T09:15:02.123Z'

let storage = openTestStorage()
let store = new LocalEntityStore()
const put = (name: string, rows: unknown) => storage.setItem(`sqlite_fallback_${name}`, JSON.stringify(rows))
const stored = (name: string) => JSON.parse(storage.getItem(`sqlite_fallback_${name}`) ?? 'null')
const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})

beforeEach(() => {
  storage = openTestStorage()
  store = new LocalEntityStore()
  // The clock stands still, so stamps can be compared with NOW, and a test can compute the
  // `Date.now()` in the key of a text put aside.
  vi.useFakeTimers({ now: new Date(NOW) })
  warn.mockClear()
})

describe('older row shapes', () => {
  // The last column says whether reading alone rewrites the storage. Only the row with just `_id`
  // is repaired there; a wrapper is opened in memory and its stored text stays.
  test.each([
    ['a plain record', { id: 'a', name: 'Fire' }, { id: 'a', name: 'Fire' }, false],
    ['an id under its old name', { _id: 'x1', name: 'Fire' }, { _id: 'x1', name: 'Fire', id: 'x1' }, true],
    ['a wrapped record', { id: 'w1', data: { name: 'Fire' } }, { name: 'Fire', id: 'w1' }, false],
    ['an id inside the wrapper', { data: { id: 'w2', name: 'Fire' } }, { id: 'w2', name: 'Fire' }, false],
    ['an empty id beside a good one', { id: '', data: { _id: 'w3' } }, { _id: 'w3', id: 'w3' }, false],
    ['a list called data', { id: 'l', data: [1] }, { id: 'l', data: [1] }, false],
  ])('%s', (_, row, record, rewritten) => {
    put('app_settings', [row])
    const text = storage.getItem('sqlite_fallback_app_settings')
    expect(store.list('Settings')).toEqual([record])
    expect(storage.getItem('sqlite_fallback_app_settings') !== text).toBe(rewritten)

    store.update('Settings', record.id, { name: 'Ice' })
    expect(stored('app_settings')).toMatchObject([{ id: record.id, name: 'Ice' }])
    store.remove('Settings', record.id)
    expect(stored('app_settings')).toEqual([])
  })

  test('a record without any id gets one and keeps it', () => {
    put('app_settings', [{ name: 'Fire' }])
    const [first] = store.list('Settings')
    expect(first?.id).toMatch(/^[a-z0-9]{1,9}$/)
    expect(warn).toHaveBeenCalledWith(`[Storage] Settings row without id — assigning new id ${first?.id}.`)
    // Reading wrote the new id back at once. Otherwise every new store would invent another one.
    expect(new LocalEntityStore().list('Settings')).toEqual([first])
  })

  test('entries that are no records are kept, and shown to nobody', () => {
    put('app_settings', [null, 'note', { id: 'a' }])
    expect(store.list('Settings')).toEqual([{ id: 'a' }])
    store.create('Settings', { id: 'b' })
    expect(stored('app_settings')).toMatchObject([null, 'note', { id: 'a' }, { id: 'b' }])
  })
})

test('the records that hold a text are listed alone, however it is written in the store', () => {
  // The search runs over the JSON text of a row, where the quotes and the line break of the second
  // name are escaped. `list` escapes the wanted text in the same way; the raw name would match
  // nothing.
  const names = ['Fire', 'a "fire"\n', 'Ice']
  for (const id of names) store.create('Settings', { id, ends: 'in }' })
  expect(names.map(name => store.list('Settings', name).map(({ id }) => id))).toEqual(names.map(name => [name]))
})

test('a record is read once, and nobody changes what others are given too', () => {
  store.create('NPC', { ...newNpc(), id: 'a' })
  const record = store.get('NPC', 'a')
  expect(store.list('NPC')[0]).toBe(record)
  // `get` and `list` hand out one shared object, so it has to be frozen down to nested values. If
  // the record were missing, assigning to `{}` would succeed and the test would fail.
  expect(() => Object.assign(record?.spawnLocation ?? {}, { x: 1 })).toThrow(TypeError)
})

describe('a large record', () => {
  // Besides 6000 characters that repeat, this holds what a careless conversion loses: an umlaut,
  // an emoji, a quote, a line break and half of a surrogate pair, which UTF-8 cannot express.
  const text = `ä😀"\n\uD800${'burns '.repeat(1000)}`

  test('takes little room, stands there with its id and dates, and comes back as it was', () => {
    const record = store.create('NPC', { ...newNpc(), id: 'a', description: text })
    expect(storage.used).toBeLessThan(1000)
    expect(stored('incarnates')).toMatchObject([{ id: 'a', created_date: NOW, updated_date: NOW }])
    const next = new LocalEntityStore()
    expect([next.list('NPC'), next.list('Animation')]).toEqual([[record], []])
    expect(next.update('NPC', 'a', { level: 3 })).toEqual({ ...record, level: 3 })
  })

  test('that cannot be unpacked any more is put aside, and never shown as an empty one', () => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {})
    for (const id of ['a', 'b', 'c']) store.create('Settings', { id, text: `${id}${text}` })
    const rows = stored('app_settings')
    rows[1].__packed = rows[1].__packed.slice(0, 20)
    put('app_settings', rows)
    expect(store.list('Settings').map(({ id }) => id)).toEqual(['a', 'c'])
    expect(store.get('Settings', 'b')).toBeNull()

    // Until now the damaged row still stood in its place. This write drops it from the list, so
    // the same commit has to save it under a key of its own.
    store.create('Settings', { id: 'd' })
    expect(store.list('Settings').map(({ id }) => id)).toEqual(['a', 'c', 'd'])
    expect(storage.getItem(`sqlite_fallback_app_settings.unreadable.${Date.now()}`)).toBe(JSON.stringify(rows[1]))
  })

  test('is never unpacked from what a record brought with it', () => {
    store.create('Settings', { id: 'a', text })
    const [row] = stored('app_settings')
    // The copied row brings a `__packed` field of its own. Kept as given, it would be unpacked on
    // the next reading and bring the text of `a` into `b`.
    store.create('Settings', { ...row, id: 'b' })
    expect(new LocalEntityStore().get('Settings', 'b')).toEqual({ id: 'b', created_date: NOW, updated_date: NOW })
  })
})

test.each([
  ['ABC', 'abc'],
  ['a%20b', 'a b'],
  ['100%', '100%'],
  ['x', 'x'],
  ['nobody', undefined],
  ['', undefined],
])('the id %j finds %j', (asked, found) => {
  // `X` stands before `x`, so the exact id has to win over an earlier one that differs in case.
  // `100%` is no valid escape and is taken literally.
  put('app_settings', [{ id: 'abc' }, { id: 'X' }, { id: 'x' }, { id: 'a b' }, { id: '100%' }])
  expect(store.get('Settings', asked)?.id).toBe(found)
})

test('a miss is explained, but not in an empty store', () => {
  expect(store.get('Settings', 'b')).toBeNull()
  put('app_settings', [{ id: 'a', name: 'Fire' }])
  // The first lookup used up the notice about the missing database engine, which a store gives
  // once, so only the message about the miss is left to compare.
  warn.mockClear()
  expect(store.get('Settings', 'b')).toBeNull()
  expect(warn.mock.calls).toEqual([
    ['[Storage] Settings id "b" not found in fallback. Table has 1 row(s). First row keys: id, name. Known ids: a'],
  ])
})

describe('writing', () => {
  beforeEach(() =>
    put('app_settings', [{ id: 'a', name: 'Fire', created_date: EARLIER, updated_date: EARLIER }, { id: 'b' }]),
  )

  test('create stamps, and replaces a record of the same id at the end', () => {
    const record = { id: 'a', name: 'Ice', created_date: NOW, updated_date: NOW }
    expect(store.create('Settings', { id: 'a', name: 'Ice', created_date: EARLIER })).toEqual(record)
    expect(stored('app_settings')).toEqual([{ id: 'b' }, record])
  })

  test('update merges under the stored id and moves to the end', () => {
    const record = { id: 'a', name: 'Fire', level: 2, created_date: EARLIER, updated_date: NOW }
    // `A` finds `a` without regard to case. The stamps are spread after the patch, so the stored
    // id wins over `other`.
    expect(store.update('Settings', 'A', { level: 2, id: 'other' })).toEqual(record)
    expect(stored('app_settings')).toEqual([{ id: 'b' }, record])
  })

  test('update of an unknown id creates', () => {
    expect(store.update('Settings', 'c', { name: 'Ice' })).toEqual({
      id: 'c',
      name: 'Ice',
      created_date: NOW,
      updated_date: NOW,
    })
    expect(store.list('Settings')).toHaveLength(3)
  })

  test('remove wants the exact id', () => {
    store.remove('Settings', 'A')
    expect(store.list('Settings')).toHaveLength(2)
  })

  test('an import keeps places and dates, and replaces whole records', () => {
    // `a` loses its name but keeps its creation date, `c` keeps the change date it brings, and the
    // two entries without an id are skipped.
    store.bulkImport('Settings', [{ id: 'a', level: 9 }, { id: 'c', updated_date: EARLIER }, { name: 'lost' }, null])
    expect(stored('app_settings')).toEqual([
      { id: 'a', level: 9, created_date: EARLIER, updated_date: NOW },
      { id: 'b' },
      { id: 'c', created_date: NOW, updated_date: EARLIER },
    ])
  })

  test('what somebody else wrote in between is seen', () => {
    store.list('Settings')
    // The rows in memory are now out of date. The store notices by comparing the stored text with
    // the one it read; saving from the old rows would wipe out `z`.
    put('app_settings', [{ id: 'z' }])
    store.create('Settings', { id: 'a' })
    expect(store.list('Settings').map(({ id }) => id)).toEqual(['z', 'a'])
  })

  test('changes that belong together are stored together or not at all', () => {
    const before = storage.getItem('sqlite_fallback_app_settings')
    const work = () => {
      store.create('Settings', { id: 'c' })
      store.create('NPC', newNpc())
      // Reads inside the change see its pending rows: `a`, `b` and the new `c`. The throw then
      // skips the commit, so none of them reaches the storage.
      expect(store.list('Settings')).toHaveLength(3)
      throw new Error('no')
    }
    expect(() => store.atomically(work)).toThrow('no')
    expect(storage.getItem('sqlite_fallback_app_settings')).toBe(before)
    expect(store.list('NPC')).toEqual([])
  })
})

test('in a damaged list every record that is still whole is found, and the rest is put aside', () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  for (const id of ['a', 'b', 'c', 'd']) store.create('Settings', { id, powers: [{ name: `"${id}" {` }, { id }] })
  const key = 'sqlite_fallback_app_settings'
  const text = storage.getItem(key) ?? ''
  // Record `b` loses a quote and `d` its end. Because the names hold quotes and a brace, counting
  // braces alone would go wrong, and the nested `{ id }` must not pass for a record.
  storage.setItem(key, text.replace('"id":"b"', '"id:"b"').slice(0, -20))
  expect(store.list('Settings').map(({ id }) => id)).toEqual(['a', 'c'])

  store.create('Settings', { id: 'e' })
  expect(store.list('Settings').map(({ id }) => id)).toEqual(['a', 'c', 'e'])
  const [aside = ''] = Object.keys(storage.texts()).filter(name => name.startsWith(`${key}.unreadable.`))
  expect(storage.getItem(aside)).toMatch(/^\[,\{"id:"b".*,\{"id":"d"/)
})

// Broken JSON, an object outside a list and a bare `null` are all no list of records, so their
// text must not be overwritten as if the store were empty.
test.each(['{"id":', '{"id":"a"}', 'null'])(
  'a text that cannot be read, %j, is put aside before it is replaced',
  text => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {})
    storage.setItem('sqlite_fallback_app_settings', text)
    expect(store.list('Settings')).toEqual([])
    store.create('Settings', { id: 'b' })
    expect(stored('app_settings')).toMatchObject([{ id: 'b' }])
    expect(storage.getItem(`sqlite_fallback_app_settings.unreadable.${Date.now()}`)).toBe(text)
  },
)

describe('the store that eight types share', () => {
  const idsOf = (type: Parameters<typeof store.list>[0]) => store.list(type).map(({ id }) => id)

  test('a list holds one type, and nobody sees how', () => {
    store.create('NPC', { ...newNpc(), id: 'n' })
    store.create('DashboardLayout', { id: 'd', name: 'Mine', widgets: [], isDefault: false })
    store.update('NPC', 'n', { level: 3 })
    expect(store.list('NPC')).toEqual([{ ...newNpc(), id: 'n', level: 3, created_date: NOW, updated_date: NOW }])
    expect(idsOf('DashboardLayout')).toEqual(['d'])
    expect(idsOf('TemporaryPower')).toEqual([])
    // `get` looks up the id in the whole shared store without checking the type, whereas `list`
    // filters by it.
    expect(store.get('TemporaryPower', 'n')?.id).toBe('n')
  })

  test('an import replaces no record of another type that has the same id', () => {
    const power = store.create('TemporaryPower', { ...newTemporaryPower(), id: 'a' })
    store.bulkImport('NPC', [{ id: 'a' }, { id: 'b' }])
    expect([store.list('TemporaryPower'), idsOf('NPC')]).toEqual([[power], ['b']])
  })

  // Some rows fit several shapes, and the first that fits decides: with both `associatedWith` and
  // a numeric `duration` a row is an InherentPower, not an Animation. An empty `associatedWith`
  // counts too, since only its presence is asked.
  test.each([
    ['DashboardLayout', { widgets: [] }],
    ['EntityChangeLog', { changeType: 'created', entityName: 'Fire' }],
    ['InherentPower', { entityKind: 'InherentMechanic' }],
    ['InherentPower', { associatedWith: '', duration: 0, animation: 'Aura' }],
    ['TemporaryPower', { charges: 1, duration: 0, animation: 'Beam' }],
    ['NPC', { spawnLocation: { x: 0, y: 0, z: 0 } }],
    ['Animation', { fields: {} }],
    ['Animation', { duration: 2, looping: false }],
  ] as const)('an older row shows by its fields that it is of type %s: %j', (type, fields) => {
    put('incarnates', [{ id: 'old', ...fields }])
    for (const other of [
      'DashboardLayout',
      'EntityChangeLog',
      'InherentPower',
      'TemporaryPower',
      'NPC',
      'Animation',
    ] as const) {
      expect(idsOf(other)).toEqual(other === type ? ['old'] : [])
    }
  })

  test('an older row that shows nothing stays visible, though never where all is deleted', () => {
    // A name alone fits no shape, so the type stays unknown. The NPC and Animation lists both show
    // the row, while layouts and the change log leave it out.
    put('incarnates', [{ id: 'old', name: 'Who' }])
    expect([idsOf('NPC'), idsOf('Animation'), idsOf('DashboardLayout'), idsOf('EntityChangeLog')]).toEqual([
      ['old'],
      ['old'],
      [],
      [],
    ])
  })
})
