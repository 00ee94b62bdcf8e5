import { expect, test, vi } from 'vitest'
import { findCategoriesWithProcs } from './procDiscovery.ts'
import { loadBoostSetIndex } from './referenceSets.ts'

const [HEALING, FLIGHT] = ['Healing', 'Flight'].map(name => `defs/boostsets/${name}_Powers.powerinc`)

test.each([
  [
    'spells all in its own letter case',
    'BOOSTSET Gale\n{\nINCLUDE Defs/BoostSets/healing_powers.powerinc\nboostlists\n{\nboosts Boosts.Gale_A.Gale_A\n}\n}\n',
    [true, false],
  ],
  ['has no sets', '', [true, true]],
])('the categories that may have procs, if a server %s', async (_, sets, expected) => {
  const power = 'power Boosts.Gale_A.Gale_A\n{\nattribmod\n{\nchance 0.2\n}\n}\n'
  const files: Readonly<Record<string, string>> = { 'boostsets.def': sets, 'Boosts_Gale_A.powers': power }
  vi.stubGlobal('fetch', async (address: string) => {
    const text = files[address.split('/').at(-1) ?? '']
    return new Response(text, { status: text === undefined ? 404 : 200 })
  })
  const found = await findCategoriesWithProcs((await loadBoostSetIndex()).index)
  expect([HEALING, FLIGHT].map(path => found.has(path ?? ''))).toEqual(expected)
})
