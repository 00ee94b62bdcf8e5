/*
 * Checks how stock powers and powersets are searched, read and parsed, from the file name up to
 * the loaded model. The text comes from the real reference files, from a literal passed as
 * `readFileText`, or from a made-up host set as a global. The shared powerset index is module
 * state that outlasts a test; listing calls with sources of their own bypass it.
 */
import { readFile } from 'node:fs/promises'
import { afterEach, expect, test, vi } from 'vitest'
import { CANONICAL_POWERS_SOURCE_DIR, readCanonicalText } from './canonicalFiles.ts'
import { CANONICAL_POWER_PATHS, findCanonicalPower, searchCanonicalPowers } from './canonicalPowers.ts'
import { findCanonicalPowerset, listCanonicalPowersets } from './canonicalPowersets.ts'
import { loadCanonicalPower, loadCanonicalPowerset } from './loadCanonical.ts'

// Removes the made-up host, so that a later test doesn't read through it.
afterEach(() => vi.unstubAllGlobals())

/**
 * The folder is a relative path, so the tests must run from the project's root.
 */
const readFileText = (name: string) => readFile(`${CANONICAL_POWERS_SOURCE_DIR}/${name}`, 'utf8')

/** Opens a host with these files. It records which of them were read. */
function openHost(files: Record<string, string>) {
  const asked: string[] = []
  const serverContent = {
    listCanonicalPowersetFiles: async () => ({ ok: true, fileNames: ['A.powersets', 'B.powersets'] }),
    readCanonicalFile: async ({ fileName }: { fileName: string }) => {
      asked.push(fileName)
      // A name that isn't in `files` gets `ok: false`, which the reader treats as no text.
      return { ok: fileName in files, text: files[fileName] }
    },
  }
  vi.stubGlobal('tessmarkBridge', { serverContent })
  return asked
}

test.each(['../x.powers', 'a/b.powers', String.raw`a\b.powers`, 'a..b.powers', ' '])(
  '%j is no stock file',
  async name => {
    const asked = openHost({})
    await expect(readCanonicalText(name)).rejects.toThrow(`Invalid canonical file name: ${name}`)
    // The name is refused before the host is asked.
    expect(asked).toEqual([])
  },
)

test('a search answers in the order of the list, and stops at its limit', () => {
  expect(searchCanonicalPowers({ limit: 2 })).toEqual(CANONICAL_POWER_PATHS.slice(0, 2))
  // The count is compared after an entry is added, so it is at least 1 and never equals a limit of
  // 0.
  expect(searchCanonicalPowers({ limit: 0 })).toHaveLength(CANONICAL_POWER_PATHS.length)
  const archery = searchCanonicalPowers({ file: ' BLASTER_RANGED_ARCHERY.POWERS' })
  expect(new Set(archery.map(({ file }) => file))).toEqual(new Set(['Blaster_Ranged_Archery.powers']))
  expect(searchCanonicalPowers({ file: 'Archery' })).toEqual([])
  // All three words must be in the path, in any order; together they leave one power.
  expect(searchCanonicalPowers({ query: ' archery snap SHOT' }).map(({ path }) => path)).toEqual([
    'Blaster_Ranged.Archery.Snap_Shot',
  ])
  expect(findCanonicalPower(' blaster_ranged.archery.AIM ')?.path).toBe('Blaster_Ranged.Archery.Aim')
})

test('a stock power says what its block says, and no more', async () => {
  // The braces in the comment must not open the block, and the second power must not be drawn into
  // it.
  const text = [
    'Power Blaster_Ranged.Archery.Aim // { old }',
    '{',
    '\tRange 0 // was 80',
    '\tRechargeTime 0',
    '}',
    'Power A.B.C',
    '{',
    '}',
  ].join('\r\n')
  const { model, source } = await loadCanonicalPower('blaster_ranged.archery.aim', { readFileText: async () => text })
  // A 0 in the file stays 0, while the numbers that the block lacks are undefined and don't take a
  // default.
  expect(model).toMatchObject({ name: 'Aim', range: 0, rechargeTime: 0, attackTypes: '' })
  expect([model.accuracy, model.enduranceCost]).toEqual([undefined, undefined])
  expect(source).toEqual({
    canonicalRef: 'Blaster_Ranged.Archery.Aim',
    fileName: 'Blaster_Ranged_Archery.powers',
    mergeTarget: 'data/defs/powers/Blaster_Ranged_Archery.powers',
    rawBlock: 'Power Blaster_Ranged.Archery.Aim\n{\r\n\tRange 0 \n\tRechargeTime 0\r\n}\n',
    sourceBlock: text.slice(0, text.indexOf('\r\nPower A.B.C')),
    standInNote: '',
  })
})

test('every stock power and powerset can be loaded', async () => {
  for (const { path } of CANONICAL_POWER_PATHS)
    expect((await loadCanonicalPower(path, { readFileText })).source.sourceBlock).toMatch(/^Power \S+\s*\{[^]*\}$/i)
  const { model, source } = await loadCanonicalPowerset('blaster_ranged.archery', {
    readFileText,
    listFileNames: async () => ['Blaster_Ranged.powersets'],
  })
  expect(model).toMatchObject({ name: 'Archery', powers: [{ name: 'Snap_Shot' }, {}, {}, {}] })
  expect(source.sourceBlock).toMatch(/^PowerSet Blaster_Ranged\.Archery\r\n\{[^]*\}$/)
})

test('what is not there is named', async () => {
  await expect(loadCanonicalPower('No.Such.Power')).rejects.toThrow('Unknown canonical power: No.Such.Power')
  await expect(loadCanonicalPower('Blaster_Ranged.Archery.Aim', { readFileText: async () => '' })).rejects.toThrow(
    'Power block Blaster_Ranged.Archery.Aim not found in Blaster_Ranged_Archery.powers',
  )
})

test('the powersets are read once for all who ask, and again after a failure', async () => {
  // The host lists two files but has neither, so building the index fails. That failure must not
  // be kept, or the next call would get it again.
  openHost({})
  await expect(listCanonicalPowersets()).rejects.toThrow('None of the canonical .powersets files could be read.')

  // `A.powersets` is still missing, which must not hide the sets of the other file. In the result
  // `a.One` comes before `B.Two`, against their order in the file.
  const asked = openHost({ 'B.powersets': 'PowerSet B.Two\n{\n}\nPowerSet "a.One"\n{\n}' })
  const [all, found] = await Promise.all([listCanonicalPowersets(), listCanonicalPowersets({ query: ' TWO ' })])
  expect(all).toEqual([
    { path: 'a.One', file: 'B.powersets' },
    { path: 'B.Two', file: 'B.powersets' },
  ])
  expect(found).toEqual([{ path: 'B.Two', file: 'B.powersets' }])
  expect(await findCanonicalPowerset('A.ONE')).toEqual(all[0])
  // Three calls, two of them at the same time, ask for each file only once.
  expect(asked).toEqual(['A.powersets', 'B.powersets'])
})
