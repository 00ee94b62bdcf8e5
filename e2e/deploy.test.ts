/*
 * Takes a power and a powerset from their forms through repeated deploys to a made-up server, and
 * compares the server's files after each stage. It is one long test whose steps depend on their
 * order: "before" holds the untouched server, "after" the server following the first full deploy,
 * and later stages must return to one of the two. The helpers stop a deploy midway, alter its
 * stored records and undo the last one. Two kinds of folder pickers are involved, the browser's
 * own for exports and the desktop's for finding the server.
 */
import type { Page } from '@playwright/test'
import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { makeServer } from '#pipeline/madeUpServer.ts'
import { answerPicker, readFolder } from './pickedFolder.ts'
import { expect, test } from './program.ts'

/**
 * The paths made from these two have to be spelled like the keys of what server.look() gives,
 * since they are used to look files up there.
 */
const BIN = 'i2401-bin-server-develop'
const POWERS = `${BIN}/bin/localdata/data/Defs/Powers`

/** Whoever comes back to the page finds the deploy at its top, with the button that stops it. */
async function stopOnTheWay(page: Page, server: ReturnType<typeof makeServer>) {
  // The file has to exist before the deploy starts, and is removed once the stop is confirmed, so
  // that the full deploys further down don't meet it.
  const wait = join(server.binRoot, 'wait')
  writeFileSync(wait, '')
  await page.getByRole('button', { name: 'Run One-Click Deploy' }).click()
  const run = page.getByRole('region', { name: 'Your Deploy' })
  await expect(run).toContainText('Binning')
  await page.getByRole('link', { name: 'Back to Server Suite' }).click()
  await page.getByRole('link', { name: /Deploy Content/ }).click()
  await run.getByRole('button', { name: 'Stop' }).click()
  await expect(page.getByText('The deploy was stopped. The server is as it was before.')).toBeVisible()
  await expect(run).toContainText('Status: STOPPED.')
  rmSync(wait)
}

/** Changes the notes about deploys as if the computer had got another name since. */
function renameComputer({ binRoot }: ReturnType<typeof makeServer>) {
  const records = join(binRoot, '_tessmark', 'records')
  for (const name of readdirSync(records)) {
    const record = JSON.parse(readFileSync(join(records, name), 'utf8'))
    // Records without a machine are left alone. In the others the later property wins over the
    // spread one, so nothing but the machine's name changes.
    if (record.machine) writeFileSync(join(records, name), JSON.stringify({ ...record, machine: 'OLD-PC' }))
  }
}

async function rollBack(page: Page) {
  await page.getByRole('button', { name: 'Roll Back Last Deploy' }).click()
  // Searched for inside the dialog, because "Roll Back" also matches the page's own "Roll Back
  // Last Deploy" button.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Roll Back' }).click()
  const told = page.getByRole('listitem').filter({ hasText: 'Deployment rollback completed.' })
  // The next rollback says the same.
  await told.getByRole('button', { name: 'Close toast' }).click()
  await expect(told).toBeHidden()
}

test('a power and a powerset go from their forms to a test server, and back out without a trace', async ({
  page,
  program,
}) => {
  const server = makeServer(program.folder)
  // Taken before the exports and the binner's setup are put there. The comparison after the
  // readiness check still expects this state, so neither may show up in what look() gives.
  const before = server.look()

  await program.goTo('/CreateTemporaryPower')
  await page.getByLabel('Internal Name *').fill('EMP_Glove')
  await page.getByLabel('Display Name *').fill('EMP Glove')
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Next' }).click()
  await answerPicker(page, 'folder')
  await page.getByRole('button', { name: 'Export Temporary_Powers Files' }).click()
  await expect(page.getByText('Exported Temporary_Powers to exports/EMP_Glove.')).toBeVisible()

  await program.goTo('/StarterExamples')
  const example = page.getByRole('listitem').filter({ hasText: 'Tide Blast' })
  await example.getByRole('button', { name: 'Use this Example' }).click()
  await page.getByRole('tab', { name: 'Review & Export' }).click()
  await page.getByRole('button', { name: 'Download', exact: true }).click()
  await expect(page.getByText('Exported 4 file(s) under data/ and texts/')).toBeVisible()
  // The test's picker gives a folder of the browser's own, which no other program can read.
  server.exportFiles(await readFolder(page))

  // This answers the dialog of the desktop, not the browser's picker that the export used. It
  // stays in force until another choice is made.
  program.desktop.choose(program.folder)
  await page.getByRole('link', { name: 'Go to Deploy' }).first().click()
  await page.getByRole('button', { name: 'Smart Scan' }).click()
  await expect(page.getByText(/^Found ouroRoot/)).toBeVisible()
  const deploy = page.getByRole('button', { name: 'Run One-Click Deploy' })
  const check = page.getByRole('button', { name: 'Run Readiness Check' })
  // The first check runs without a known binner on purpose. It must say so and keep the deploy
  // button disabled.
  await check.click()
  await expect(page.getByText(/^How your binner is started isn't known yet/)).toBeVisible()
  await expect(deploy).toBeDisabled()

  server.setBinner()
  await check.click()
  await expect(page.getByText('Server Readiness Check passed.')).toBeVisible()
  expect(server.look()).toEqual(before)

  await stopOnTheWay(page, server)
  // A stopped deploy may leave one thing behind, the tm-config.bat file, whose text isn't
  // compared.
  expect(server.look()).toEqual({ ...before, [`${BIN}/tm-config.bat`]: expect.any(String) })

  await check.click()
  await deploy.click()
  await expect(page.getByRole('region', { name: 'Your Deploy' })).toBeInViewport()
  await expect(page.getByText('One-click deployment completed.')).toBeVisible()
  const after = server.look()
  const changed = Object.keys(after).filter(path => after[path] !== before[path])
  // Keeps changed files whose ending is something other than bin: Blaster_Ranged.powersets stays
  // in the list, powers.bin drops out. The order of the list counts in the comparison.
  expect(changed.filter(path => /\.(?!bin$)\w+$/.test(path))).toEqual([
    `${POWERS}/Blaster_Ranged.powersets`,
    `${POWERS}/Blaster_Ranged_Tide_Blast.powers`,
    `${POWERS}/Player_Blaster_Ranged.categories`,
    `${POWERS}/Temporary_Powers.powersets`,
    `${POWERS}/Temporary_Powers_Temporary_Powers.powers`,
    `${BIN}/bin/localdata/texts/english/powers/Player_Blaster_Ranged.ms`,
    `${BIN}/tm-config.bat`,
  ])
  const file = `${POWERS}/Temporary_Powers_Temporary_Powers.powers`
  const stock = before[file] ?? ''
  // The first stock.length characters must be the old file unchanged. What follows has to open
  // with a line break and the new power, so the power was appended and nothing before it
  // rewritten.
  expect(after[file]?.slice(0, stock.length)).toBe(stock)
  expect(after[file]?.slice(stock.length)).toMatch(/^\r\nPower Temporary_Powers.Temporary_Powers.EMP_Glove\r\n/)
  for (const place of ['Server', 'Client']) expect(after[`${place}/data/bin/powers.bin`]).toContain('EMP_Glove')

  // What somebody has tuned on the server stays, and is asked about once.
  const tuned = `${POWERS}/Blaster_Ranged.powersets`
  // Without the g flag just the first "Available" line changes, which is enough to make one level
  // differ from the deployed one.
  server.change({ [tuned]: (after[tuned] ?? '').replace(/Available +\d+/, 'Available 49') })
  const question = page.getByRole('alertdialog')
  await deploy.click()
  // Comparing with a single text fails if the locator finds several items, so this also checks
  // that exactly one difference is asked about.
  await expect(question.getByRole('listitem')).toHaveText(/^the level of Blaster_Ranged\.Tide_Blast\.\w+$/)
  await question.getByRole('button', { name: 'Keep the server’s' }).click()
  await expect(page.getByRole('region', { name: 'Last One-Click Deploy' })).toContainText(/so it stays.+Tide_Blast/)
  expect(server.look()[tuned]).toContain('Available 49')
  await rollBack(page)
  // The rollback returns to the state before the second deploy, in which the level was already 49.
  // Writing the old text back makes the server equal "after" again, as the next stage needs.
  server.change({ [tuned]: after[tuned] ?? '' })

  // What the folder no longer has goes when the user says so, and comes back with a rollback.
  rmSync(join(server.creationsRoot, 'exports', 'EMP_Glove'), { recursive: true })
  renameComputer(server)
  await deploy.click()
  await expect(question).toContainText(`came from ${server.creationsRoot} on the computer OLD-PC`)
  // Two questions come one after the other: first whether the folder is the same one, then which
  // powers to take out. Escape at the second must leave the server untouched.
  await question.getByRole('button', { name: 'Yes' }).click()
  await expect(question.getByRole('listitem').first()).toHaveText('Temporary_Powers.Temporary_Powers.EMP_Glove')
  await page.keyboard.press('Escape')
  await expect(page.getByText('Nothing was deployed. The server is as it was.')).toBeVisible()
  expect(server.look()).toEqual(after)
  await deploy.click()
  await question.getByRole('button', { name: 'Yes' }).click()
  await question.getByRole('button', { name: 'Take out' }).click()
  await expect(question).toBeHidden()
  await expect(page.getByRole('region', { name: 'Your Deploy' })).toBeInViewport()
  await expect(page.getByRole('region', { name: 'Last One-Click Deploy' })).toContainText(/Taken out, .+EMP_Glove/)
  // The power was the only addition to this file, so taking it out has to give back the stock text
  // to the last character.
  expect(server.look()[file]).toBe(stock)
  await rollBack(page)
  expect(server.look()).toEqual(after)

  // As if the program had been closed while the deploy went on: the next check of the server tells of it.
  await page.evaluate(() => localStorage.removeItem('tm_last_deploy'))
  await page.reload()
  await program.pastSplash()
  await program.goTo('/LauncherDeploy')
  await check.click()
  // The later deploys are already undone, so this one undoes the first full deploy. After it
  // nothing is left to roll back, and tm-config.bat is again the sole difference from "before".
  await rollBack(page)
  await expect(page.getByRole('button', { name: 'Roll Back Last Deploy' })).toBeDisabled()
  expect(server.look()).toEqual({ ...before, [`${BIN}/tm-config.bat`]: expect.any(String) })

  // What this server has passed says nothing of another.
  await expect(deploy).toBeEnabled()
  // A second server in a folder of its own becomes the dialog's answer. Once the scan finds it,
  // the passed check of the first no longer enables the deploy.
  program.desktop.choose(makeServer(join(program.folder, 'Others')).folder)
  await page.getByRole('button', { name: 'Smart Scan' }).click()
  await expect(deploy).toBeDisabled()
})
