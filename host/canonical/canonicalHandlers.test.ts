/*
 * Calls the canonical channels through a test host whose installed and user folders are filled by
 * `write`. The first test covers which names are accepted, the second how a folder of taken
 * definitions hides the shipped one and how removing it brings that back.
 */
import { expect, test } from 'vitest'
import { createTestHost } from '../testHost.ts'

const BARE_NAME_ERROR = { ok: false, error: 'A bare canonical file name is required.' }

test('the page reads stock definitions by bare file names only', async () => {
  const { handlers, write } = createTestHost()
  write({
    'installed/src/reference-data/data/Defs/powers/Pool.powersets': 'PowerSet Pool.Flight',
    'installed/src/reference-data/data/Defs/secret.powers': '',
  })
  const read = (fileName: unknown) => handlers['server-content:read-canonical-file']({ fileName })

  // The spaces around the name are dropped before the file is looked up.
  expect(await read(' Pool.powersets ')).toEqual({ ok: true, text: 'PowerSet Pool.Flight' })
  for (const name of ['../secret.powers', '..\\secret.powers', '/etc/hosts', 'a/b', '', null, 5]) {
    expect(await read(name)).toEqual(BARE_NAME_ERROR)
  }
  // This name has no slash and no `..`, so it passes the handler's own check and is refused by the
  // reader, with the reader's message.
  expect(await read('C:x.powers')).toEqual({
    ok: false,
    error: 'Unsafe canonical pack entry name rejected: C:x.powers',
  })
  expect(await handlers['server-content:list-canonical-powersets'](undefined)).toEqual({
    ok: true,
    fileNames: ['Pool.powersets'],
  })
})

test('the powers that were taken of a server replace the shipped ones whole, until they are removed', async () => {
  const { handlers, write } = createTestHost()
  write({
    'installed/src/reference-data/data/Defs/powers/Pool.powersets': 'PowerSet Pool.Flight',
    'user-data/definitions/data/Defs/powers/Epic.powersets': 'PowerSet Epic.Ice',
  })
  const read = (fileName: string) => handlers['server-content:read-canonical-file']({ fileName })
  expect(await read('Epic.powersets')).toEqual({ ok: true, text: 'PowerSet Epic.Ice' })
  // The shipped file still exists, but the two folders are never merged.
  expect(await read('Pool.powersets')).toMatchObject({ ok: false })
  expect(await handlers['server-content:list-canonical-powersets'](undefined)).toMatchObject({
    fileNames: ['Epic.powersets'],
  })

  // Only an empty string removes the taken powers; a missing folder or a blank one fails and
  // leaves them in place.
  for (const folder of [undefined, ' ']) {
    expect(await handlers['launcher:take-definitions']({ folder })).toMatchObject({ ok: false })
  }
  expect(await read('Epic.powersets')).toMatchObject({ ok: true })
  expect(await handlers['launcher:take-definitions']({ folder: '' })).toEqual({ ok: true })
  expect(await read('Pool.powersets')).toMatchObject({ ok: true })
})
