import { cpSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

const PARTS = [
  'dist',
  'build/host',
  'package.json',
  'buildResources',
  'scripts',
  'Tessmark Merge Tool',
  'src/reference-data/data/Defs/powers',
]

/** The tests run on a copy of the build, so that a build made meanwhile takes no file away from them. */
export default function copyBuild() {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-build-'))
  for (const part of PARTS) cpSync(part, join(folder, part), { recursive: true })
  process.env.TESSMARK_TEST_BUILD = folder
  return () => rmSync(folder, { recursive: true, force: true })
}
