/*
 * Checks in a browser that one press of Undo reverts a change that touched more than one field,
 * while text typed afterwards somewhere else stays. The loop at the end makes one test of each
 * entry in the table and runs its change, its goOn, the Undo and its expectBoth on the same page.
 * The steps depend on each other: goOn starts on the tab or form step where change ended, and
 * expectBoth starts where goOn ended. A template is put into localStorage before the route is
 * opened.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './program.ts'

/**
 * A name given as a string matches any part of the accessible name, whatever its case, and a click
 * fails if several elements match. So names passed to these helpers must fit one element on the
 * page.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click()
const step = (page: Page, name: string) => page.getByRole('button', { name }).click()
const next = (page: Page) => page.getByRole('button', { name: 'Next' }).click()

/**
 * Its description differs from the 'Mine' that the template test types, so that field shows
 * whether the template or the user's text is in place.
 */
const TEMPLATE = {
  id: 'glove',
  name: 'Glove',
  entityType: 'TemporaryPower',
  templateData: { name: 'Glove', displayName: 'Glove', description: 'From the template' },
}

interface Place {
  route: string
  /** Types, and does what changes more than one field. */
  change: (page: Page) => Promise<unknown>
  /** Types elsewhere. */
  goOn: (page: Page) => Promise<unknown>
  /** What was there before is back, and what was typed last is still there. */
  expectBoth: (page: Page) => Promise<unknown>
}

const PLACES: Readonly<Record<string, Place>> = {
  'an item removed from a list': {
    route: '/CreatePowerset',
    change: async page => {
      await tab(page, 'Powers')
      await page.getByRole('button', { name: 'Add Power' }).click()
      await page.getByLabel('Display Name').fill('Spark')
      // The button is named after what was typed into Display Name, so the power has to be named
      // before it can be removed.
      await page.getByRole('button', { name: 'Remove Spark' }).click()
    },
    goOn: async page => {
      // Both tabs have a field labelled Display Name. The open tab decides which one is filled or
      // read.
      await tab(page, 'Identity')
      await page.getByLabel('Display Name').fill('Embers')
    },
    expectBoth: async page => {
      // Read without a click on a tab: Undo must also leave Identity open, or the field would show
      // the power's name.
      await expect(page.getByLabel('Display Name')).toHaveValue('Embers')
      await tab(page, 'Powers')
      await expect(page.getByLabel('Display Name')).toHaveValue('Spark')
    },
  },
  'an enhancement removed from its set': {
    route: '/CreateEnhancement',
    change: async page => {
      await page.getByLabel('Internal Name *').fill('Rust')
      // The count is part of the tab's name, so this also requires the set to be empty at first.
      // The first enhancement added is then named after the set, Rust_A.
      await tab(page, 'Enhancements (0)')
      await page.getByRole('button', { name: 'Add Enhancement' }).click()
      await page.getByRole('button', { name: 'Remove Rust_A' }).click()
    },
    goOn: async page => {
      await tab(page, 'Set Metadata')
      await page.getByLabel('Display Name *').fill('Red Rust')
    },
    expectBoth: async page => {
      await expect(page.getByLabel('Display Name *')).toHaveValue('Red Rust')
      // The definition files name the enhancement again once it is back, so its own tab need not
      // be opened.
      await expect(page.getByRole('region', { name: 'Definition files' })).toContainText('Boosts.Rust_A.Rust_A')
    },
  },
  'a preset laid over an incarnate power': {
    route: '/CreateIncarnatePower',
    change: async page => {
      await page.getByLabel('Slot Key *').selectOption('Judgement')
      await page.getByLabel('Tier *').fill('4')
      await step(page, 'Start Blank for Judgement')
      // Waits until the blank preset has replaced the typed 4, so that Undo has a lost value to
      // bring back.
      await expect(page.getByLabel('Tier *')).toHaveValue('1')
    },
    goOn: page => page.getByLabel('Display Name *').fill('Storm'),
    expectBoth: async page => {
      await expect(page.getByLabel('Display Name *')).toHaveValue('Storm')
      await expect(page.getByLabel('Tier *')).toHaveValue('4')
    },
  },
  'another receiver for a mechanic': {
    route: '/CreateInherentPower?displayName=Fury&template=archetype-meter&scope=archetype&classGate=Class_Brute',
    change: async page => {
      // The route starts the mechanic for an archetype, Class_Brute, so Universal is a different
      // receiver. The warning below shows that the choice has taken effect.
      await page.getByRole('radio', { name: /^Universal/ }).click()
      await expect(page.getByText('The template is not made for this receiver.')).toBeVisible()
    },
    goOn: async page => {
      await step(page, 'Identity')
      await page.getByLabel('Description (help text)').fill('Grows.')
    },
    expectBoth: async page => {
      await expect(page.getByLabel('Description (help text)')).toHaveValue('Grows.')
      await step(page, 'Chain Review')
      await expect(page.getByRole('button', { name: 'Fury_Buff' })).toBeVisible()
    },
  },
  'a template loaded into a form': {
    route: '/CreateTemporaryPower',
    change: async page => {
      await page.getByLabel('Description').fill('Mine')
      await step(page, 'Load from Template')
      await page.getByRole('button', { name: 'Load Glove' }).click()
      await expect(page.getByLabel('Description')).toHaveValue('From the template')
    },
    // The template holds a display name as well. Undo must bring back the old description without
    // touching this newer text in a field that the template also covers.
    goOn: page => page.getByLabel('Display Name *').fill('Mitten'),
    expectBoth: async page => {
      await expect(page.getByLabel('Display Name *')).toHaveValue('Mitten')
      await expect(page.getByLabel('Description')).toHaveValue('Mine')
    },
  },
  'another base for a class': {
    route: '/CreateArchetype',
    change: async page => {
      await page.getByLabel('Internal Name *').fill('Owl')
      await page.getByLabel('Display Name *').fill('Owl')
      await next(page)
      await page.getByLabel('Based On *').selectOption('PC_Tanker')
      await next(page)
      // Typed while PC_Tanker is the base, one step after the choice of base. That is why
      // expectBoth must press Next before it can read the 77. Without exact, longer labels that
      // contain ToHit would match too.
      await page.getByLabel('ToHit', { exact: true }).fill('77')
      await page.getByRole('button', { name: 'Previous' }).click()
      await page.getByLabel('Based On *').selectOption('PC_Blaster')
    },
    goOn: page => page.getByLabel('Primary Category *').fill('Owl_Claws'),
    expectBoth: async page => {
      await expect(page.getByLabel('Primary Category *')).toHaveValue('Owl_Claws')
      await next(page)
      await expect(page.getByLabel('ToHit', { exact: true })).toHaveValue('77')
    },
  },
  'a draft restored': {
    route: '/CreateNPC',
    change: async page => {
      await page.getByLabel('Display Name *').fill('Kept')
      await page.getByRole('link', { name: 'Back to Home' }).click()
      // Waits until the form has really been left; otherwise goBack could run before the link was
      // followed.
      await expect(page.getByRole('heading', { name: 'Workbench' })).toBeVisible()
      await page.goBack()
      // Newer than the draft, which holds 'Kept'. Restoring replaces this text, and Undo has to
      // return it.
      await page.getByLabel('Display Name *').fill('Mine')
      await step(page, 'Restore Draft')
      await expect(page.getByLabel('Display Name *')).toHaveValue('Kept')
    },
    goOn: page => page.getByLabel('NPC Name *').fill('Reese'),
    expectBoth: async page => {
      await expect(page.getByLabel('NPC Name *')).toHaveValue('Reese')
      await expect(page.getByLabel('Display Name *')).toHaveValue('Mine')
    },
  },
  'another look for an icon': {
    route: '/IconStudio',
    change: async page => {
      await page.getByRole('button', { name: 'PBAoE', exact: true }).click()
      // However many are tried.
      await step(page, 'Surprise Me')
      await step(page, 'Surprise Me')
    },
    goOn: page => page.getByLabel('Icon name', { exact: true }).fill('Storm'),
    expectBoth: async page => {
      await expect(page.getByLabel('Icon name', { exact: true })).toHaveValue('Storm')
      // A single Undo must get behind both presses of Surprise Me, so these count as one change.
      await expect(page.getByRole('button', { name: 'PBAoE', exact: true })).toHaveAttribute('aria-pressed', 'true')
    },
  },
  "a curve in the place of one's own": {
    route: '/ArchetypeEditor?baseArchetypeId=PC_Blaster',
    change: async page => {
      await tab(page, 'Stats')
      await page.getByLabel('Level 1', { exact: true }).fill('123')
      // The 123 has to be applied first, so that there is a curve of one's own for the reset to
      // replace.
      await page.getByRole('button', { name: 'Apply' }).click()
      await step(page, 'Reset to base curve')
    },
    goOn: page => page.getByLabel('ToHit', { exact: true }).fill('77'),
    expectBoth: async page => {
      await expect(page.getByLabel('ToHit', { exact: true })).toHaveValue('77')
      await expect(page.getByText('Level 1: 123')).toBeVisible()
    },
  },
}

for (const [change, place] of Object.entries(PLACES))
  test(`Undo takes back ${change}, and nothing that was typed since`, async ({ page, program }) => {
    // The function runs in the page and cannot see TEMPLATE, so the list is passed in as text.
    // localStorage belongs to an origin, so the page must already be on the program's own.
    await page.evaluate(
      template => localStorage.setItem('sqlite_fallback_templates', template),
      JSON.stringify([TEMPLATE]),
    )
    await program.goTo(place.route)
    await place.change(page)
    await place.goOn(page)
    await page.getByRole('button', { name: 'Undo' }).click()
    await place.expectBoth(page)
  })
