/*
 * Follows two numbers, a recharge time and a class's hit points, from the files of a server on
 * disk into the program's editor and its exports. makeOwnServer plants numbers that differ from
 * the stock ones, openSnapShot shows the first in a profile, and exportRenamed and exportClass
 * look for them in what the program writes. The profile from createProfile has to exist before
 * openSnapShot can open it. One folder serves two starts of the program, so the second start shows
 * what the first has kept.
 */
import type { Page } from '@playwright/test'
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { makeServer } from '#pipeline/madeUpServer.ts'
import { answerPicker, openArchive, readFolder } from './pickedFolder.ts'
import { expect, makeFolder, type Program, startProgram, test } from './program.ts'

const DEFS = 'i2401-bin-server-develop/bin/localdata/data/Defs'
const OWN_RECHARGE = '77'
const OWN_HIT_POINTS = '321.0000'

/** A server with a power and a class of the game, whose numbers aren't those that come with the program. */
function makeOwnServer(folder: string) {
  // Latin-1 turns each byte into one character, so no byte gets lost in reading. The pattern has
  // no `m` flag: only a "// Made up" line at the very top is dropped.
  const readStock = (path: string) =>
    readFileSync(join('src/reference-data', path), 'latin1').replace(/^\/\/ Made up.*\r?\n/, '')
  const server = makeServer(folder)
  // With one group in the pattern, `$177` is read as `$1` followed by 77, since there is no group
  // 17; `$1321.0000` works the same way. Without a `g` flag only the first RechargeTime of the
  // file changes, and the test reads it back from Snap_Shot, so that power has to come first.
  server.change({
    [`${DEFS}/Powers/Blaster_Ranged_Archery.powers`]: readStock(
      'data/Defs/powers/Blaster_Ranged_Archery.powers',
    ).replace(/(RechargeTime\s+)\S+/, `$1${OWN_RECHARGE}`),
    [`${DEFS}/classes/PC_Blaster.def`]: readStock('classes/PC_Blaster.def').replace(
      /(AttribMaxTable\s+\{\s+HitPoints\s+)[\d.]+/,
      `$1${OWN_HIT_POINTS}`,
    ),
  })
  return server
}

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

const panelOf = (page: Page) => page.getByRole('region', { name: "The Game's Definitions" })

/** Opens a stock power in the user's profile, and returns the recharge time that it has. */
async function openSnapShot(program: Program) {
  const { page } = program
  await program.goTo('/ServerContent')
  await press(page, 'Open Mine')
  await page.getByRole('button', { name: /^Powers / }).click()
  await page.getByRole('searchbox', { name: 'Search canonical powers' }).fill('archery.snap')
  await page.getByRole('button', { name: 'Blaster_Ranged.Archery.Snap_Shot' }).click()
  // This is a locator, not the number itself, so `toHaveValue` keeps reading the field until it
  // fits or time runs out.
  return page.getByLabel('Recharge Time')
}

async function createProfile(program: Program) {
  const { folder, desktop, page } = program
  const place = join(folder, 'profile')
  mkdirSync(place)
  // The folder must be chosen before the click below, because the choice answers the next folder
  // dialog.
  desktop.choose(place)
  await program.goTo('/ServerContent')
  await page.getByLabel('Profile name').fill('Mine')
  await press(page, 'Choose folder & create profile')
  // openSnapShot starts from the list of profiles and presses "Open Mine", so the profile must not
  // stay open.
  await press(page, 'Close profile')
}

/** Changes nothing but the name of the open power, and returns the exported override. */
async function exportRenamed(page: Page) {
  await page.getByLabel('Display Name').fill('Quick Shot')
  await press(page, 'Save override')
  await expect(page.getByRole('button', { name: 'Update override' })).toBeVisible()
  await page.getByRole('tab', { name: 'Export' }).click()
  const { files } = await openArchive(page, () => press(page, 'Download as ZIP'))
  return files['data/defs/powers/Blaster_Ranged_Archery_Snap_Shot.override.powers']
}

async function exportClass(program: Program) {
  const { page } = program
  await program.goTo('/CreateArchetype')
  await page.getByLabel('Internal Name *').fill('Marksman')
  await page.getByLabel('Display Name *').fill('Marksman')
  await press(page, 'Next')
  await page.getByLabel('Based On *').selectOption('PC_Blaster')
  // The words only name the steps that are passed with their preset values; what matters is that
  // there are three.
  for (const _ of ['base', 'stats', 'sets']) await press(page, 'Next')
  await press(page, 'Save')
  await answerPicker(page, 'folder')
  await press(page, 'Generate Files')
  await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  await expect(page.getByText('Generated files in exports/Marksman.')).toBeVisible()
  return (await readFolder(page))['exports/Marksman/data/defs/classes/PC_Marksman.def']
}

test('what the program knows of the game comes from the server of its user, and goes again', async () => {
  const folder = makeFolder()
  let program = await startProgram(folder)
  await program.pastSplash()
  const server = makeOwnServer(folder)
  const { page } = program
  const panel = panelOf(page)

  await createProfile(program)
  // The stock value comes first, so that the 77 further down can only come from the server.
  await expect(await openSnapShot(program)).toHaveValue('2')
  await page.getByRole('link', { name: "Use your server's definitions" }).click()
  await expect(panel).toBeInViewport()
  const empty = join(folder, 'empty')
  mkdirSync(empty)
  program.desktop.choose(empty)
  await press(page, 'Take them from another folder')
  await expect(panel.getByRole('alert')).toContainText('has no powers of the game')

  const notes = join(server.binRoot, 'backups/2030-01-01/deploy.json')
  mkdirSync(dirname(notes))
  writeFileSync(notes, '{"state":"writing"}')
  program.desktop.choose(server.ouroRoot)
  await press(page, 'Take them from another folder')
  await expect(panel).toContainText('A deploy to that server was cut short, so some of this may be from it.')
  // Reading from a picked folder warns of the interrupted deploy but leaves its notes as they
  // were. Naming the installation folder, as below, takes the deploy back.
  expect(readFileSync(notes, 'utf8')).toBe('{"state":"writing"}')

  await page.getByLabel('Ouroboros Installation Folder').fill(server.ouroRoot)
  await press(page, "Use my server's definitions")
  await expect(panel).toContainText('The last deploy was cut short, and is taken back.')
  await expect(panel).toContainText('1 class')
  await expect(await openSnapShot(program)).toHaveValue(OWN_RECHARGE)
  // Only the display name was changed, so the recharge time in the override has to come from the
  // definitions and not from typing.
  expect(await exportRenamed(page)).toMatch(new RegExp(`RechargeTime +${OWN_RECHARGE}`))
  expect(await exportClass(program)).toContain(OWN_HIT_POINTS)
  await program.stop()

  program = await startProgram(folder)
  await program.pastSplash()
  // From here on `page` and `panel` belong to the program that was stopped; everything has to go
  // through the new `program`.
  await expect(await openSnapShot(program)).toHaveValue(OWN_RECHARGE)
  await program.goTo('/LauncherSetup')
  await press(program.page, 'Go back to the made-up ones')
  await expect(panelOf(program.page)).toContainText('effects are made up')
  await expect(await openSnapShot(program)).toHaveValue('2')
  await program.stop()
  rmSync(folder, { recursive: true, force: true })
})
