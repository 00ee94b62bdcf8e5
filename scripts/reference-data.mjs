import { join, resolve } from 'node:path'
import { runnerImport } from 'vite'
import { runScript } from './setup.mjs'

const root = resolve(import.meta.dirname, '..')
const [maker, folder] = process.argv.slice(2)

/** Makes the data that ships with the page. Usage: node scripts/reference-data.mjs <maker> [folder of a game server] */
runScript(async () => {
  const { module } = await runnerImport(join(root, `scripts/${maker}.ts`), { root, configFile: false })
  console.log(await module.makeData(folder))
})
