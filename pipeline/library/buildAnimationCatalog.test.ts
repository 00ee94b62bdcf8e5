/*
 * Builds a catalog from three files held in memory and checks its effect paths, vocabulary and
 * templates.
 */
import { extname } from 'node:path'
import { expect, test } from 'vitest'
import { buildAnimationCatalog } from './buildAnimationCatalog.ts'

test('effects are found in the folder of a game, and by what its files name', () => {
  const files = {
    'data/fx/POWERS/FireControl/Bonfire.fx': '',
    'data/fx/Spark.FX': '',
    'menu/Powers/AnimFX/Fire_Bolt.PFX': 'HitBits B, A\nAttackFX "powers\\firecontrol\\bonfire.fx"\nHitFX Ice\\Hit.fx',
  }
  const { vocabulary, fxPaths, templates } = buildAnimationCatalog(
    Object.entries(files).map(([path, text]) => ({
      path,
      name: path.split('/').at(-1) ?? '',
      extension: extname(path).toLowerCase(),
      text,
    })),
  )
  // `Bonfire.fx` is listed once, although a template names it in small letters: paths are compared
  // without regard to case, and the spelling in the tree wins. `Hit.fx` is known only by being
  // named.
  expect(fxPaths).toEqual({
    'POWERS/FireControl': ['POWERS\\FireControl\\Bonfire.fx'],
    Ice: ['Ice\\Hit.fx'],
    '(root)': ['Spark.FX'],
  })
  expect(vocabulary).toMatchObject({ HitBits: ['A', 'B'], ModeBits: [] })
  expect(templates).toMatchObject([{ id: 'Fire_Bolt', name: 'Fire Bolt', theme: 'Fire', path: 'Fire_Bolt.PFX' }])
})
