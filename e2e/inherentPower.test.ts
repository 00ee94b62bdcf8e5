/*
 * Inherent powers are followed from the editor into the exported files, first one in depth and
 * then each template briefly. The first test needs a powerset in the browser's storage before the
 * questions begin, because the new power is tied to one of its attacks; at the end both records
 * are exported and must refer to each other's world correctly. The folder picker is cancelled
 * throughout, and the export is then read from an archive.
 */
import { answerPicker, openArchive } from './pickedFolder.ts'
import { expect, test } from './program.ts'

const EMBER = {
  id: 'ember',
  name: 'Ember',
  displayName: 'Ember',
  archetypeTarget: 'Blaster',
  style: 'Ranged',
  powers: [{ name: 'Spark' }],
}

test("a stack counter for one's own powerset, from questions to the files of both", async ({ page, program }) => {
  // The storage entry holds a list of records as JSON text. It is written before the page with the
  // questions is opened, and replaces whatever the entry held.
  await page.evaluate(set => localStorage.setItem('sqlite_fallback_powersets', set), JSON.stringify([EMBER]))
  await program.goTo('/SuiteWizard?suite=inherentPowers')
  const next = page.getByRole('button', { name: 'Next' })
  await page.getByLabel('What is your inherent power called?').fill('Impulse')
  await next.click()
  await page.getByRole('radio', { name: 'Powerset' }).check()
  await next.click()
  await page.getByLabel('Which power gates ownership?').fill('Blaster_Ranged.Ember.Spark')
  await next.click()
  await page.getByRole('radio', { name: 'Powerset Stacks' }).check()
  await next.click()
  await page.getByRole('radio', { name: 'Conservative (3)' }).check()
  await next.click()
  await page.getByRole('button', { name: 'Open Editor' }).click()

  // The diagram leads to the powers, by keyboard as well.
  await page.getByRole('button', { name: 'Chain Review' }).click()
  await page.getByRole('button', { name: 'Stack counter: Hidden Temporary_Powers counter' }).press('Enter')
  // Following the diagram has to move the focus to the power itself, so that someone at the
  // keyboard lands there too.
  await expect(page.getByRole('button', { name: 'Ember_Impulse' })).toBeFocused()
  await page.getByRole('spinbutton', { name: 'Recharge Time (s)' }).fill('5')
  await page.getByRole('button', { name: 'Parameters' }).click()
  // A changed parameter builds the chain anew, so the recharge time of 5 typed just before counts
  // as a manual edit that is replaced, and the page has to say so.
  await page.getByLabel('Max Stacks (NumAllowed)').fill('4')
  await expect(page.getByText('manual chain edits were replaced')).toBeVisible()
  await page.getByRole('button', { name: 'Review & Export' }).click()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('heading', { level: 1, name: 'Impulse' })).toBeVisible()

  await answerPicker(page, 'cancel')
  const { name, files } = await openArchive(page, async () => {
    await page.getByRole('button', { name: 'Export Inherent Files' }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  })
  expect(name).toMatch(/^mechanic_impulse/)
  const counter = Object.entries(files).find(([path]) => path.endsWith('Temporary_Powers_Temporary_Powers.powers'))
  // The 4 comes from the parameter box and overrides the 3 chosen in the questions.
  expect(counter?.[1]).toMatch(/NumAllowed +4\n/)

  await program.goTo('/ViewPowerset?id=ember')
  const set = await openArchive(page, async () => {
    await page.getByRole('button', { name: 'Download' }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click()
  })
  const attacks = Object.entries(set.files).find(([path]) => path.endsWith('Blaster_Ranged_Ember.powers'))
  // The stored set says nothing about Impulse. The reward line can only come from the saved
  // inherent power, which names Spark as its gate.
  expect(attacks?.[1]).toMatch(/Reward +Temporary_Powers\.Temporary_Powers\.Ember_Impulse\n/)
})

test('every template leaves as it comes', async ({ page, program }) => {
  // Both gates stand in every address, whichever of them the scope of the template calls for.
  const gates = 'classGate=Class_Brute&powerGate=Blaster_Ranged.Archery.Snap_Shot'
  for (const [template, scope, files] of [
    ['simple-passive', 'universal', 4],
    ['marker-clone', 'archetype', 4],
    ['archetype-meter', 'archetype', 4],
    ['mode-click', 'archetype', 4],
    ['powerset-stacks', 'powerset', 8],
  ] as const) {
    const name = `Spark ${template}`
    await program.goTo(`/CreateInherentPower?displayName=${name}&template=${template}&scope=${scope}&${gates}`)
    // The answer is given anew in each round, before the export that asks for a folder.
    await answerPicker(page, 'cancel')
    await page.getByRole('button', { name: 'Review & Export' }).click()
    await expect(page.getByText(`contract for ${name}`)).toBeVisible()
    const archive = await openArchive(page, () => page.getByRole('button', { name: 'Export Inherent Files' }).click())
    // Only definitions and texts are counted; other files in the archive do not matter here.
    const content = Object.keys(archive.files).filter(path => /\/(?:data|texts)\//.test(path))
    // The second argument names the template in the failure message, as all rounds share this
    // line.
    expect(content, template).toHaveLength(files)
    await program.goTo('/')
    // The next round opens the same route with other parameters. Waiting until the old form is
    // gone keeps its contents from being taken for the new one's.
    await expect(page.getByText(`contract for ${name}`)).toBeHidden()
  }
})
