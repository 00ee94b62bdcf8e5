/*
 * Times a search for the records that name one archetype against the plain reading and parsing of
 * the same stores. The page first gets the code under test as the global `tools`, then the made-up
 * stores. Both timed scripts read the globals that this filling leaves behind, `stores` and
 * `wanted`, so it must run before either of them.
 */
import { rmSync } from 'node:fs'
import { loadIntoPage } from '#e2e/pageModule.ts'
import { makeFolder, startProgram } from '#e2e/program.ts'
import { type Figure, sideBySide } from './figure.ts'

const RUNS = 25

/** 2,000 made-up records in the stores whose records name archetypes. Every hundredth names the wanted one. */
const FILL_STORES = `
  target = index => index % 100 ? 'Other_' + index : 'Wanted'
  record = (index, fields) => ({ id: 'record' + index, name: 'Name_' + index, description: 'made up '.repeat(60), ...fields })
  fill = (store, count, fields) => localStorage.setItem('sqlite_fallback_' + store,
    JSON.stringify(Array.from({ length: count }, (_, index) => record(index, fields(target(index))))))
  fill('powersets', 1000, archetypeTarget => ({ archetypeTarget, powers: [{ name: 'One' }, { name: 'Two' }] }))
  fill('incarnates', 800, associatedWith => ({ __type: 'InherentPower', associatedWith }))
  fill('templates', 200, archetypeName => ({ templateData: { archetypeName } }))
  stores = ['powersets', 'incarnates', 'templates'].map(store => 'sqlite_fallback_' + store)
  wanted = { id: 'wanted', name: 'Wanted', primaryPowersets: ['Name_1', 'Name_999'] }`

/**
 * Indexes 0, 100, 200 and so on name the wanted archetype: 10 of 1,000 powersets, 8 of 800
 * incarnates and 2 of 200 templates, so 20 in all. Any other count ends the measurement with an
 * error. The last line is the script's value, which `evaluate` hands back.
 */
const SCAN = `
  start = performance.now()
  count = tools.scanReferences('Archetype', 'wanted', wanted).incoming.length
  time = performance.now() - start
  if (count !== 20) throw new Error('Found ' + count)
  time`

const BARE_PASS = `
  start = performance.now()
  for (const store of stores) JSON.parse(localStorage.getItem(store))
  performance.now() - start`

async function measure() {
  const folder = makeFolder()
  const program = await startProgram(folder)
  try {
    await program.pastSplash()
    await loadIntoPage(program.page, 'bench/scanEntry.ts', 'tools')
    await program.page.evaluate('tools.loadArchetypeCatalog()')
    await program.page.evaluate(FILL_STORES)
    const run = (script: string) => () => program.page.evaluate<number>(script)
    return await sideBySide(RUNS, run(SCAN), run(BARE_PASS))
  } finally {
    await program.stop()
    rmSync(folder, { recursive: true, force: true })
  }
}

export default [{ name: 'who names an archetype, among 2,000 records', unit: 'ms', aim: 5, measure }] satisfies Figure[]
