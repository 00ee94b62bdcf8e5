import { join, resolve } from 'node:path'
import { runnerImport } from 'vite'

const root = resolve(import.meta.dirname, '..')

/** Usage: node scripts/canonical-data.mjs [folder with the .powers and .powersets files of a game server] */
const { module } = await runnerImport(join(root, 'scripts/canonicalData.ts'), { root, configFile: false })
console.log(await module.makeCanonicalData(process.argv[2]))
