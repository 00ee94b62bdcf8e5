import { mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { afterEach, expect, test } from 'vitest'
import { ANIMATIONS_FOLDER, buildCatalog } from './animationCatalogs.ts'

const readMade = async (name: string): Promise<unknown> =>
  JSON.parse(await readFile(join(ANIMATIONS_FOLDER, `${name}.json`), 'utf8'))

test('the catalogs and the effect files agree (else run: npm run animation-catalogs)', async () => {
  const { vocabulary, fxPaths, templates } = await buildCatalog()
  expect(await readMade('bitVocabulary')).toEqual(vocabulary)
  expect(await readMade('fxPaths')).toEqual(fxPaths)
  expect(await readMade('pfxTemplates')).toEqual(templates)
})

let folder = ''
afterEach(() => rm(folder, { recursive: true, force: true }))

test('effects are found in the folder of a game, and by what its files name', async () => {
  folder = await mkdtemp(join(tmpdir(), 'effects-'))
  const files = {
    'data/fx/POWERS/FireControl/Bonfire.fx': '',
    'data/fx/Spark.FX': '',
    'menu/Powers/AnimFX/Fire_Bolt.PFX': 'HitBits B, A\nAttackFX "powers\\firecontrol\\bonfire.fx"\nHitFX Ice\\Hit.fx',
  }
  for (const [path, text] of Object.entries(files)) {
    await mkdir(dirname(join(folder, path)), { recursive: true })
    await writeFile(join(folder, path), text)
  }
  const { vocabulary, fxPaths, templates } = await buildCatalog(folder)
  expect(fxPaths).toEqual({
    'POWERS/FireControl': ['POWERS\\FireControl\\Bonfire.fx'],
    Ice: ['Ice\\Hit.fx'],
    '(root)': ['Spark.FX'],
  })
  expect(vocabulary).toMatchObject({ HitBits: ['A', 'B'], ModeBits: [] })
  expect(templates).toMatchObject([{ id: 'Fire_Bolt', name: 'Fire Bolt', theme: 'Fire', path: 'Fire_Bolt.PFX' }])
})
