/*
 * Covers finding and running a server, picking folders by keyboard, and bringing creations to City
 * Hall. Folder dialogs are answered in two ways: those of the host by `program.desktop.choose`,
 * which is set before the button is pressed, and the browser's own by a replaced
 * `showDirectoryPicker`. Tests that change files compare the folders themselves afterwards, not
 * just the messages on the page.
 */
import type { Page } from '@playwright/test'
import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { addBatchFile } from '#host/madeUpPrograms.ts'
import { fillFolder, readFolder } from './pickedFolder.ts'
import { expect, test } from './program.ts'

/**
 * Writes to both output streams, with an umlaut to show that the text arrives undamaged. The timer
 * keeps the process alive for a minute; without it there would be nothing left to stop.
 */
const SERVER = `console.log('Atlas Park bereit: läuft')
console.error('no mail server')
setTimeout(() => {}, 60_000)
`

function writeTree(top: string, files: Record<string, string>) {
  for (const [path, text] of Object.entries(files)) {
    // Parents are made first, as writeFileSync creates no folders; `recursive` also accepts those
    // that exist already.
    mkdirSync(dirname(join(top, path)), { recursive: true })
    writeFileSync(join(top, path), text)
  }
}

test('a server that a scan has found is started once, watched and stopped', async ({ page, program }) => {
  const games = join(program.folder, 'Games')
  // The empty files are only there so that their folders exist.
  writeTree(games, { 'CityVault/readme.txt': '', 'Ouroboros/Client/readme.txt': '' })
  addBatchFile(join(games, 'CityVault/Startup_Server.bat'), SERVER)
  program.desktop.choose(games)

  await program.goTo('/LauncherSuiteHub')
  await page.getByRole('button', { name: 'Scan Now' }).click()
  await expect(page.getByText('Found ouroRoot, clientRoot, cityVaultRoot', { exact: true })).toBeVisible()

  await page.getByRole('link', { name: /Server Portal/ }).click()
  await expect(page.getByRole('button', { name: 'Shutdown Server Missing in CityVault' })).toBeVisible()
  // The double click asks for two starts. A second server of the same name would make the
  // `article` locator below match twice, which Playwright reports as an error.
  await page.getByRole('button', { name: 'Startup Server Found in CityVault' }).dblclick()
  await expect(page.getByText('Startup Server launched.')).toBeVisible()

  await page.getByRole('link', { name: 'Back to Server Suite' }).click()
  await page.getByRole('link', { name: /Diagnostics/ }).click()
  const server = page.getByRole('article', { name: 'Startup_Server' })
  await expect(server).toContainText('Atlas Park bereit: läuft')
  await expect(server).toContainText('no mail server')
  await server.getByRole('button', { name: 'Stop' }).click()
  await expect(page.getByText('No active server processes')).toBeVisible()
})

/** Up to Chromium 150, a button loses the focus at the moment when it is disabled. Later versions take it afterwards. */
function loseFocusAtOnce(button: HTMLElement) {
  // An own property on this one button hides the method of the prototype, so other elements are
  // unaffected. The real method is called first: the button is already disabled when it loses the
  // focus.
  button.setAttribute = (name, value) => {
    Element.prototype.setAttribute.call(button, name, value)
    if (name === 'disabled') button.blur()
  }
}

test('whoever picks a folder by keyboard goes on from there, in older browsers too', async ({ page, program }) => {
  await program.goTo('/LauncherSetup')
  const browse = page.getByRole('button', { name: 'Browse for folder' }).first()
  const pick = async (folder: string) => {
    // mkdtempSync adds random characters to the name, so the field is matched by the part that is
    // known.
    program.desktop.choose(mkdtempSync(join(program.folder, folder)))
    await browse.press('Enter')
    await expect(page.getByLabel('Custom Creations Folder')).toHaveValue(new RegExp(folder))
    await expect(browse).toBeFocused()
  }
  await pick('first')
  // The first pick ran with the browser's own behaviour; the second repeats it with the focus lost
  // at once.
  await browse.evaluate(loseFocusAtOnce)
  await pick('second')
})

/** Which of the folders in the picked one the user picks next. */
const pickNext = (page: Page, path: string) =>
  page.evaluate(answer => {
    globalThis.showDirectoryPicker = async () => {
      let folder = await navigator.storage.getDirectory()
      // Walks down from the root of the page's private file system: 'Creations' leads to
      // picked/Creations. Nothing is created on the way, so a path that fillFolder has not laid
      // out rejects.
      for (const name of ['picked', ...answer.split('/')]) folder = await folder.getDirectoryHandle(name)
      return folder
    }
  }, path)

test('creations are moved to City Hall, and nothing is lost or replaced unasked', async ({ page, program }) => {
  const before = {
    'Creations/data/a.powers': 'new',
    'Creations/b.ms': 'new',
    'Deploy/data/a.powers': 'old',
    'Deploy/own.txt': 'kept',
  }
  await fillFolder(page, before)
  await program.goTo('/LauncherIntegrations')
  await pickNext(page, 'Creations')
  await page.getByRole('button', { name: 'Select Source' }).click()

  // The picker still answers with Creations, which makes source and destination the same folder.
  await page.getByRole('button', { name: 'Select Destination' }).click()
  await page.getByRole('button', { name: 'Preview Files' }).click()
  await expect(page.getByText(/^Failed to build preview: Source and destination are the same/)).toBeVisible()

  await pickNext(page, 'Deploy')
  await page.getByRole('button', { name: 'Change Destination' }).click()
  await page.getByRole('button', { name: 'Preview Files' }).click()
  // The two texts stand in separate elements, so they are joined without a space.
  await expect(page.getByText('2 of 2 file(s) selected1 conflict(s)')).toBeVisible()
  await page.getByRole('radio', { name: 'Move (removes source)' }).check()
  await page.getByRole('button', { name: 'Move Selected' }).click()
  const question = page.getByRole('alertdialog')
  await expect(question).toContainText('1 selected file(s) already exist in the destination.')
  await question.getByRole('button', { name: 'Cancel' }).click()
  // The whole tree is compared: after Cancel not even b.ms, which has no conflict, may have moved.
  expect(await readFolder(page)).toEqual(before)

  await page.getByRole('checkbox', { name: 'data/a.powers' }).uncheck()
  await page.getByRole('button', { name: 'Move Selected' }).click()
  await expect(page.getByRole('region', { name: 'Staging Results' })).toContainText('b.msmoved')
  // Takes the moved file out of the expected tree and adds it under Deploy with the same text.
  // Both copies of a.powers must stay as they were, 'new' in the source and 'old' in the
  // destination.
  const { 'Creations/b.ms': moved, ...others } = before
  expect(await readFolder(page)).toEqual({ ...others, 'Deploy/b.ms': moved })
})

test('City Hall gets the creations through the host, and is started by what its check has found', async ({
  page,
  program,
}) => {
  const root = join(program.folder, 'Tools')
  // Only the config file names this folder. writeTree does not make it, so staging has to.
  const content = join(root, 'Deploy from here')
  writeTree(root, {
    'Hall/CityHall.exe': '',
    'Hall/coh-binning-automator.config.json': JSON.stringify({ ContentToDeployRoot: content }),
    'Creations/data/a.powers': 'new',
  })
  await program.goTo('/DeploymentSetup')
  // Windows copies paths in quotes.
  await page.getByLabel('Custom Creations Folder').fill(`"${join(root, 'Creations')}"`)

  await page.getByRole('button', { name: 'City Hall Recommended' }).click()
  program.desktop.choose(root)
  await page.getByRole('button', { name: 'Scan a Folder' }).click()
  await expect(page.getByLabel('City Hall Folder')).toHaveValue(join(root, 'Hall'))
  await page.getByRole('button', { name: 'Validate' }).click()
  await expect(page.getByLabel('Content To Deploy Folder')).toHaveValue(content)

  await page.getByRole('button', { name: 'Stage Custom Creations' }).click()
  await expect(page.getByText(/^Staged 1 file\(s\) into/).first()).toBeVisible()
  expect(readFileSync(join(content, 'Tessmark Custom Creations/data/a.powers'), 'utf8')).toBe('new')

  // The field now disagrees with what the check found, and the launch must still use the program
  // in Hall.
  await page.getByLabel('City Hall Folder').fill('elsewhere')
  await page.getByRole('button', { name: 'Launch City Hall' }).click()
  await expect.poll(program.desktop.opened).toContain(join(root, 'Hall/CityHall.exe'))

  await page.getByRole('button', { name: 'Save Profile' }).click()
  await program.goTo('/LauncherSuiteHub')
  // Leaving the page and returning shows that the value was saved and not merely left in the
  // field.
  await program.goTo('/DeploymentSetup')
  await expect(page.getByLabel('City Hall Folder')).toHaveValue('elsewhere')
  await expect(page.getByText(/^Saved /)).toBeVisible()
})
