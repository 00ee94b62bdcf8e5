/*
 * Checks the provider handlers by calling them by channel name on a test host, with small folder
 * trees written for each case. The first two tests cover the validation of a single folder,
 * complete and incomplete; the last covers the scan, its depth limits and the folders it passes
 * over.
 */
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { createTestHost } from '../testHost.ts'

const CONFIG = 'coh-binning-automator.config.json'

test('a bin folder is known by what it holds', async () => {
  const host = createTestHost()
  // `serverdata` has no trailing slash and so is written as a file. The folder still has to be
  // valid, with the evidence typed `file`.
  host.write({ 'b/MapServer.exe': '', 'b/Ouroboros_Debug.exe': '', 'b/localdata/': '', 'b/serverdata': '' })
  // With both server binners present, the expected evidence names `MapServer_Debug.exe`, so this
  // pins down which one is preferred.
  host.write({ 'half/MapServer_Debug.exe': '', 'half/MapServer.exe': '', 'half/localdata/': '' })
  const validate = (folder: string) =>
    host.handlers['launcher:validate-direct-bin']({ binFolder: join(host.folder, folder), trustedRoots: [host.folder] })

  const at = (name: string) => join(host.folder, 'b', name)
  expect(await validate('b')).toMatchObject({
    ok: true,
    status: 'VALID',
    evidence: { serverData: { found: 'serverdata', path: at('serverdata'), type: 'file' } },
    missing: [],
    resolved: {
      serverBinnerExe: at('MapServer.exe'),
      clientBinnerExe: at('Ouroboros_Debug.exe'),
      localDataRoot: at('localdata'),
      serverDataRoot: at('serverdata'),
    },
  })
  expect(await validate('half')).toMatchObject({
    ok: false,
    status: 'INCOMPLETE',
    evidence: { serverBinner: { found: 'MapServer_Debug.exe' } },
    resolved: null,
    message:
      'Bin folder is missing required evidence: client binner executable (Ouroboros_Debug.exe / Ouroboros.exe), serverdata folder.',
  })
})

test('a City Hall folder tells where it deploys from', async () => {
  const host = createTestHost()
  // The empty `ContentToDeployRoot` forces the fallback to `DeploymentRoot`. The four backslashes
  // are two in the JSON text and one in the parsed path.
  host.write({
    'whole/CityHall.exe': '',
    [`whole/${CONFIG}`]: '{"ContentToDeployRoot":"","DeploymentRoot":"D:\\\\Deploy"}',
    'bare/City Hall.exe': '',
    [`broken/${CONFIG}`]: '{',
    'empty/': '',
  })
  const validate = (folder: string) =>
    host.handlers['launcher:validate-city-hall']({
      cityHallFolder: join(host.folder, folder),
      trustedRoots: [host.folder],
    })

  expect(await validate('whole')).toMatchObject({ ok: true, status: 'VALID', contentToDeploy: 'D:\\Deploy' })
  expect(await validate('bare')).toMatchObject({
    ok: false,
    launchable: true,
    hasConfig: false,
    message: expect.stringContaining('You can still launch City Hall manually.'),
  })
  // The config can't be parsed, but it exists: `hasConfig` stays true and only `contentToDeploy`
  // is empty.
  expect(await validate('broken')).toMatchObject({ launchable: false, hasConfig: true, contentToDeploy: '' })
  expect((await validate('empty')).message).toBe(`City Hall folder is missing: CityHall.exe, ${CONFIG}.`)
})

test('a scan lists both kinds, five levels deep at most and never in hidden folders', async () => {
  const host = createTestHost()
  const bin = ['MapServer.exe', 'Ouroboros.exe', 'localdata/', 'serverdata/']
  // `1/2/3/4/5` lies exactly at the deepest level searched and the folder `6` one below it. `.old`
  // and `release` hold a complete set too, so only their names can keep them out.
  for (const folder of ['both', '1/2/3/4/5', '1/2/3/4/5/6', '.old', 'release']) {
    for (const name of bin) host.write({ [`games/${folder}/${name}`]: '' })
  }
  host.write({ 'games/both/CityHall.exe': '' })
  const rootPath = join(host.folder, 'games')
  const both = join(rootPath, 'both')
  const deep = join(rootPath, '1/2/3/4/5')

  // The depth of 9 is cut to 5. The bin folders are sorted before comparing, so the test doesn't
  // depend on the order in which siblings are listed.
  expect(await host.handlers['launcher:scan-for-providers']({ rootPath, maxDepth: 9 })).toEqual({
    ok: true,
    rootPath,
    directBinFolders: expect.toSatisfy((found: string[]) => found.toSorted().join() === [deep, both].join()),
    cityHallFolders: [{ folder: both, launchable: true, hasConfig: false }],
    summary: 'Found 2 bin folder(s) and 1 City Hall folder(s).',
  })
  // Without `maxDepth` the search goes four levels down, which leaves out the folder at level
  // five.
  expect(await host.handlers['launcher:scan-for-providers']({ rootPath })).toMatchObject({ directBinFolders: [both] })
})
