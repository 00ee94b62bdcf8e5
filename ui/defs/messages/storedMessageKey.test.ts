/*
 * Checks when a record goes on using its stock message key and when it gets a key built from the
 * three parts passed in. A copy or a renamed record must get its own key, or it would change the
 * texts of its source.
 */
import { expect, test } from 'vitest'
import { chooseMessageKey } from './storedMessageKey.ts'

const OWN_KEY = 'P_Pool_Flight_Name'
/**
 * The name matters for the seeded rows: `Fly` differs from it, but ` Flight ` is equal once
 * trimmed.
 */
const stock = { name: 'Flight', displayNameKey: 'P123456' }

test.each([
  ['a stock record keeps its key', stock, 'P123456'],
  ['the raw value holds a key as well', { displayNameRaw: ' p123456 ' }, 'p123456'],
  ['a text is no key', { displayNameKey: '', displayNameRaw: 'Flight', displayName: 'Flight' }, OWN_KEY],
  ['a marked copy', { ...stock, _isClonedOrRenamed: true }, OWN_KEY],
  ['made from a template', { ...stock, extras: { referenceSeed: { workflow: 'createFromTemplate' } } }, OWN_KEY],
  ['renamed', { ...stock, extras: { referenceSeed: { originalName: 'Fly' } } }, OWN_KEY],
  ['seeded, but under the same name', { ...stock, extras: { referenceSeed: { originalName: ' Flight ' } } }, 'P123456'],
  ['null is the same as missing', { ...stock, extras: { referenceSeed: null } }, 'P123456'],
])('%s', (_, record, expected) => {
  expect(chooseMessageKey(record, 'displayName', 'Pool', 'Flight', 'Name')).toBe(expected)
})
