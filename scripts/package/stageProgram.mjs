import { cpSync, mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import description from '../../package.json' with { type: 'json' }
import { LICENCES_FILE, ROOT } from '../build.mjs'
import { checkSignature } from './checkSignature.mjs'
import { licencesText } from './licences.mjs'
import { KOFFI, KOFFI_FOR_WINDOWS, NODE, fetchPackage } from './shippedPackages.mjs'

/** Loose files, which the host finds by these folders and names. */
const APP_FILES = 'resources/app-files'
export const MERGE_TOOL = `${APP_FILES}/Tessmark Merge Tool`
const STARTED_SCRIPTS = [
  'binner-readiness-harness.mjs',
  'binner-readiness-loader.mjs',
  'ourodev-binner-adapter.mjs',
  'ourodev-bundle-hygiene.mjs',
  'tessmark-master-pipeline.mjs',
]

const FILES = [
  ['dist', 'dist'],
  ['build/host', 'build/host'],
  ['buildResources/icon.ico', 'buildResources/icon.ico'],
  ['buildResources/icon.png', 'buildResources/icon.png'],
  ['buildResources/canonical-powers.zip', 'resources/canonical-powers.zip'],
  ['Tessmark Merge Tool', MERGE_TOOL],
  ...STARTED_SCRIPTS.map(name => [`scripts/${name}`, `${APP_FILES}/scripts/${name}`]),
]

/** What calls Windows. The rest of these packages is their sources. */
const PACKAGE_FILES = [
  [KOFFI, ['package.json', 'index.js', 'src/koffi/index.js', 'src/koffi/src/static.js']],
  [KOFFI_FOR_WINDOWS, ['package.json', 'index.js', 'win32_x64/koffi.node']],
]

/** The package description as the program reads it: who it is, and where its releases are. */
const shippedDescription = version => {
  const { name, type, build, tessmark } = description
  return { name, version, type, build, tessmark: { ...tessmark, flavor: 'public' } }
}

/** Puts everything that is installed into a folder, laid out as the host expects it. */
export function stageProgram(folder, version) {
  const copy = (from, to) =>
    cpSync(from, join(folder, to), { recursive: true, filter: path => basename(path) !== LICENCES_FILE })

  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  for (const [from, to] of FILES) copy(join(ROOT, from), to)

  const runtime = join(fetchPackage(NODE), 'bin', 'node.exe')
  checkSignature(runtime)
  copy(runtime, 'node.exe')
  for (const [one, files] of PACKAGE_FILES) {
    const fetched = fetchPackage(one)
    for (const file of files) copy(join(fetched, file), join('node_modules', one.name, file))
  }

  writeFileSync(join(folder, 'package.json'), `${JSON.stringify(shippedDescription(version), null, 2)}\n`)
  writeFileSync(join(folder, 'LICENCES.txt'), licencesText())
}
