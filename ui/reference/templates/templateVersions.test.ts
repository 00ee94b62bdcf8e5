/*
 * Checks what reverting a template does to the stored template and to its list of versions. Each
 * test files three versions through makeTemplate, reverts to one of them, and reads the outcome
 * back from storage. The first test uses a version as it was filed, and the second adds a record
 * to one by hand, so both ways of restoring templateData are covered.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { fileTemplateVersion, listTemplateVersions, revertTemplate } from './templateVersions.ts'

beforeEach(() => {
  openTestStorage()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

const WORDS = { description: '', tags: ['hand'], entityType: 'TemporaryPower', isPublic: false }

async function makeTemplate() {
  const { id } = await storageManager.create('Template', {
    ...WORDS,
    name: 'Gloves',
    templateData: { charges: 30 },
    usageCount: 0,
    ratings: [],
  })
  // Filed one at a time, because each call looks up the latest version before it stores its own.
  for (const description of ['First', 'Second', 'Third'])
    await fileTemplateVersion(id, { ...WORDS, description, versionNote: '' })
  return id
}

test('going back to a version adds a newest one; a version without a record leaves the template its own', async () => {
  const id = await makeTemplate()
  // The list is newest first, so the last entry is version 1, with the description 'First'.
  const first = (await listTemplateVersions(id)).at(-1)
  if (!first) throw new Error('No version was filed.')
  await revertTemplate(first, 'Gloves')

  expect(await storageManager.get('Template', id)).toMatchObject({
    description: 'First',
    templateData: { charges: 30 },
  })
  const versions = await listTemplateVersions(id)
  // The new number is the highest plus one, 3 + 1 = 4, and the current mark moves to it from
  // version 3.
  expect(versions.map(version => [version.versionNumber, version.isCurrentVersion])).toEqual([
    [4, true],
    [3, false],
    [2, false],
    [1, false],
  ])
  expect(versions[0]).toMatchObject({
    changeDescription: 'Reverted to version 1',
    changes: [{ field: 'reverted', oldValue: 'current', newValue: 'version_1' }],
  })
})

test('a later version with a record brings it back', async () => {
  const id = await makeTemplate()
  const [latest] = await listTemplateVersions(id)
  if (!latest) throw new Error('No version was filed.')
  // 5 differs from the stored 30, so it can only come from this record.
  await revertTemplate({ ...latest, snapshot: { ...WORDS, templateData: { charges: 5 } } }, 'Gloves')
  expect((await storageManager.get('Template', id))?.templateData).toEqual({ charges: 5 })
})
