/*
 * Tests export, import and storage settings against the real localStorage of the page. Each test
 * starts on the Settings page with an empty storage, seeds records directly under their keys and
 * compares the stored text before and after. An import normally ends in a reload, which would race
 * with those checks. So `importFile` holds the reload back, and `untilReloaded` sets it off once
 * the checks are done.
 */
import type { Page } from '@playwright/test'
import { randomBytes } from 'node:crypto'
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, type Program, test } from './program.ts'

test.beforeEach(async ({ page, program }) => {
  await page.evaluate(() => localStorage.clear())
  await program.goTo('/Settings')
})

/**
 * Returns the raw JSON texts by their full keys. The prefix leaves out the icon library, the
 * settings and the filler entries.
 */
const storedRecords = (page: Page) =>
  page.evaluate(() =>
    Object.fromEntries(Object.entries(localStorage).filter(([key]) => key.startsWith('sqlite_fallback_'))),
  )

/** A record comes back with all its fields, whatever the stored one had left out. */
const read = (stored: Readonly<Record<string, string>>) =>
  Object.fromEntries(Object.entries(stored).map(([key, text]) => [key, JSON.parse(text)]))

/**
 * Replaces the whole list of that name; nothing is merged. The values go in as an argument because
 * the function runs in the page and cannot see variables of the test.
 */
const store = (page: Page, name: string, records: readonly object[]) =>
  page.evaluate(([key, text]) => localStorage.setItem(key, text), [
    `sqlite_fallback_${name}`,
    JSON.stringify(records),
  ] as const)

/** Takes a file in. The page would start anew a moment after an import; it waits for `untilReloaded` instead. */
async function importFile(page: Page, file: string) {
  await page.evaluate(() => {
    const start = globalThis.setTimeout
    Reflect.set(globalThis, 'setTimeout', (work: () => void, ...rest: [number?]) => {
      // The reload is recognised by the source text of its callback. All other timers go on to the
      // function that was there before, with their delay.
      if (!String(work).includes('location.reload')) return start(work, ...rest)
      // Kept on the global object, where a later `evaluate` can reach it.
      Reflect.set(globalThis, 'reloadPage', work)
      return 0
    })
  })
  // The wait begins before the click, or the event could pass unheard.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Import Project JSON' }).click()
  await (await chooser).setFiles(file)
}

async function untilReloaded({ page, pastSplash }: Program) {
  // Listening starts before the reload is set off, for the same reason as with the file chooser.
  const reloaded = page.waitForEvent('load')
  await page.evaluate(() => Reflect.get(globalThis, 'reloadPage')())
  await reloaded
  await pastSplash()
}

/** A backup of made-up records, to import. */
function writeBackup(program: Program, data: object): string {
  const file = join(program.folder, 'backup.json')
  writeFileSync(file, JSON.stringify({ version: '1.0.0', data }))
  return file
}

test('a backup brings every record back after all was lost', async ({ page, program }) => {
  const dates = { created_date: '2026-01-01T00:00:00.000Z', updated_date: '2026-01-02T00:00:00.000Z' }
  await store(page, 'powersets', [{ id: 'p', name: 'Made_Up_Fire', ...dates }])
  const template = { tags: [], entityType: 'NPC', isPublic: false, templateData: {}, usageCount: 0, ratings: [] }
  await store(page, 'templates', [{ id: 't', name: 'Made up', description: '', ...template, ...dates }])
  // Records of different kinds share this list and are told apart by `__type`, so both must
  // survive the round trip.
  await store(page, 'incarnates', [
    { id: 'n', name: 'Made_Up_Smith', ...dates, __type: 'NPC' },
    { id: 'd', name: 'Made up layout', widgets: [], isDefault: false, ...dates, __type: 'DashboardLayout' },
  ])
  await page.evaluate(() => {
    const icon = { id: 'i', name: 'Made up', mode: 'power', state: {} }
    localStorage.setItem('tm-icon-studio-library', JSON.stringify([icon]))
  })
  const before = await storedRecords(page)

  const download = page.waitForEvent('download')
  await page.getByRole('button', { name: 'Export Project JSON' }).click()
  const file = join(program.folder, (await download).suggestedFilename())
  await (await download).saveAs(file)
  expect(file).toMatch(/tessmark_backup_\d{4}-\d\d-\d\d\.json$/)
  expect(readFileSync(file, 'utf8')).toContain('"version": "1.0.0"')

  // From here on, whatever is found can only have come from the file.
  await page.evaluate(() => localStorage.clear())
  await importFile(page, file)
  await expect(page.getByText('Project imported successfully')).toBeVisible()
  // The stored records may gain fields on the way, but must not lose or change one they had.
  expect(read(await storedRecords(page))).toMatchObject(read(before))
  expect(await page.evaluate(() => localStorage.getItem('tm-icon-studio-library'))).toContain('"Made up"')
  await untilReloaded(program)
})

test('an older backup brings back what was deleted, and newer work stays if the user wants it', async ({
  page,
  program,
}) => {
  // Only the display name and the update date depend on the day: powerset('Ember', 2) was updated
  // on 2026-01-02. The day must have a single digit to give a valid date.
  const powerset = (name: string, day: number) => ({
    id: name,
    name,
    displayName: `${name} of day ${day}`,
    created_date: '2026-01-01T00:00:00.000Z',
    updated_date: `2026-01-0${day}T00:00:00.000Z`,
  })
  const icon = (day: number) => ({ id: 'i', name: `Icon of day ${day}`, mode: 'power', state: {}, updatedAt: `${day}` })
  const changed = [powerset('Ember', 2), powerset('Frost', 2)]
  await store(page, 'powersets', changed)
  await page.evaluate(text => localStorage.setItem('tm-icon-studio-library', text), JSON.stringify([icon(2)]))
  // Everything in the file is a day older, and Gale is no longer in the storage.
  const older = ['Ember', 'Frost', 'Gale'].map(name => powerset(name, 1))
  const file = writeBackup(program, { powersets: older, icons: [icon(1)] })

  await importFile(page, file)
  const question = page.getByRole('alertdialog', { name: 'Keep your newer work?' })
  await expect(question.getByRole('listitem')).toHaveText(['Ember of day 2', 'Frost of day 2', 'Icon of day 2'])
  await page.keyboard.press('Escape')
  await expect(question).toBeHidden()
  // Escape calls off the whole import. Arrays must match in length too, so Gale may not have been
  // added either.
  expect(read(await storedRecords(page))).toMatchObject({ sqlite_fallback_powersets: changed })

  await importFile(page, file)
  await question.getByRole('button', { name: 'Keep My Newer Work' }).click()
  await expect(page.getByText('Project imported successfully')).toBeVisible()
  // `older[2]` is Gale: the missing record is restored, while Ember and Frost keep their state of
  // day 2.
  expect(read(await storedRecords(page))).toMatchObject({ sqlite_fallback_powersets: [...changed, older[2]] })
  expect(await page.evaluate(() => localStorage.getItem('tm-icon-studio-library'))).toContain('Icon of day 2')
  await untilReloaded(program)
})

/** A made-up text that takes so many characters of the storage, which holds fifteen bits in each. */
const textThatTakes = (characters: number) => randomBytes((characters * 15) / 8).toString('base64')

test('a full storage lets old versions go and says so; what does not fit at all is refused', async ({
  page,
  program,
}) => {
  // Triples the time allowed, as filling the storage takes many writes.
  test.slow()
  const version = (number: number) => ({
    id: `v${number}`,
    entityType: 'Powerset',
    entityId: 'deleted',
    versionNumber: number,
    isCurrentVersion: number === 9,
    created_date: `2026-01-0${number}T00:00:00.000Z`,
    snapshot: { text: 'x'.repeat(50_000) },
  })
  await store(page, 'versions', [1, 2, 3, 4, 5, 6, 7, 8, 9].map(version))
  await page.evaluate(() => {
    // Writes pieces of one size until one is refused, then halves the size, from a million
    // characters down to a single one. After that not even one more character fits, so the import
    // has to make room. The count also rises on a refusal; gaps in the names do no harm.
    for (let size = 1_000_000, count = 0; size >= 1; count++) {
      try {
        localStorage.setItem(`filler${count}`, 'x'.repeat(size))
      } catch {
        size = Math.floor(size / 2)
      }
    }
  })

  // 80,000 characters of storage are 150,000 random bytes, or 200,000 characters in base64. Random
  // content keeps the text from being packed any smaller.
  await importFile(page, writeBackup(program, { powersets: [{ id: 'p', text: textThatTakes(80_000) }] }))
  await expect(page.getByText('The 4 oldest versions')).toBeVisible()
  const kept = await storedRecords(page)
  expect(kept.sqlite_fallback_powersets).toContain('"p"')
  // v1 to v4 are gone and v5 is the oldest one left, which agrees with the message.
  expect(kept.sqlite_fallback_versions).not.toContain('"v4"')
  expect(kept.sqlite_fallback_versions).toContain('"v5"')
  await untilReloaded(program)

  await importFile(page, writeBackup(program, { powersets: [{ id: 'q', text: textThatTakes(900_000) }] }))
  await expect(page.getByText('Import failed: Storage is full.')).toBeVisible()
  // A refused import must change nothing: no further version may be given up for a record that
  // does not fit.
  expect(await storedRecords(page)).toEqual(kept)
})

test('a folder name is kept as it can be used; an empty database path is the default', async ({ page }) => {
  const root = page.getByLabel('Legacy export root folder name')
  await expect(root).toHaveValue('exports')
  // The colon and the question mark each become an underscore, while the space stays.
  await root.fill('My: server?')
  await root.press('Enter')
  await expect(root).toHaveValue('My_ server_')

  const path = page.getByLabel('SQLite Database Path')
  await path.fill('')
  await page.getByRole('button', { name: 'Save Storage Settings' }).click()
  await expect(page.getByText('Settings saved. Please reload the app to apply changes.')).toBeVisible()
  await expect(path).toHaveValue('tessmark.db')
  // The default is shown in the field but not stored as a choice of the user.
  expect(await page.evaluate(() => localStorage.getItem('sqliteDbPath'))).toBeNull()
})
