/*
 * Packs an old and a new version and leads them through a series of steps under Wine. Both are
 * signed with a key pair made for this run, whose public half is later written into the installed
 * program, so that its updater can check the made-up feed. Paths, bundled helper scripts and an
 * update function are gathered into one object that the steps receive in turn. A step that throws
 * ends the run, and the temporary folder is removed either way.
 */
import { generateKeyPairSync } from 'node:crypto'
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir, userInfo } from 'node:os'
import { join, parse } from 'node:path'
import { runScript, setUpBuild } from '../setup.mjs'
import { withFeed } from './madeUpFeed.mjs'
import { publicHalf } from './releaseKey.mjs'
import { PACKING_TOOLS, requireTools } from './requireTools.mjs'
import { NEW, OLD, STEPS } from './trySteps.mjs'
import { windowsPath, withWine } from './wine.mjs'

/** Makes one script of a source file and all that it imports. */
async function bundle(source, outDir) {
  const { build } = await import('vite')
  // An SSR build makes a module for Node, not for a browser. The output folder is emptied first,
  // so each bundle needs one of its own.
  await build({ configFile: false, logLevel: 'error', build: { ssr: source, outDir, emptyOutDir: true } })
  return join(outDir, `${parse(source).name}.js`)
}

const PUBLISHER = generateKeyPairSync('ed25519')

/** Fills in what a publisher would. */
function nameFeed(programFolder) {
  const file = join(programFolder, 'package.json')
  const description = JSON.parse(readFileSync(file, 'utf8'))
  const publicRelease = { owner: 'made-up', repo: 'feed' }
  const tessmark = { ...description.tessmark, publicRelease, releaseKey: publicHalf(PUBLISHER.privateKey) }
  writeFileSync(file, JSON.stringify({ ...description, tessmark }))
}

async function tryPackages(folder, packages, wine) {
  const roaming = join(wine.drive, 'users', userInfo().username, 'AppData', 'Roaming')
  const installed = join(roaming, '../Local/Programs/Tessmark')
  // The updater of the installed program, without its window.
  const updater = await bundle('scripts/package/tryUpdate.mjs', join(folder, 'updater'))
  const stopper = await bundle('scripts/package/tryStop.mjs', join(folder, 'stopper'))
  const { makeServer } = await import(await bundle('pipeline/madeUpServer.ts', join(folder, 'server')))
  const log = join(folder, 'answers.txt')

  // Serves the new package while the old program's own Node runs the updater, and answers with the
  // JSON lines that the updater logged. A step can pass `change` to alter files on their way.
  const update = change =>
    withFeed(
      packages.new,
      async service => {
        // The old version must already be installed here, since its package.json is rewritten
        // before the updater starts.
        const programFolder = join(installed, `app-${OLD}`)
        nameFeed(programFolder)
        // Emptied each time, so that answers of an earlier update don't mix with these.
        writeFileSync(log, '')
        // Wine shows the Unix root as drive Z:, so the prefix turns an absolute path into one that
        // a Windows program can open.
        await wine.run(join(programFolder, 'node.exe'), `Z:${updater}`, windowsPath(programFolder), service, `Z:${log}`)
        return readFileSync(log, 'utf8')
          .trim()
          .split('\n')
          .map(line => JSON.parse(line))
      },
      change,
    )

  const setups = {
    old: join(packages.old, `Tessmark-Setup-${OLD}.exe`),
    new: join(packages.new, `Tessmark-Setup-${NEW}.exe`),
  }
  const startMenu = join(roaming, 'Microsoft/Windows/Start Menu/Programs')
  const place = { ...wine, setups, installed, update, startMenu, makeServer, stopper, data: join(roaming, 'Tessmark') }
  for (const [name, step] of Object.entries(STEPS)) {
    await step(place)
    console.log(`✓ ${name}`)
  }
}

/** `npm run package:try`: packs two versions, and takes them through installing, updating and removing under Wine. */
runScript(async () => {
  requireTools({ ...PACKING_TOOLS, wine: 'wine' })
  process.env.APP_FLAVOR = 'public'
  await setUpBuild()
  const { makePackage } = await import('./makePackage.mjs')
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-package-'))
  try {
    // Both versions are staged in the same build/package-parts folder, so one must be finished
    // before the next begins. makePackage is synchronous and sees to that, and `name` keeps the
    // results apart.
    const pack = (version, name) =>
      makePackage({ version, key: PUBLISHER.privateKey, folder: join(folder, name), compressor: 'zlib' })
    const packages = { old: pack(OLD, 'old'), new: pack(NEW, 'new') }
    await withWine(folder, wine => tryPackages(folder, packages, wine))
  } finally {
    rmSync(folder, { recursive: true, force: true })
  }
})
