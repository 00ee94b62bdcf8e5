/*
 * Checks how powers are numbered, copied, named and placed in a powerset. The last test follows
 * one power through several edits, because whether its name still follows depends on the state
 * that the edit before left behind.
 */
import { expect, test } from 'vitest'
import { addedPower, copiedPower, createDefaultPower, followedName, placePowers } from './newPowers.ts'
import { newPower } from './power.ts'
import { newPowerset } from './powerset.ts'

// Counting starts one above the length of the list: beside two powers it tries 3, finds
// `NewPower3` taken and goes on to 4. The gap at 2 is not filled.
test.each([
  [['A', 'B', 'C'], 'NewPower4'],
  [['NewPower1', 'NewPower3'], 'NewPower4'],
  [[], 'NewPower1'],
])('beside %j a new power is %s', (names, name) => {
  expect(addedPower(names.map(newPower)).name).toBe(name)
})

test('a copy has a name and a text of its own, and leaves the keys of the game to its source', () => {
  const stock = {
    ...newPower('Flares'),
    displayName: 'Flares',
    displayNameRaw: 'P1664484399',
    displayNameKey: 'P1664484399',
    displayHelp: 'Flares',
  }
  // `Flares_Copy1` is taken, so the copy gets the next number. Its raw name becomes the typed
  // text, and the key is emptied with it.
  expect(copiedPower(stock, [stock, newPower('Flares_Copy1')])).toMatchObject({
    name: 'Flares_Copy2',
    displayNameRaw: 'Flares (Copy)',
    displayNameKey: '',
    displayHelp: 'Flares (Copy)',
    _isClonedOrRenamed: true,
  })
})

test('the internal name follows the display name until the user writes it, or the power is stored', () => {
  // Plays one edit of the display name. `followedName` needs the power before and after it, since
  // it compares the old name with the old display name.
  const type = (power = createDefaultPower(), displayName = '') => {
    const now = { ...power, displayName }
    return { ...now, ...followedName(now, power) }
  }
  // After the first edit the name no longer equals the path `NewPower1`, but it still matches the
  // converted `Fire B`, so the second edit may change it.
  const named = type(type(createDefaultPower(), 'Fire B'), 'Fire Ball')
  expect(named.name).toBe('Fire_Ball')
  // `FB` matches neither the path nor the converted display name, so it counts as the user's own.
  expect(type({ ...named, name: 'FB' }, 'Fire Bolt').name).toBe('FB')

  // Placing gives the power a path with dots, and from then on a new display name leaves
  // `Fire_Ball` alone.
  const set = { ...newPowerset('Fire'), categoryKey: 'Blaster_RANGED', powers: [named] }
  const [placed] = placePowers(set).powers
  expect(placed?.powerPath).toBe('Blaster_RANGED.Fire.Fire_Ball')
  expect(type(placed, 'Fire Bolt').name).toBe('Fire_Ball')
})
