/**
 * Draws the program's pictures afresh: `node scripts/pictures/make.mjs` for all of them,
 * or with names (`icons`, `installer`, `icon-studio`, `tyrant-gold`) for some. A city takes a few minutes.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { isMainThread, Worker, workerData } from 'node:worker_threads'
import { drawScene } from './drawScene.mjs'
import { makeSymbols } from './icon-studio/symbols.mjs'
import { drawTemplate } from './icon-studio/template.mjs'
import { drawIcons } from './icons.mjs'
import { drawInstallerPicture } from './installer.mjs'
import { SCENES } from './scenes.mjs'

/**
 * Each drawing gives an object that maps paths under the project's root to contents, so one name
 * can make several files; `icon-studio` adds the symbols' JSON to whatever files its template
 * brings.
 */
const DRAWINGS = {
  icons: drawIcons,
  installer: drawInstallerPicture,
  'icon-studio': async () => ({
    ...(await drawTemplate()),
    'ui/icons/symbols/symbols.json': `${JSON.stringify(makeSymbols(), null, 2)}\n`,
  }),
}

const ROOT = join(import.meta.dirname, '../..')

function save(path, content) {
  const file = join(ROOT, path)
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, content)
  console.log(`${path}: ${Math.round(content.length / 1024)} KB`)
}

if (isMainThread) {
  // With no names asked for, everything is wanted.
  const asked = process.argv.slice(2)
  const isWanted = name => asked.length === 0 || asked.includes(name)
  // The worker runs this same module again and, not being the main thread, takes the other branch
  // with the scene's name as its `workerData`. Each scene so has a thread of its own, while the
  // drawings below run here one after another.
  for (const name of Object.keys(SCENES).filter(isWanted)) new Worker(new URL(import.meta.url), { workerData: name })
  for (const name of Object.keys(DRAWINGS).filter(isWanted)) {
    for (const [path, content] of Object.entries(await DRAWINGS[name]())) save(path, content)
  }
} else {
  save(`ui/shell/public/branding/${workerData}.png`, drawScene(SCENES[workerData]))
}
