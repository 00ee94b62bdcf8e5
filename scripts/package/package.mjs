import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import description from '../../package.json' with { type: 'json' }
import { runScript, setUpBuild } from '../setup.mjs'
import { readReleaseKey } from './releaseKey.mjs'
import { PACKING_TOOLS, requireTools } from './requireTools.mjs'

/** `npm run package`: everything that a release for Windows consists of. */
runScript(async () => {
  // What is given to everybody is never a developer's build.
  process.env.APP_FLAVOR = 'public'
  requireTools(PACKING_TOOLS)
  const key = readReleaseKey(description.tessmark)
  await setUpBuild()
  const { makePackage } = await import('./makePackage.mjs')
  console.log('Packing Tessmark for Windows. This takes a minute or two...')
  const folder = makePackage({ version: description.version, key })
  for (const name of readdirSync(folder)) {
    console.log(`${join(folder, name)}  ${Math.ceil(statSync(join(folder, name)).size / 1024)} KB`)
  }
  if (!key)
    console.log('\nNot signed: installed programs refuse it as an update. CONTRIBUTING.md says how to make a key.')
})
