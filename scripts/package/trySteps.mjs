/*
 * Walks an installed copy of the program through its life under Wine, from first install to
 * removal. The steps share one disk and must run in their listed order: the first lays down the
 * OLD version, later ones use its node.exe, and the update moves current.txt to NEW before the
 * uninstaller takes the rest. Each step picks its helpers and paths from a context the caller
 * passes in. Many effects outlast the call that set them off, so steps poll for files and
 * processes with until and isRunning.
 */
import { deepEqual, equal, match } from 'node:assert/strict'
import { generateKeyPairSync, sign } from 'node:crypto'
import { cpSync, existsSync, mkdirSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { isRunning, until, windowsPath } from './wine.mjs'

/**
 * The setups must carry these versions, since the steps look for the folders app-0.0.1 and
 * app-0.0.2.
 */
export const OLD = '0.0.1'
export const NEW = '0.0.2'

const BIN = 'i2401-bin-server-develop/bin'
/**
 * Has no extension, because the steps add either .js or .new to it.
 */
const MERGE_TOOL = 'Tessmark Merge Tool/dist/tools/merge/pipeline-cli'

/** Starts another program with its own output, and ends. */
const STARTER = `import { spawn } from 'node:child_process'
spawn(process.execPath, ['mapserver.mjs'], { stdio: 'inherit', detached: true }).unref()`

/** Leaves a file once the program that started it has ended, and runs on. */
const MAPSERVER = `import { writeFileSync } from 'node:fs'
setInterval(() => {
  try {
    process.kill(process.ppid, 0)
  } catch {
    writeFileSync('alone', '')
  }
}, 50)`

/**
 * Makes a change for update: it flips the lowest bit of the middle byte, in place, so the length
 * stays the same. Of 5 bytes the one at index 2 changes, for example 0x41 to 0x40. Files with
 * another ending pass through untouched.
 */
const changeOneByte = ending => (bytes, name) => {
  const middle = bytes.length >> 1
  return name.endsWith(ending) ? bytes.fill(bytes[middle] ^ 1, middle, middle + 1) : bytes
}

/** Somebody who holds the publisher's account, but not the key. */
function signAnew() {
  const { privateKey } = generateKeyPairSync('ed25519')
  // Keeps the last file handed over that is no signature, so that file must come before its .sig.
  let described
  return (bytes, name) => {
    // Ed25519 does its own hashing, so no digest is named here.
    if (name.endsWith('.sig')) return sign(null, described, privateKey).toString('base64')
    described = bytes
    return bytes
  }
}

/** Has the installed program call Windows, as it does for its window. */
const callWindows = ({ run, installed }, request) =>
  run(
    join(installed, `app-${OLD}/node.exe`),
    `Z:${join(installed, `app-${OLD}/build/host/windowsCalls.mjs`)}`,
    JSON.stringify(request),
  )

/** Waits for a start of the program. Without a browser here it says so and ends; only then may the next step begin. */
async function startOf(version) {
  // Both words must occur in the command line of one process.
  const runs = () => isRunning(`app-${version}\\node.exe`, 'main.mjs')
  await until(`version ${version} starts`, runs)
  await until(`version ${version} ends`, () => !runs())
}

/** What a user of the installed program goes through, in this order: every step builds on the one before. */
export const STEPS = {
  async 'the installer installs for one user'({ run, setups, installed, startMenu }) {
    equal((await run(setups.old, '/S')).exitCode, 0)
    equal(readFileSync(join(installed, 'current.txt'), 'utf8'), `app-${OLD}`)
    equal(existsSync(join(startMenu, 'Tessmark.lnk')), true)
  },

  async 'its runtime calls Windows, and finds the scripts that the program starts'({ run, installed }) {
    const missing = { kind: 'open', target: 'C:\\missing' }
    // The wording comes from the call's own answer, so a match shows that the request got there
    // and back.
    match((await callWindows({ run, installed }, missing)).text, /The file does not exist/)

    // Wine shows the root of the host's disk as drive Z:, which lets a Windows program open a host
    // path.
    const script = join(installed, `app-${OLD}/resources/app-files/scripts/ourodev-binner-adapter.mjs`)
    const args = [`Z:${script}`, '--mode', 'patch-status', '--ouro-root', 'C:\\server', '--json']
    match((await run(join(installed, `app-${OLD}/node.exe`), ...args)).text, /\{"ok":/)
  },

  async 'a tool starts in its own folder'({ run, installed, drive }) {
    const folder = join(drive, 'City Hall')
    mkdirSync(folder)
    // The name started.txt is relative, so it turns up beside the tool only if that folder is the
    // working directory.
    writeFileSync(join(folder, 'tool.bat'), '@echo here> started.txt\r\n')
    await callWindows({ run, installed }, { kind: 'open', target: windowsPath(join(folder, 'tool.bat')) })
    await until('the tool writes beside itself', () => existsSync(join(folder, 'started.txt')))
  },

  async 'a stopped batch file takes along what its programs have left running'({ run, installed, drive, stopper }) {
    const program = join(installed, `app-${OLD}`)
    // In cmd a bare & ends one command and begins another, so this path works only while it stays
    // quoted.
    const folder = join(drive, 'Server & more')
    mkdirSync(folder)
    writeFileSync(join(folder, 'starter.mjs'), STARTER)
    writeFileSync(join(folder, 'mapserver.mjs'), MAPSERVER)
    writeFileSync(join(folder, 'server.bat'), `@"${windowsPath(join(program, 'node.exe'))}" starter.mjs\r\n`)
    // It needs what lies beside the program's own scripts.
    const script = join(program, 'build/host/tryStop.mjs')
    cpSync(stopper, script)
    // The file "alone" appears once the map server's parent has ended. The stop therefore begins
    // when that parent can no longer lead to its child.
    const paths = ['server.bat', 'alone'].map(name => windowsPath(join(folder, name)))
    equal((await run(join(program, 'node.exe'), `Z:${script}`, ...paths)).exitCode, 0)
    await until('nothing of it runs', () => !isRunning('server.bat') && !isRunning('mapserver.mjs'))
  },

  async 'the launcher starts the program, which makes its data folder'({ run, installed, data }) {
    // The watch makes its first check before the launcher is started. Awaiting the launcher first
    // could miss a program that starts and ends quickly, and the watch would then fail after a
    // minute.
    await Promise.all([startOf(OLD), run(join(installed, 'Tessmark.exe'))])
    equal(existsSync(data), true)
    // The last step reads this back to show that removal spares the user's data.
    writeFileSync(join(data, 'records.json'), 'mine')
  },

  async 'a deploy with a batch file as binner works in any folder, and back'({
    run,
    installed,
    data,
    drive,
    makeServer,
  }) {
    const program = join(installed, `app-${OLD}`)
    // Accent, spaces, percent sign and ampersand each test how paths pass through cmd and the
    // scripts.
    const server = makeServer(join(drive, 'Été 100% & more'))
    const glove = 'Power Temporary_Powers.Temporary_Powers.Glove\n{\n\tRange 60\n}\n'
    server.exportFiles({ 'data/defs/powers/Temporary_Powers_Temporary_Powers.powers': glove })
    server.change({ [`${BIN}/binner.bat`]: `@"${windowsPath(join(program, 'node.exe'))}" binner.mjs %*\r\n` })
    // Unprotected, cmd would split this argument at & and put a variable's value in place of
    // %BINNED%.
    writeFileSync(join(data, 'binner-command.txt'), 'binner.bat "BROKEN & %BINNED%"')
    // Taken after the export and the batch file are in place, so the rollback must bring back
    // exactly this state.
    const before = server.look()

    const runScript = async (name, ...args) => {
      const script = `Z:${join(program, 'resources/app-files/scripts', name)}`
      const { text } = await run(
        join(program, 'node.exe'),
        script,
        '--ouro-root',
        windowsPath(server.ouroRoot),
        ...args,
      )
      // Only the last line has to be JSON; whatever is printed before it is ignored.
      return JSON.parse(text.trim().split('\n').at(-1))
    }
    const creationsRoot = windowsPath(server.creationsRoot)
    const deployed = await runScript('tessmark-master-pipeline.mjs', '--creations-root', creationsRoot, '--json')
    equal(deployed.ok, true, deployed.message)
    match(server.look()['Server/data/bin/powers.bin'], /Range 60/)

    const { backupDir } = deployed.binnerResult.deploy
    const back = ['--mode', 'rollback', '--backup-dir', backupDir, '--json']
    equal((await runScript('ourodev-binner-adapter.mjs', ...back)).ok, true)
    deepEqual(server.look(), before)
  },

  async 'an update that is not as its publisher made it is refused, in words'({ update, installed }) {
    // A changed .yml and a signature by a foreign key must both fail as unsigned, while a changed
    // .exe must be refused as damaged. The last answer is the one that counts, since the updater
    // stops at its first failure.
    for (const [change, refusal] of [
      [changeOneByte('.yml'), /isn't signed by Tessmark's publisher/],
      [signAnew(), /isn't signed by Tessmark's publisher/],
      [changeOneByte('.exe'), /damaged/],
    ]) {
      const { ok, error } = (await update(change)).at(-1)
      equal(ok, false)
      match(error, refusal)
    }
    // The folder itself must exist, or reading it throws; only its contents must be gone.
    deepEqual(readdirSync(join(installed, 'update')), [])
  },

  async 'after an update that was killed half-way, the old version starts'({ start, run, setups, installed }) {
    const setup = start(setups.new, '/S', '/UPDATE')
    await until('the new version is being laid down', () => existsSync(join(installed, `app-${NEW}`)))
    // SIGKILL leaves the setup no chance to tidy up or finish, so current.txt must still name the
    // old version at this point.
    setup.kill('SIGKILL')
    equal(readFileSync(join(installed, 'current.txt'), 'utf8'), `app-${OLD}`)
    await Promise.all([startOf(OLD), run(join(installed, 'Tessmark.exe'))])
  },

  async 'whichever write of an update fails, the old version starts'({ run, setups, installed }) {
    // Each round blocks one of these paths, so the update breaks off at a different write each
    // time.
    const written = [`app-${NEW}/package.json`, 'Tessmark.new', `${MERGE_TOOL}.new`, 'current.new']
    for (const path of written.map(name => join(installed, name))) {
      rmSync(path, { recursive: true, force: true })
      // Nothing can be written where a folder lies.
      mkdirSync(join(path, 'in the way'), { recursive: true })
      equal((await run(setups.new, '/S', '/UPDATE')).exitCode, 2)
      // Clears the way again, so that the next round fails at its own path and the later update
      // can succeed.
      rmSync(path, { recursive: true })
      equal(readFileSync(join(installed, 'current.txt'), 'utf8'), `app-${OLD}`)
      await Promise.all([startOf(OLD), run(join(installed, 'Tessmark.exe'))])
    }
    // The merge tool must still run with the old runtime after all the failed updates.
    match(
      (await run(join(installed, `app-${OLD}/node.exe`), `Z:${join(installed, MERGE_TOOL)}.js`)).text,
      /--creations-root/,
    )
  },

  async 'an update installs itself, and the new version starts when the old one is gone'({ update, installed }) {
    // The three answers belong to check, download and install, in that order.
    const updating = update().then(answers =>
      deepEqual(
        answers.map(({ ok }) => ok),
        [true, true, true],
      ),
    )
    await Promise.all([updating, startOf(NEW)])
    equal(readFileSync(join(installed, 'current.txt'), 'utf8'), `app-${NEW}`)
    // The old version's folder stays on disk after the update.
    equal(existsSync(join(installed, `app-${OLD}/node.exe`)), true)
    equal(existsSync(join(installed, `${MERGE_TOOL}.js`)), true)
  },

  async 'while something runs, nothing is removed'({ start, run, installed }) {
    // Holds the new version's node.exe in use for up to a minute, longer than the uninstaller
    // needs to refuse.
    const busy = start(join(installed, `app-${NEW}/node.exe`), '-e', 'setTimeout(() => {}, 60000)')
    await until('it runs', () => isRunning('setTimeout', `app-${NEW}`))
    // With _?= an NSIS uninstaller runs in place instead of from a temporary copy, so the exit
    // code is that of the real work.
    equal((await run(join(installed, 'Uninstall.exe'), '/S', `_?=${windowsPath(installed)}`)).exitCode, 2)
    equal(existsSync(join(installed, `app-${NEW}/package.json`)), true)
    busy.kill('SIGKILL')
  },

  async 'the uninstaller leaves nothing but the data'({ run, installed, data, startMenu }) {
    // Without _?= the call can return while a copy of the uninstaller is still at work, hence the
    // wait below.
    await run(join(installed, 'Uninstall.exe'), '/S')
    const shortcut = join(startMenu, 'Tessmark.lnk')
    await until('the program is gone, and its shortcut', () => !existsSync(installed) && !existsSync(shortcut))
    equal(readFileSync(join(data, 'records.json'), 'utf8'), 'mine')
  },
}
