/*
 * Tests the asset viewer on a made-up game folder with real files on disk. The steps share one
 * program, one game folder and one workspace, and must run in order: the settings name the
 * folders, the index is built from them, and the previews and extractions use that index. Later
 * steps change the files behind the program's back, to see that it notices.
 */
import type { Page } from '@playwright/test'
import { appendFileSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { makeGameAssets, writeWalls } from './gameAssets.ts'
import { expect, test } from './program.ts'

/** Looks for an asset by its name and selects it. */
async function select(page: Page, name: string) {
  // The filter stays filled after the selection, so whoever needs the whole tree next must clear
  // it.
  await page.getByLabel('Filter assets').fill(name)
  await page.getByRole('button', { name }).click()
}

test('a game folder is named, looked through, and one of its assets is taken out', async ({ page, program }) => {
  const game = makeGameAssets(program.folder)
  const workspace = join(program.folder, 'workspace')
  mkdirSync(workspace)
  // Locators are looked up anew at each use, so these two stay good after the page is left and
  // opened again.
  const preview = page.getByRole('region', { name: 'Preview' })
  const facts = page.getByRole('region', { name: 'Metadata' })

  await test.step('two folders are added in the settings', async () => {
    await program.goTo('/Settings')
    const card = page.getByRole('region', { name: 'Asset Sources' })
    // The folder dialog's answer is set before the click that opens the dialog.
    program.desktop.choose(game)
    await card.getByRole('button', { name: 'Browse' }).click()
    await expect(card.getByLabel('Path', { exact: true })).toHaveValue(game)
    await card.getByRole('button', { name: 'Add Source' }).click()
    await card.getByLabel('Label').fill('Made-up workspace')
    await card.getByLabel('Source Type').selectOption('Project Workspace')
    // The path is entered in quotation marks, which must not become part of it: the extraction
    // below expects its file in the plain folder. This source is added with Enter, the first one
    // with the button.
    await card.getByLabel('Path', { exact: true }).fill(`"${workspace}"`)
    await card.getByLabel('Path', { exact: true }).press('Enter')
    await expect(card.getByRole('heading', { name: 'Made-up workspace' })).toBeVisible()
  })

  await test.step('the archives of the game make one tree', async () => {
    await program.goTo('/AssetViewer')
    await page.getByRole('button', { name: 'Index Source' }).click()
    // Whoever leaves the page and is back before the end finds the index as well.
    await program.goTo('/')
    // Makes sure that the viewer is really gone before it is opened again; otherwise the return
    // would prove nothing.
    await expect(page.getByRole('heading', { name: 'Asset Viewer' })).toBeHidden()
    await program.goTo('/AssetViewer')
    // Scanning counts on past the limit of the index: of 40,010 files, 25,000 are kept.
    await expect(page.getByText('Scanned: 40,010')).toBeVisible()
    await expect(page.getByText('Index truncated at 25,000 files.')).toBeVisible()
    await page.getByRole('button', { name: 'nature' }).click()
    // The small archive's assets must be in the index although it was cut off, since the next
    // steps select them.
    await expect(page.getByRole('button', { name: 'knot.geo' })).toBeVisible()
  })

  await test.step('each kind has its preview', async () => {
    await select(page, 'knot.geo')
    await expect(preview.locator('canvas')).toBeVisible()
    // Name and value are adjoining elements, hence `Faces12,320` without a space.
    await expect(facts).toContainText('Faces12,320')
    await select(page, 'broken.geo')
    await expect(preview).toContainText('Parse failed: Unexpected end of GEO data.')
    await select(page, 'rings.dds')
    await expect(preview.getByAltText('rings.dds')).toHaveJSProperty('naturalWidth', 512)
    await select(page, 'too_large.tga')
    // 65535 is the largest size that the two-byte fields of a TGA header can hold. The refusal
    // must come as a message.
    await expect(preview).toContainText('A picture of 65535 × 65535 pixels is too large to be shown.')
    await select(page, 'Made_Up_Blast.pfx')
    await expect(preview).toContainText('AttackFrames32')
    await select(page, 'chime.wav')
    await preview.getByRole('button', { name: 'Play' }).click()
    // Position and length run together: `0:01` of `0:03`. The text appears only once the sound has
    // played for a second, so the click alone doesn't satisfy it.
    await expect(preview).toContainText('0:010:03')
    await select(page, 'silent.wav')
    await expect(preview).toContainText("This sound can't be played.")
    // The facts must not call a preview ready that has just failed.
    await expect(facts).not.toContainText('Preview ready.')
    await select(page, 'welcome.txt')
    await expect(preview).toContainText('Welcome, Hero!')
    await select(page, 'powers.bin')
    await expect(preview).toContainText('0x150E0700')
    await select(page, 'notes.xyz')
    // The file is shorter than the preview's limit, so the number shown and the whole are both 26.
    await expect(preview).toContainText('first 26 of 26 bytes')
  })

  await test.step('an asset is unpacked into the workspace', async () => {
    await select(page, 'Made_Up_Blast.pfx')
    await preview.getByRole('button', { name: 'Copy/Extract' }).click()
    // The asset keeps its folders, `fx/powers`, below the workspace.
    const path = join(workspace, 'fx', 'powers', 'Made_Up_Blast.pfx')
    await expect(page.getByText(`Asset written to workspace: ${path}`)).toBeVisible()
    expect(readFileSync(path, 'utf8')).toContain('AttackBits FIRE AIM BURST')

    // The file now differs from the archive's, so a second extraction has to ask before it
    // overwrites. Keeping it must leave the text as it is.
    writeFileSync(path, 'worked on')
    await preview.getByRole('button', { name: 'Copy/Extract' }).click()
    await page.getByRole('button', { name: 'Keep my file' }).click()
    expect(readFileSync(path, 'utf8')).toBe('worked on')
  })

  await test.step('archives that fit into the index are listed whole, however uneven they are', async () => {
    // Now 20,000 walls and the 10 assets of the small archive make 20,010 files, which is below
    // the limit of 25,000.
    writeWalls(game, 20_000)
    await page.getByRole('button', { name: 'Index Source' }).click()
    await expect(page.getByText('Indexed: 20,010')).toBeVisible()
    // An absent text counts as hidden, so this means something only after the new count has
    // appeared.
    await expect(page.getByText('Index truncated')).toBeHidden()
  })

  await test.step('a source that is disabled leaves the choice to the user', async () => {
    await program.goTo('/Settings')
    // With the client source off, the viewer must not move on to another source by itself, though
    // the index already made stays on view.
    await page.getByRole('switch', { name: 'Toggle Client Assets Source' }).click()
    await program.goTo('/AssetViewer')
    const choice = page.getByLabel('Source', { exact: true })
    await expect(choice.getByRole('option', { selected: true })).toHaveText('Select configured source')
    await expect(page.getByText('Indexed: 20,010')).toBeVisible()
  })

  await test.step('in a folder opened by hand, an archive opens by a click, or says why not', async () => {
    // Has the ending of an archive but not its header, so opening it must fail with a reason.
    writeFileSync(join(game, 'damaged.pigg'), 'no archive, only a text')
    // A name left in the filter would hide the archives that are clicked next.
    await page.getByRole('button', { name: 'Clear Filters' }).click()
    program.desktop.choose(game)
    await page.getByRole('button', { name: 'Open Asset Root' }).click()
    await page.getByRole('button', { name: 'damaged.pigg' }).click()
    await preview.getByRole('button', { name: 'Open PIGG' }).click()
    const notices = page.getByRole('region', { name: 'Notifications' })
    await expect(notices).toContainText('Failed to load PIGG: Invalid PIGG file header.')
    await page.getByRole('button', { name: 'made_up.pigg' }).click()
    await preview.getByRole('button', { name: 'Open PIGG' }).click()
    // Only the opened archive is counted: its 10 files, without the walls.
    await expect(page.getByText('Scanned: 10')).toBeVisible()
  })

  await test.step('what can no longer be taken out says why', async () => {
    const notices = page.getByRole('region', { name: 'Notifications' })
    const extract = preview.getByRole('button', { name: 'Copy/Extract' })
    await select(page, 'welcome.txt')
    // Removed after the asset was selected, so the workspace has to be checked at the time of the
    // extraction.
    rmSync(workspace, { recursive: true })
    await extract.click()
    await expect(notices).toContainText('The workspace "Made-up workspace" can\'t be used: Path does not exist.')

    // With the workspace back, the changed archive is the only thing left that can stop the
    // extraction.
    mkdirSync(workspace)
    // The added text makes the archive longer than it was when indexed. From then on, places noted
    // in the index can't be relied on, and both the extraction and a newly selected preview must
    // refuse.
    appendFileSync(join(game, 'piggs', 'made_up.pigg'), 'patched')
    await extract.click()
    await expect(notices).toContainText('Copy/extract failed: The archive has changed. Index it again.')
    await select(page, 'notes.xyz')
    await expect(preview).toContainText('The archive has changed. Index it again.')
  })
})
