import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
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

/** Bundled as the program is: loaded module by module, each call from one to another takes a detour that it never has. */
async function load(file) {
  const { build } = await import('vite')
  const outDir = join(ROOT, 'build', 'bench')
  await build({ configFile: false, logLevel: 'error', build: { ssr: join('bench', file), outDir, emptyOutDir: false } })
  return import(pathToFileURL(join(outDir, file.replace(/ts$/, 'js'))).href)
}

runScript(async () => {
  await setUp()
  for (const file of chosenFiles()) {
    const { default: figures } = await load(file)
    for (const figure of figures) console.log(await line(figure))
  }
  process.exit()
})
