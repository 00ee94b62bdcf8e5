import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { LICENCES_FILE, ROOT } from '../build.mjs'
import { KOFFI, NODE, NODE_LICENCE, fetchPackage } from './shippedPackages.mjs'

const BUILDS = ['dist', 'build/host', 'Tessmark Merge Tool/dist']

/** What the builds don't count as bundled: they take it as a style sheet, a font or a picture. */
const STYLES_AND_FONTS = ['tailwindcss', '@fontsource-variable/inter']
const GAME_ICONS = {
  name: 'Game Icons',
  text: 'Symbols and glyphs by Lorc, Delapouite and contributors, https://game-icons.net, adapted.\nCC BY 3.0: https://creativecommons.org/licenses/by/3.0/',
}

const readText = (...path) => readFileSync(join(...path), 'utf8')

const bundledLicences = () => BUILDS.flatMap(folder => JSON.parse(readText(ROOT, folder, LICENCES_FILE)))

/** One text with the licence of everything that ships, each once. */
export function licencesText() {
  const shipped = [
    { name: 'Node.js', version: NODE.version, text: readText(fetchPackage(NODE_LICENCE), 'LICENSE') },
    { ...KOFFI, text: readText(fetchPackage(KOFFI), 'LICENSE.txt') },
    ...STYLES_AND_FONTS.map(name => ({ name, text: readText(ROOT, 'node_modules', name, 'LICENSE') })),
    GAME_ICONS,
    ...bundledLicences(),
  ]
  const pieces = shipped.map(({ name, version = '', text }) => {
    if (!text) throw new Error(`The licence of ${name} is missing.`)
    const title = `${name} ${version}`.trim()
    return `${title}\n${'='.repeat(title.length)}\n\n${text.trim()}\n`
  })
  return `Tessmark contains the following works of others.\n\n${[...new Set(pieces)].join('\n\n')}`
}
