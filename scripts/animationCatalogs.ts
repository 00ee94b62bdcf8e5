/*
 * Builds three animation catalogs from effect files and stores them as JSON in the reference data.
 * buildCatalog reads and computes without writing, which lets the test compare its result with the
 * stored files; makeData calls it and then writes.
 */
import { mkdir, writeFile } from 'node:fs/promises'
import { join, resolve } from 'node:path'
import { buildAnimationCatalog, EFFECT_FILES } from '#pipeline/library/buildAnimationCatalog.ts'
import { readTree } from '#pipeline/library/readTree.ts'
import { REFERENCE_ROOT } from '#ui/reference/library/referenceIndex.ts'
import { jsonLines } from './jsonLines.ts'

const ROOT = resolve(import.meta.dirname, '..')

export const ANIMATIONS_FOLDER = join(ROOT, REFERENCE_ROOT, 'animations')

export const buildCatalog = async (folder = join(ROOT, REFERENCE_ROOT)) =>
  buildAnimationCatalog(await readTree(folder, path => EFFECT_FILES.test(path)))

/** Makes what the animation editor offers from the effect files of the tree, or of a game server's data folder. */
export async function makeData(folder?: string): Promise<string> {
  // An undefined folder falls back to the default of buildCatalog, the tree's own reference data.
  const { vocabulary, fxPaths, templates } = await buildCatalog(folder)
  // Checked before the first write, so a folder without templates leaves the existing catalogs as
  // they are.
  if (templates.length === 0) throw new Error(`${folder} holds no .pfx file.`)
  await mkdir(ANIMATIONS_FOLDER, { recursive: true })
  const write = (name: string, text: string) => writeFile(join(ANIMATIONS_FOLDER, `${name}.json`), text)
  await write('bitVocabulary', `${JSON.stringify(vocabulary, null, 2)}\n`)
  await write('fxPaths', `${JSON.stringify(fxPaths, null, 2)}\n`)
  await write('pfxTemplates', jsonLines(templates))
  return `${templates.length} templates, and the effects of ${Object.keys(fxPaths).length} folders.`
}
