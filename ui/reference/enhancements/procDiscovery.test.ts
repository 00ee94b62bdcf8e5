/*
 * Tests which boost set categories are reported as having procs, with fetch replaced by a function
 * that serves a few tiny files. Each test loads the set index from those files and then searches
 * it, so path matching and the reading of powers are covered too.
 */
import { expect, test, vi } from 'vitest'
import { findCategoriesWithProcs } from './procDiscovery.ts'
import { loadBoostSetIndex } from './referenceSets.ts'

const [HEALING, FLIGHT] = ['Healing', 'Flight'].map(name => `defs/boostsets/${name}_Powers.powerinc`)

function serve(files: Readonly<Record<string, string>>) {
  const request = vi.fn(async (address: string) => {
    // Only the last part of the address is looked up. An unlisted name gives a 404, but an empty
    // text is still served with 200.
    const text = files[address.split('/').at(-1) ?? '']
    return new Response(text, { status: text === undefined ? 404 : 200 })
  })
  vi.stubGlobal('fetch', request)
  return request
}

test.each([
  [
    'spells all in its own letter case',
    'BOOSTSET Gale\n{\nINCLUDE Defs/BoostSets/healing_powers.powerinc\nboostlists\n{\nboosts Boosts.Gale_A.Gale_A\n}\n}\n',
    [true, false],
  ],
  ['has no sets', '', [true, true]],
])('the categories that may have procs, if a server %s', async (_, sets, expected) => {
  const power = 'power Boosts.Gale_A.Gale_A\n{\nattribmod\n{\nchance 0.2\n}\n}\n'
  serve({ 'boostsets.def': sets, 'Boosts_Gale_A.powers': power })
  const found = await findCategoriesWithProcs((await loadBoostSetIndex()).index)
  expect([HEALING, FLIGHT].map(path => found.has(path ?? ''))).toEqual(expected)
})

test('a file with the enhancements of several sets is read once', async () => {
  const setOf = (name: string, path = '') =>
    `BoostSet ${name}\n{\ninclude ${path}\nBoostLists\n{\nBoosts Boosts.All.${name}\n}\n}\n`
  const powerOf = (name: string, chance: number) =>
    `Power Boosts.All.${name}\n{\nAttribMod\n{\nChance ${chance}\n}\n}\n`
  const request = serve({
    'boostsets.def': setOf('Gale', HEALING) + setOf('Gust', FLIGHT),
    'Boosts_All.powers': powerOf('Gale', 1) + powerOf('Gust', 0.2),
  })
  // Gale's chance of 1 doesn't count as a proc and Gust's 0.2 does, so only the flight category is
  // found.
  expect(await findCategoriesWithProcs((await loadBoostSetIndex()).index)).toEqual(new Set([FLIGHT]))
  // Both sets need this file, so the second has to reuse the blocks kept from the first.
  expect(request.mock.calls.filter(([address]) => address.endsWith('Boosts_All.powers'))).toHaveLength(1)
})
