import { rmSync } from 'node:fs'
import { build } from 'vite'
import { makeFolder, startProgram } from '#e2e/program.ts'

const RECORDS = 2000
const STORE_MODULE = 'ui/data/entityStore.ts'

/** The store as one script that the running page can take in. */
async function bundleStore(): Promise<string> {
  const lib = { entry: STORE_MODULE, formats: ['iife' as const], name: 'data' }
  const built = await build({ configFile: false, logLevel: 'warn', build: { write: false, lib } })
  const [output] = Array.isArray(built) ? built : [built]
  const chunk = output && 'output' in output ? output.output[0] : undefined
  if (!chunk) throw new Error('The store was not bundled.')
  return chunk.code
}

/**
 * Runs in the page: saves one record of many, and writes a text like the finished one. Both change as much, each has a
 * key of its own, and they take turns, so that a busy moment hits both.
 */
const measureInPage = (records: number) => `(async () => {
  const store = new data.LocalEntityStore()
  const record = (index, text) => ({ id: 'record' + index, name: 'Power_' + index, description: text.repeat(60) })
  store.bulkImport('Powerset', Array.from({ length: ${records} }, (_, index) => record(index, 'made up ')))
  const rest = () => new Promise(resolve => setTimeout(resolve, 50))
  const best = { save: Infinity, bare: Infinity }
  for (let round = 0; round < 25; round++) {
    const changed = record(round * 70, 'changed ')
    let start = performance.now()
    store.update('Powerset', changed.id, changed)
    best.save = Math.min(best.save, performance.now() - start)
    await rest()
    const finished = JSON.stringify(JSON.parse(localStorage.getItem('sqlite_fallback_powersets')))
    start = performance.now()
    localStorage.setItem('bare', finished)
    best.bare = Math.min(best.bare, performance.now() - start)
    await rest()
  }
  return best.save / best.bare
})()`

export async function measureEntityStore() {
  const folder = makeFolder()
  const program = await startProgram(folder)
  try {
    await program.page.getByRole("banner").waitFor()
    const ratio: number = await program.page.evaluate(`${await bundleStore()};${measureInPage(RECORDS)}`)
    return [{ figure: 'saving one of 2,000 records, against writing the finished text', ratio, aim: 1.35 }]
  } finally {
    await program.stop()
    rmSync(folder, { recursive: true, force: true })
  }
}
