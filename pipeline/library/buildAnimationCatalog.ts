import { readPfxFields } from '#ui/defs/animations/readPfxFields.ts'
import { PFX_BIT_FIELDS, PFX_FX_FIELDS } from '#ui/records/animations/animationFields.ts'
import { textsOf } from '#ui/records/looseValue.ts'
import type { AnimationCatalog, FxPathIndex, PfxTemplate } from '#ui/reference/animations/animationCatalog.ts'
import type { TreeFile } from './readTree.ts'

/** Matches the files that the catalog is made from. */
export const EFFECT_FILES = /\.p?fx$/i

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

/** Makes what the animation editor offers from a game's effect files. */
export function buildAnimationCatalog(files: readonly TreeFile[]): AnimationCatalog {
  const templates = files
    .filter(({ extension }) => extension === '.pfx')
    .map(templateOf)
    .toSorted((one, other) => (one.id < other.id ? -1 : 1))
  return { vocabulary: buildVocabulary(templates), fxPaths: indexEffects(files, templates), templates }
}
