import { cpSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { WINDOWS_STAND_IN } from './desktopStandIns.ts'

const PARTS = [
  'dist',
  'build/host',
  'package.json',
  'buildResources',
  'scripts',
  'Tessmark Merge Tool',
  'src/reference-data/data/Defs/powers',
]

/**
 * The tests run on a copy of the build, so that a build made meanwhile takes no file away from them. Its calls of Windows,
 * which would open a real dialog, go to a stand-in.
 */
export default function copyBuild() {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-build-'))
  for (const part of PARTS) cpSync(part, join(folder, part), { recursive: true })
  writeFileSync(join(folder, 'build/host/windowsCalls.mjs'), WINDOWS_STAND_IN)
  process.env.TESSMARK_TEST_BUILD = folder
  return () => rmSync(folder, { recursive: true, force: true })
}
