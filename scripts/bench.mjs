import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { ROOT } from './build.mjs'
import { runScript, setUp } from './setup.mjs'

const number = value => (value < 10 ? value.toFixed(2) : value.toFixed(0))

async function line({ name, unit, aim, measure }) {
  const { ours, limit } = await measure()
  const ratio = ours / limit
  const verdict = ratio <= aim ? '' : '  <- above its aim'
  return `${name.padEnd(60)} ${ratio.toFixed(2).padStart(6)} (${number(ours)} ${unit} to ${number(limit)} ${unit}; aim ${aim})${verdict}`
}

/** All subjects, or those whose names are given. */
function chosenFiles() {
  const names = process.argv.slice(2)
  const files = readdirSync(join(ROOT, 'bench')).filter(name => name.endsWith('.bench.ts'))
  return names.length === 0 ? files : files.filter(file => names.some(name => file.includes(name)))
}

runScript(async () => {
  await setUp()
  process.chdir(ROOT)
  const { runnerImport } = await import('vite')
  for (const file of chosenFiles()) {
    const { module } = await runnerImport(join(ROOT, 'bench', file), { configFile: false, logLevel: 'error' })
    for (const figure of module.default) console.log(await line(figure))
  }
  process.exit()
})
