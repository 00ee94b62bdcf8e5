import { mkdir, writeFile } from 'node:fs/promises'
import { join, resolve } from 'node:path'
import { readPfxFields } from '#ui/defs/animations/readPfxFields.ts'
import { PFX_BIT_FIELDS, PFX_FX_FIELDS } from '#ui/records/animations/animationFields.ts'
import { textsOf } from '#ui/records/looseValue.ts'
import type { AnimationCatalog, FxPathIndex, PfxTemplate } from '#ui/reference/animations/animationCatalog.ts'
import { REFERENCE_ROOT } from '#ui/reference/library/referenceIndex.ts'
import { jsonLines } from './jsonLines.ts'
import { listTree, type TreeFile } from './library/listTree.ts'

const ROOT = resolve(import.meta.dirname, '..')

export const ANIMATIONS_FOLDER = join(ROOT, REFERENCE_ROOT, 'animations')

function templateOf({ name: path, path: place, text }: TreeFile): PfxTemplate {
  const id = path.replace(/\.pfx$/i, '')
  return {
    id,
    name: id.replaceAll('_', ' '),
    theme: id.split('_')[0] ?? '',
    source: place.split('/').at(-2) ?? '',
    path,
    fields: readPfxFields(text),
  }
}

/** No file sets `SeqBits` in a way that is worth offering. */
const buildVocabulary = (templates: readonly PfxTemplate[]) =>
  Object.fromEntries(
    PFX_BIT_FIELDS.filter(field => field !== 'SeqBits').map(field => [
      field,
      [...new Set(templates.flatMap(({ fields }) => textsOf(fields[field])))].toSorted(),
    ]),
  )

/** An effect as files name it: its way below the folder of effects. */
const effectPath = (place: string) => place.replace(/^(?:.*\/)?fx\//i, '').replaceAll('/', '\\')

/** The effects that lie in the tree, and those that its files name: a server has no effects of its own. */
function indexEffects(files: readonly TreeFile[], templates: readonly PfxTemplate[]): FxPathIndex {
  const present = files.filter(({ extension }) => extension === '.fx').map(({ path }) => effectPath(path))
  const named = templates.flatMap(({ fields }) => PFX_FX_FIELDS.flatMap(field => fields[field] || []))
  const effects = new Map([...named, ...present].map(path => [path.toLowerCase(), path]))
  const folders = new Map<string, string[]>()
  for (const path of [...effects.values()].toSorted()) {
    const folder = path.split(/[\\/]/).slice(0, -1).join('/') || '(root)'
    folders.set(folder, [...(folders.get(folder) ?? []), path])
  }
  return Object.fromEntries(folders)
}

export async function buildCatalog(folder = join(ROOT, REFERENCE_ROOT)): Promise<AnimationCatalog> {
  const files = await listTree(folder, path => /\.p?fx$/i.test(path))
  const templates = files
    .filter(({ extension }) => extension === '.pfx')
    .map(templateOf)
    .toSorted((one, other) => (one.id < other.id ? -1 : 1))
  return { vocabulary: buildVocabulary(templates), fxPaths: indexEffects(files, templates), templates }
}

/** Makes what the animation editor offers from the effect files of the tree, or of a game server's data folder. */
export async function makeData(folder?: string): Promise<string> {
  const { vocabulary, fxPaths, templates } = await buildCatalog(folder)
  if (templates.length === 0) throw new Error(`${folder} holds no .pfx file.`)
  await mkdir(ANIMATIONS_FOLDER, { recursive: true })
  const write = (name: string, text: string) => writeFile(join(ANIMATIONS_FOLDER, `${name}.json`), text)
  await write('bitVocabulary', `${JSON.stringify(vocabulary, null, 2)}\n`)
  await write('fxPaths', `${JSON.stringify(fxPaths, null, 2)}\n`)
  await write('pfxTemplates', jsonLines(templates))
  return `${templates.length} templates, and the effects of ${Object.keys(fxPaths).length} folders.`
}
