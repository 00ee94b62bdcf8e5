/*
 * Times one `update` in a store of 2,000 records beside a bare `localStorage` write of the same
 * stored text. The store is bundled into a script and filled in the running program's page, and
 * then two scripts take turns there, each returning its own time. They share the page's globals,
 * so the bundle and the filling have to run first.
 */
import { rmSync } from 'node:fs'
import { setTimeout as wait } from 'node:timers/promises'
import { build } from 'vite'
import { makeFolder, startProgram } from '#e2e/program.ts'
import { type Figure, sideBySide } from './figure.ts'

const RUNS = 15
/** The browser is busy with the last write for about this long. */
const REST_MS = 300

/** Bundles the store into one script, to be run in the page. */
async function bundleStore(): Promise<string> {
  // The `iife` format puts the module's exports in one global called `data`, the name that the
  // filling script uses.
  const lib = { entry: 'ui/data/entityStore.ts', formats: ['iife' as const], name: 'data' }
  // With `write: false` the bundle comes back in memory and no file is left behind.
  const built = await build({ configFile: false, logLevel: 'warn', build: { write: false, lib } })
  const [output] = Array.isArray(built) ? built : [built]
  const chunk = output && 'output' in output ? output.output[0] : undefined
  if (!chunk) throw new Error('The store was not bundled.')
  return chunk.code
}

/**
 * The names are assigned without a declaration, which makes them globals that later scripts in the
 * page can still reach.
 */
const FILL_STORE = `
  store = new data.LocalEntityStore()
  record = (index, text) => ({ id: 'record' + index, name: 'Power_' + index, description: text.repeat(60) })
  store.bulkImport('Powerset', Array.from({ length: 2000 }, (_, index) => record(index, 'made up ')))
  round = 0`

/**
 * Each run changes another record: 70, 140 and so on up to 1,050 in the fifteenth, well inside the
 * 2,000. 'changed ' is as long as 'made up ', so the description keeps its length of 480
 * characters. The last expression is what `evaluate` returns.
 */
const SAVE_ONE = `
  changed = record(++round * 70, 'changed ')
  start = performance.now()
  store.update('Powerset', changed.id, changed)
  performance.now() - start`

/** Writes under another key, so that the store stays as it was. */
const WRITE_FINISHED_TEXT = `
  finished = JSON.stringify(JSON.parse(localStorage.getItem('sqlite_fallback_powersets')))
  start = performance.now()
  localStorage.setItem('bare', finished)
  performance.now() - start`

async function measure() {
  const folder = makeFolder()
  const program = await startProgram(folder)
  try {
    await program.page.getByRole('banner').waitFor()
    await program.page.evaluate(`${await bundleStore()};${FILL_STORE}`)
    const run = (script: string) => async () => {
      // The rest comes before the script starts its clock, so it isn't counted.
      await wait(REST_MS)
      return program.page.evaluate<number>(script)
    }
    return await sideBySide(RUNS, run(SAVE_ONE), run(WRITE_FINISHED_TEXT))
  } finally {
    await program.stop()
    rmSync(folder, { recursive: true, force: true })
  }
}

export default [{ name: 'save one of 2,000 records', unit: 'ms', aim: 1.35, measure }] satisfies Figure[]
