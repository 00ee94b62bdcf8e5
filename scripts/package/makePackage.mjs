/*
 * Packs the staged program as an NSIS installer and as a zip, and writes the files that describe
 * and vouch for them. The steps build on each other: installer and zip both need the launcher, the
 * release file holds the installer's size and hash, and the signature covers the release file. The
 * checksums come last, over what the folder then holds. Intermediate parts lie in a separate
 * folder, so they are not listed among them.
 */
import { zipSync } from 'fflate'
import { spawnSync } from 'node:child_process'
import { createHash, sign } from 'node:crypto'
import { mkdirSync, readFileSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { basename, join, relative } from 'node:path'
import { ROOT } from '../build.mjs'
import { MERGE_TOOL, stageProgram } from './stageProgram.mjs'

const digest = (kind, file, form) => createHash(kind).update(readFileSync(file)).digest(form)

function runMakensis(script, names, compressor) {
  const defines = Object.entries(names).map(([name, value]) => `-D${name}=${value}`)
  // /FINAL makes NSIS ignore any later SetCompressor in the script, so the caller's choice holds.
  const compress = `-XSetCompressor /SOLID /FINAL ${compressor}`
  const args = ['-V2', '-NOCD', '-INPUTCHARSET', 'UTF8', compress, ...defines, join(import.meta.dirname, script)]
  if (spawnSync('makensis', args, { stdio: 'inherit' }).status !== 0) throw new Error(`${script} could not be made.`)
}

const listFiles = folder =>
  readdirSync(folder, { recursive: true })
    .map(name => join(folder, name))
    .filter(path => statSync(path).isFile())

/** The same as the installer lays down, for those who may install nothing. */
function writeZip(file, { stage, launcher, version }) {
  const filesIn = (folder, name) =>
    listFiles(folder).map(path => [`${name}/${relative(folder, path)}`, readFileSync(path)])
  // The merge tool goes in twice: within the version's folder like everything staged, and once
  // more beside it under its own name.
  const files = [...filesIn(stage, `app-${version}`), ...filesIn(join(stage, MERGE_TOOL), basename(MERGE_TOOL))]
  // current.txt names the version's folder, such as app-1.2.0, and must agree with the prefix of
  // the staged files above.
  const tree = { 'Tessmark.exe': readFileSync(launcher), 'current.txt': Buffer.from(`app-${version}`) }
  writeFileSync(file, zipSync({ Tessmark: { ...tree, ...Object.fromEntries(files) } }, { level: 9 }))
}

/** What the program's updater reads. JSON is YAML too, and needs no reader of its own. */
function writeReleaseFile(file, installer, { version, name }) {
  const release = {
    version,
    path: name,
    size: statSync(installer).size,
    sha512: digest('sha512', installer, 'base64'),
    releaseDate: new Date().toISOString(),
  }
  writeFileSync(file, `${JSON.stringify(release, null, 2)}\n`)
}

/** Makes everything that a release consists of, in a folder of its own. Answers its path. Without a key it is no update. */
export function makePackage({ version, key, folder = join(ROOT, 'build', 'package'), compressor = 'lzma' }) {
  const parts = join(ROOT, 'build', 'package-parts')
  const stage = join(parts, 'program')
  const launcher = join(parts, 'Tessmark.exe')
  const name = `Tessmark-Setup-${version}.exe`
  const installer = join(folder, name)
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })

  stageProgram(stage, version)
  // NUMBERS loses everything from the first hyphen on: 1.2.0-beta.1 becomes 1.2.0.
  const named = { VERSION: version, NUMBERS: version.replace(/-.*/, ''), ICONS: join(ROOT, 'buildResources') }
  runMakensis('launcher.nsi', { ...named, OUT: launcher }, compressor)
  runMakensis('installer.nsi', { ...named, STAGE: stage, MERGE_TOOL, LAUNCHER: launcher, OUT: installer }, compressor)
  writeZip(join(folder, `Tessmark-${version}-win-x64.zip`), { stage, launcher, version })
  const releaseFile = join(folder, 'latest.yml')
  writeReleaseFile(releaseFile, installer, { version, name })
  // Ed25519 does its own hashing, hence null for the digest. The bytes are read back from the
  // file, and any later change to it would break the signature.
  if (key) writeFileSync(`${releaseFile}.sig`, sign(null, readFileSync(releaseFile), key).toString('base64'))

  // The folder is read before SHA256SUMS exists, so the list leaves itself out.
  const sums = readdirSync(folder).map(file => `${digest('sha256', join(folder, file), 'hex')}  ${file}\n`)
  writeFileSync(join(folder, 'SHA256SUMS'), sums.join(''))
  return folder
}
