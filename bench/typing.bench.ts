/*
 * Measures how long a keystroke takes until its frame is painted, in a field of the program and in
 * a bare input on the same page. One listener on the document times both fields, and `typeInto`
 * empties the shared list as it reads it, so the times of one run never count in the next.
 */
import type { Locator, Page } from '@playwright/test'
import { rmSync } from 'node:fs'
import { makeFolder, type Program, startProgram } from '#e2e/program.ts'
import { type Figure, sideBySide } from './figure.ts'
import { makeLargePowerset } from './largePowerset.ts'

const ROUNDS = 7
/**
 * `typeInto` reads index 7 of the sorted times, which is the median of 15. Another number here
 * needs another index there.
 */
const KEYSTROKES = 15

/** Adds a bare field to the page, and a global list of the times from each keystroke to the end of its paint. */
const prepare = (page: Page) =>
  page.evaluate(() => {
    const times: number[] = []
    const bare = document.createElement('input')
    bare.ariaLabel = 'Bare'
    document.querySelector('main')?.append(bare)
    document.addEventListener('keydown', event =>
      requestAnimationFrame(() => {
        // An animation frame callback runs before its frame is painted. The message posted from it
        // arrives as a later task, so the time since `event.timeStamp` takes in the painting too.
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () => times.push(performance.now() - event.timeStamp)
        port2.postMessage(undefined)
      }),
    )
    // `typeInto` reads the list by a script given as text, which can reach it only as a global.
    Object.assign(globalThis, { times })
  })

async function typeInto(field: Locator): Promise<number> {
  await field.focus()
  for (let stroke = 0; stroke < KEYSTROKES; stroke++) await field.press('a', { delay: 20 })
  return field.page().evaluate<number>('times.splice(0).toSorted((a, b) => a - b)[7]')
}

/** Types into a field of the running program, and into the bare one. */
async function measureField(openField: (program: Program) => Promise<Locator>) {
  const folder = makeFolder()
  const program = await startProgram(folder)
  await program.pastSplash()
  const { page } = program
  const field = await openField(program)
  // This comes after the field is opened, so that the bare input joins the `main` of the page
  // being measured.
  await prepare(page)
  const times = await sideBySide(
    ROUNDS,
    () => typeInto(field),
    () => typeInto(page.getByLabel('Bare')),
  )
  await program.stop()
  rmSync(folder, { recursive: true, force: true })
  return times
}

const inSmallForm = () =>
  measureField(async ({ page, ...program }) => {
    await program.goTo('/CreateTemporaryPower')
    const field = page.getByLabel('Display Name *')
    await field.fill('EMP Glove')
    return field
  })

const inLargeSet = () =>
  measureField(async ({ page, ...program }) => {
    const stored = JSON.stringify([makeLargePowerset()])
    // The set must be stored before the page that asks for it by its id is opened.
    await page.evaluate(text => localStorage.setItem('sqlite_fallback_powersets', text), stored)
    await program.goTo('/CreatePowerset?id=large')
    await page.getByRole('tab', { name: 'Powers', exact: true }).click()
    await page.getByRole('tab', { name: 'Torch Burst' }).click()
    return page.getByLabel('Display Name')
  })

export default [
  {
    name: 'a keystroke in a form until it is painted, beside a bare field',
    unit: 'ms',
    aim: 2.2,
    measure: inSmallForm,
  },
  { name: 'the same in a set of forty powers with ten modifiers each', unit: 'ms', aim: 3, measure: inLargeSet },
] satisfies Figure[]
