/*
 * Drives the crafting forms in a real browser page, from typed answers to the text that a game
 * server would take in. The first test follows a token currency through questions, saving and
 * export, then plans a deploy on a made-up server and reads the planned files. The second links a
 * piece of salvage to a recipe, renames the piece and looks at the recipe again. The third moves
 * through the browser's history while a form holds unsaved text. Steps within a test build on each
 * other, as names typed early are looked for in later files and pages.
 */
import { makeServer } from '#pipeline/madeUpServer.ts'
import { planDeploy } from '#pipeline/merge/planDeploy.ts'
import { openWorkspace } from '#pipeline/workspace.ts'
import { answerPicker, readFolder } from './pickedFolder.ts'
import { expect, test } from './program.ts'

test('a currency, from questions to three fragments that a server takes in', async ({ page, program }) => {
  await program.goTo('/SuiteWizard?suite=currency')
  const next = () => page.getByRole('button', { name: 'Next' }).click()
  await page.getByLabel('What is the internal name of your token currency?').fill('S_AstroMerit')
  await next()
  await page.getByLabel('What display name should players see?').fill('Astro Merit')
  await next()
  await page.getByLabel('What rarity should the token have?').selectOption('Rare')
  await next()
  await page.getByRole('switch').click()
  await next()
  await page.getByRole('button', { name: 'Open Editor' }).click()

  // Names match by substring unless they are exact, so other buttons with "Save" in their names
  // would count too.
  const save = page.getByRole('button', { name: 'Save', exact: true })
  // The first click comes before the recipe has a name, to see the refusal. Once name and reward
  // are filled in, the same button stores both.
  await save.click()
  await expect(page.getByText('Recipe internal name is required.').first()).toBeVisible()
  await page.getByLabel('Recipe Internal Name *').fill('Astro_Box')
  await page.getByLabel('Recipe Reward Output').fill('MadeUp_Box')
  await save.click()
  await expect(page.getByText('Token currency and consuming recipe saved.')).toBeVisible()
  // Only the page of the stored token renames it, with all that names it.
  await page.getByLabel('Internal Name *').first().fill('S_AstroCoin')
  await expect(page.getByText('Another name makes another currency')).toBeVisible()
  // The name has to go back to the stored one, as the export folder and the checks of the planned
  // files below expect S_AstroMerit.
  await page.getByLabel('Internal Name *').first().fill('S_AstroMerit')
  await expect(page.getByText('Another name makes another currency')).toBeHidden()

  // The answer must be ready before the click, because the click opens the picker.
  await answerPicker(page, 'folder')
  await page.getByRole('button', { name: 'Export Fragments' }).click()
  await expect(page.getByText('Exported the currency to exports/S_AstroMerit.')).toBeVisible()

  // The browser's folder is copied to the made-up server first, since the plan is made from what
  // lies under creationsRoot.
  const server = makeServer(program.folder)
  server.exportFiles(await readFolder(page))
  const { files, conflicts } = await planDeploy(openWorkspace(server.ouroRoot), server.creationsRoot)
  // A planned file without content becomes an empty text, so a check on it fails with a readable
  // mismatch instead of an exception here.
  const texts = Array.from(files, ([place, content]) => [place, Buffer.from(content ?? '').toString()] as const)
  // The names asked for start with a slash, so "/Salvage.salvage" can't match a file whose longer
  // name merely ends the same way.
  const textOf = (name: string) => texts.find(([place]) => place.endsWith(name))?.[1]
  expect(conflicts).toEqual([])
  // [^]+ also runs across line breaks. The pattern therefore asks that S_Cog is still in the file
  // and that the new piece comes after it.
  expect(textOf('/Salvage.salvage')).toMatch(/Name S_Cog[^]+Name S_AstroMerit/)
  expect(textOf('/TrackedSalvage.def')).toMatch(/S_Merit[^]+SalvageName S_AstroMerit/)
  expect(textOf('/Enhancements.recipe')).toMatch(/DetailRecipe Astro_Box[^]+SalvageComponent 1 S_AstroMerit/)

  await program.goTo('/CreationSuiteHub')
  // The currency is written to Salvage.salvage, yet the hub counts it as a currency and not as
  // salvage.
  const counts = { Currency: '1 created', 'Recipes / Crafting': '1 created', Salvage: 'No items yet' }
  for (const [name, count] of Object.entries(counts)) {
    const card = page.getByRole('listitem').filter({ has: page.getByRole('heading', { name, exact: true }) })
    await expect(card).toContainText(count)
  }
})

test('salvage that began as a stock piece goes into a recipe', async ({ page, program }) => {
  await program.goTo('/CreateSalvage?internalName=S_Dial&referenceSalvageName=S_ClockFace')
  await page.getByLabel('Display Name').fill('Moon "Dial"')
  await expect(page.getByLabel('Display Name')).toHaveAccessibleDescription(/^A double quote ends the text early/)
  await page.getByLabel('Display Name').fill('Moon Dial')
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('heading', { name: 'Edit Salvage' })).toBeVisible()
  // The part after # is the route of the stored piece. It is kept without the # so that goTo can
  // open the same piece again later.
  const salvage = new URL(page.url()).hash.slice(1)
  // A locator is looked up anew each time it is used, so this one also serves on the recipe's
  // page.
  const files = page.getByRole('region', { name: 'Definition files' })
  await expect(files).toContainText('SortGroup 4')

  await program.goTo('/CreateRecipe?internalName=Dial_Recipe&referenceRecipeName=Tempered_Spring_A_50')
  await expect(files).toContainText('SalvageComponent 2 S_Mainspring')
  await page.getByRole('button', { name: 'Add Component' }).click()
  // The search goes by the display name, "Moon Dial", while the recipe's file gets the internal
  // name S_Dial.
  await page.getByRole('combobox', { name: 'Salvage' }).last().fill('Moon')
  await page.keyboard.press('Enter')
  await expect(files).toContainText('SalvageComponent 1 S_Dial')
  const amount = page.getByRole('spinbutton', { name: 'Amount' }).last()
  await amount.fill('')
  // Typed key by key, the amount passes through "1," on its way. The comma is dropped, so "1,500"
  // ends as 1500 in the file.
  await amount.pressSequentially('1,500')
  await expect(files).toContainText('SalvageComponent 1500 S_Dial')
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('heading', { name: 'Edit Recipe' })).toBeVisible()
  const recipe = new URL(page.url()).hash.slice(1)

  // The recipe goes on with the piece, whatever that is called.
  await program.goTo(salvage)
  await page.getByLabel('Internal Name').fill('S_Sundial')
  await page.getByLabel('Display Name').fill('Sun Dial')
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await page.getByRole('button', { name: 'Give them the new name' }).click()
  await expect(page.getByText('"Sun Dial" is saved.')).toBeVisible()
  // Delete is pressed just to see the recipe listed as a user of the piece. Escape then leaves the
  // piece in place.
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  await expect(page.getByRole('region', { name: 'Recipe' })).toContainText('Tempered Spring')
  await page.keyboard.press('Escape')
  await program.goTo(recipe)
  await expect(files).toContainText('SalvageComponent 1500 S_Sundial')
})

test("what is typed where no drafts are kept outlives the browser's own Back and Forward", async ({
  page,
  program,
}) => {
  await program.goTo('/CreateTokenCurrency')
  await page.reload()
  await page.getByRole('link', { name: 'Home' }).first().click()
  await expect(page.getByRole('heading', { name: 'Workbench' })).toBeVisible()
  await page.getByRole('link', { name: 'Settings' }).first().click()
  await expect(page.getByRole('heading', { name: 'Settings', exact: true })).toBeVisible()
  // The history now holds the form, Home and Settings in this order, so two steps back land on the
  // form.
  await page.evaluate(() => history.go(-2))
  const name = page.getByLabel('Internal Name *').first()
  await name.fill('S_Half_Typed')

  const question = page.getByRole('alertdialog', { name: 'Leave without saving?' })
  // Pressed twice, it asks once.
  await page.evaluate(() => history.forward())
  await expect(question).toBeVisible()
  await page.evaluate(() => history.forward())
  await question.getByRole('button', { name: 'Keep editing' }).click()
  await expect(question).toBeHidden()
  await expect(name).toHaveValue('S_Half_Typed')
  // One step forward from the form is Home. Seeing the Workbench afterwards shows that the two
  // presses answered with "Keep editing" didn't add up to a longer jump.
  await page.evaluate(() => history.forward())
  await question.getByRole('button', { name: 'Discard changes' }).click()
  await expect(page.getByRole('heading', { name: 'Workbench' })).toBeVisible()
  await expect(question).toBeHidden()
})
