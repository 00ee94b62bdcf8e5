/*
 * Runs the folder channels against a test host with real files. The tests cover how deep a smart
 * scan looks, which paths the approved roots let through, what may be opened, and how picking a
 * folder approves it. Paths that reach the system's opener are collected in `host.opened`, so a
 * test can also tell that a refused one never got there.
 */
import { join, sep } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { createTestHost } from '../testHost.ts'

test('a smart scan knows folders by their names and looks one level deeper than it descends', async () => {
  const host = createTestHost()
  host.write({
    'games/Ouroboros i24/Client/': '',
    'games/Ouroboros i24/Custom Creations/': '',
    'games/dist/City Hall/': '',
    'games/tools/Merge Tool (dist)/': '',
    'games/tools/a/City Icon/': '',
    'games/tools/a/b/CityVault/': '',
  })
  const rootPath = join(host.folder, 'games')
  const scan = async (maxDepth?: number) => {
    // The spaces around the path must be gone from the answer, which is compared with the plain
    // `rootPath`.
    const answer = await host.handlers['launcher:smart-scan']({ rootPath: ` ${rootPath} `, maxDepth })
    return answer.ok ? answer : undefined
  }

  // Without a depth, 3 applies. `City Hall` lies inside `dist` and is not among the findings.
  expect(await scan()).toEqual({
    ok: true,
    rootPath,
    findings: {
      ouroRoot: join(rootPath, 'Ouroboros i24'),
      creationsRoot: join(rootPath, 'Ouroboros i24/Custom Creations'),
      clientRoot: join(rootPath, 'Ouroboros i24/Client'),
      mergeTool: join(rootPath, 'tools/Merge Tool (dist)'),
      cityIconRoot: join(rootPath, 'tools/a/City Icon'),
      cityVaultRoot: join(rootPath, 'tools/a/b/CityVault'),
    },
    summary: `Found ouroRoot, creationsRoot, clientRoot, mergeTool, cityIconRoot, cityVaultRoot under ${rootPath}`,
  })
  // `CityVault` lies four levels below the root. A depth of 3 reaches it, because the folders on
  // level 3 are still listed; with 2, the search ends at level 3.
  expect(Object.keys((await scan(2))?.findings ?? {})).not.toContain('cityVaultRoot')
  // Depth 0 still lists what lies directly in the root, and -1 doesn't even do that.
  expect(Object.keys((await scan(0))?.findings ?? {})).toEqual(['ouroRoot'])
  expect((await scan(-1))?.summary).toBe('No recognized launcher folders found in the selected path.')
})

test('a path is checked, made and opened inside the approved roots only', async () => {
  const host = createTestHost()
  host.write({ 'mine/file.txt': '', 'other/': '' })
  const trustedRoots = [join(host.folder, 'mine')]
  // An empty path stays empty; joined, it would become the host's folder and no longer test a
  // missing path.
  const at = (path: string) => ({ path: path && join(host.folder, path), trustedRoots })
  const check = (path: string) => host.handlers['launcher:path-exists'](at(path))

  expect(await check('mine')).toEqual({ ok: true, exists: true, type: 'directory' })
  expect(await check('mine/file.txt')).toEqual({ ok: true, exists: true, type: 'file' })
  expect(await check('mine/new/deep')).toEqual({ ok: true, exists: false, type: 'missing' })
  expect(await check('')).toEqual({ ok: false, exists: false, type: 'missing', error: 'Path is required.' })
  expect(await check('other')).toEqual({
    ok: false,
    exists: false,
    type: 'denied',
    error: 'Path is outside approved roots for path-exists.',
  })

  const path = join(host.folder, 'mine/new/deep')
  // Opening fails while the folder is missing. Creating it makes `new` and `deep` in one go, and
  // then the same call succeeds.
  expect(await host.handlers['launcher:open-path'](at('mine/new/deep'))).toMatchObject({ ok: false })
  expect(await host.handlers['launcher:create-folder-confirmed'](at('mine/new/deep'))).toEqual({ ok: true, path })
  expect(await host.handlers['launcher:open-path'](at('mine/new/deep'))).toEqual({ ok: true })
  // Only a part is compared, because on Windows the opened path ends with a separator.
  expect(host.opened).toEqual([expect.stringContaining(path)])
})

test('what is opened is a folder, a program or a shortcut', async () => {
  const host = createTestHost()
  host.write({ 'mine/City.EXE': '', 'mine/City.lnk': '', 'mine/tm-config.bat': '', 'mine/notes.txt': '' })
  const path = join(host.folder, 'mine')
  const open = (name: string) => host.handlers['launcher:open-path']({ path: join(path, name), trustedRoots: [path] })

  // The empty name stands for the folder itself, since joining it changes nothing. `City.EXE`
  // shows that the case of the ending doesn't matter.
  for (const name of ['', 'City.EXE', 'City.lnk']) expect(await open(name)).toEqual({ ok: true })
  for (const name of ['tm-config.bat', 'notes.txt']) {
    expect(await open(name)).toEqual({ ok: false, error: expect.stringContaining('Only folders, programs') })
  }
  expect(host.opened).toHaveLength(3)

  // A program `mine.exe` beside the folder would start instead of it.
  vi.stubGlobal('process', Object.create(process, { platform: { value: 'win32' } }))
  onTestFinished(() => void vi.unstubAllGlobals())
  await open('')
  expect(host.opened.at(-1)).toBe(path + sep)
})

test('a picked folder is approved, and a cancelled dialog answers null', async () => {
  const host = createTestHost()
  host.write({ 'mine/': '' })
  const path = join(host.folder, 'mine')
  host.picks.push(path)
  expect(await host.handlers['launcher:pick-directory'](undefined)).toBe(path)
  // No roots are sent along here, so the approval can only come from the pick before.
  expect(await host.handlers['launcher:path-exists']({ path })).toMatchObject({ exists: true })
  expect(await host.handlers['launcher:pick-directory']({ defaultPath: path })).toBeNull()
})
