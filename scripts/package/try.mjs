import { deepEqual, equal, match } from 'node:assert/strict'
import { existsSync, mkdtempSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir, userInfo } from 'node:os'
import { join } from 'node:path'
import { runScript, setUpBuild } from '../setup.mjs'
import { withFeed } from './madeUpFeed.mjs'
import { PACKING_TOOLS, requireTools } from './requireTools.mjs'
import { isRunning, until, withWine } from './wine.mjs'

const OLD = '0.0.1'
const NEW = '0.0.2'

const changeOneByte = bytes => bytes.fill(bytes[9_000_000] ^ 1, 9_000_000, 9_000_001)

/** What a user of the installed program goes through, in this order: every step builds on the one before. */
const STEPS = {
  async 'the installer installs for one user'({ run, setups, installed, startMenu }) {
    equal((await run(setups.old, '/S')).exitCode, 0)
    equal(readFileSync(join(installed, 'current.txt'), 'utf8'), `app-${OLD}`)
    equal(existsSync(join(startMenu, 'Tessmark.lnk')), true)
  },

  async 'its runtime finds the scripts that the program starts'({ run, installed }) {
    const script = join(installed, `app-${OLD}/resources/app-files/scripts/ourodev-binner-adapter.mjs`)
    const args = [`Z:${script}`, '--mode', 'patch-status', '--ouro-root', 'C:\\server', '--json']
    match((await run(join(installed, `app-${OLD}/node.exe`), ...args)).text, /\{"ok":/)
  },

  async 'the launcher starts the program, which makes its data folder'({ run, installed, data }) {
    await run(join(installed, 'Tessmark.exe'))
    await until('the data folder is there', () => existsSync(data))
    writeFileSync(join(data, 'records.json'), 'mine')
  },

  async 'a download with one changed byte is refused'({ update, installed }) {
    const answers = await update(changeOneByte)
    deepEqual(
      answers.map(({ ok }) => ok),
      [true, false],
    )
    match(answers[1].error, /damaged/)
    deepEqual(readdirSync(join(installed, 'update')), [])
  },

  async 'after an update that was killed half-way, the old version starts'({ start, run, setups, installed }) {
    const setup = start(setups.new, '/S', '/UPDATE')
    await until('the new version is being laid down', () => existsSync(join(installed, `app-${NEW}`)))
    setup.kill('SIGKILL')
    equal(readFileSync(join(installed, 'current.txt'), 'utf8'), `app-${OLD}`)
    const started = until('the old version runs', () => isRunning(`app-${OLD}\\node.exe`, 'main.mjs'))
    await run(join(installed, 'Tessmark.exe'))
    await started
  },

  async 'an update installs itself, and the new version starts when the old one is gone'({ update, installed }) {
    const started = until('the new version runs', () => isRunning(`app-${NEW}\\node.exe`, 'main.mjs'))
    deepEqual(
      (await update()).map(({ ok }) => ok),
      [true, true, true],
    )
    await started
    equal(readFileSync(join(installed, 'current.txt'), 'utf8'), `app-${NEW}`)
    equal(existsSync(join(installed, `app-${OLD}/node.exe`)), true)
  },

  async 'while something runs, nothing is removed'({ start, run, installed }) {
    const busy = start(join(installed, `app-${NEW}/node.exe`), '-e', 'setTimeout(() => {}, 60000)')
    await until('it runs', () => isRunning('setTimeout', `app-${NEW}`))
    equal((await run(join(installed, 'Uninstall.exe'), '/S', `_?=${windowsPath(installed)}`)).exitCode, 2)
    equal(existsSync(join(installed, `app-${NEW}/package.json`)), true)
    busy.kill('SIGKILL')
  },

  async 'the uninstaller leaves nothing but the data'({ run, installed, data, startMenu }) {
    await run(join(installed, 'Uninstall.exe'), '/S')
    await until('the program is gone', () => !existsSync(installed))
    equal(existsSync(join(startMenu, 'Tessmark.lnk')), false)
    equal(readFileSync(join(data, 'records.json'), 'utf8'), 'mine')
  },
}

const windowsPath = path => path.replace(/^.*drive_c/, 'C:').replaceAll('/', '\\')

/** The updater of the installed program, as a script that needs no window. Answers what it answered. */
async function bundleUpdater(folder) {
  const { build } = await import('vite')
  const ssr = 'scripts/package/tryUpdate.mjs'
  await build({
    configFile: false,
    logLevel: 'error',
    build: { ssr, outDir: join(folder, 'updater'), emptyOutDir: true },
  })
  return join(folder, 'updater', 'tryUpdate.js')
}

function describeInstalled(programFolder) {
  const file = join(programFolder, 'package.json')
  const description = JSON.parse(readFileSync(file, 'utf8'))
  const tessmark = { ...description.tessmark, publicRelease: { owner: 'made-up', repo: 'feed' } }
  writeFileSync(file, JSON.stringify({ ...description, tessmark }))
}

async function tryPackages(folder, packages, wine) {
  const roaming = join(wine.drive, 'users', userInfo().username, 'AppData', 'Roaming')
  const installed = join(roaming, '../Local/Programs/Tessmark')
  const updater = await bundleUpdater(folder)
  const log = join(folder, 'answers.txt')

  const update = change =>
    withFeed(
      packages.new,
      async service => {
        const programFolder = join(installed, `app-${OLD}`)
        describeInstalled(programFolder)
        writeFileSync(log, '')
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
  const place = { ...wine, setups, installed, update, startMenu, data: join(roaming, 'Tessmark') }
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
    const pack = (version, name) => makePackage({ version, folder: join(folder, name), compressor: 'zlib' })
    const packages = { old: pack(OLD, 'old'), new: pack(NEW, 'new') }
    await withWine(folder, wine => tryPackages(folder, packages, wine))
  } finally {
    rmSync(folder, { recursive: true, force: true })
  }
})
