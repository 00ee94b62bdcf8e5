import type { AnimationFields, PfxBitField } from '#ui/records/animations/animationFields.ts'
import { onceLoaded } from '../onceLoaded.ts'
import { loadTaken } from '../takenLists.ts'

/** The flags that the game's files use in each flag field. `SeqBits` has none. */
export type AnimationBitVocabulary = Readonly<Partial<Record<PfxBitField, readonly string[]>>>

/** The effects of each folder, as files name them: `POWERS\FireControl\Bonfire.fx` is one of `POWERS/FireControl`. */
export type FxPathIndex = Readonly<Record<string, readonly string[]>>

/** An effect file to start from. */
export interface PfxTemplate {
  /** The name of its file, without the ending. */
  id: string
  name: string
  /** The group in which lists show it. */
  theme: string
  source: string
  path: string
  /** The fields that the file sets, without defaults. */
  fields: Partial<AnimationFields>
}

export interface AnimationCatalog {
  vocabulary: AnimationBitVocabulary
  fxPaths: FxPathIndex
  templates: readonly PfxTemplate[]
}

let catalog: AnimationCatalog = { vocabulary: {}, fxPaths: {}, templates: [] }
let isTaken = false

/** Makes a catalog available. If several templates have the same id, the first counts. */
export function openAnimationCatalog({ templates, ...others }: AnimationCatalog): void {
  const known = new Map<string, PfxTemplate>()
  for (const template of templates) if (!known.has(template.id)) known.set(template.id, template)
  catalog = { ...others, templates: [...known.values()] }
}

async function load() {
  const [taken, vocabulary, fxPaths, templates] = await Promise.all([
    loadTaken('animations'),
    import('#src/reference-data/animations/bitVocabulary.json?raw'),
    import('#src/reference-data/animations/fxPaths.json?raw'),
    import('#src/reference-data/animations/pfxTemplates.json?raw'),
  ])
  isTaken = taken !== undefined
  openAnimationCatalog(
    taken ?? {
      vocabulary: JSON.parse(vocabulary.default),
      fxPaths: JSON.parse(fxPaths.default),
      templates: JSON.parse(templates.default),
    },
  )
}

const loadOnce = onceLoaded(load)

/**
 * Loads the flags, effects and templates of the game's files: with a real server, some megabytes. Pages that edit
 * animations load them together with their own code; before that, all lists are empty.
 */
export const loadAnimationCatalog = (): Promise<void> => loadOnce()

/** Whether the catalog is the one that comes with the program, and not that of the user's server. */
export const isCatalogMadeUp = (): boolean => !isTaken

export const listPfxTemplates = (): readonly PfxTemplate[] => catalog.templates

/** Always the same empty list, so that a form doesn't see a change. */
const NONE: readonly string[] = []

export const getAnimationBitOptions = (field: PfxBitField): readonly string[] => catalog.vocabulary[field] ?? NONE

export const listFxFolders = (): string[] => Object.keys(catalog.fxPaths).toSorted()

/** Returns the effects of a folder. Letter case counts: "POWERS" and "Powers" are two folders. */
export const listFxFiles = (folder: string): readonly string[] =>
  (Object.hasOwn(catalog.fxPaths, folder) && catalog.fxPaths[folder]) || NONE

/** Returns the first templates whose id, name or theme contains the text, in any letter case. */
export function searchPfxTemplates(query: string, limit = 50): readonly PfxTemplate[] {
  const wanted = query.trim().toLowerCase()
  const found: PfxTemplate[] = []
  for (const template of listPfxTemplates()) {
    if (found.length >= limit) break
    if ([template.id, template.name, template.theme].some(text => text?.toLowerCase().includes(wanted)))
      found.push(template)
  }
  return found
}

/** Groups templates by theme. */
export const groupPfxTemplatesByTheme = (templates: readonly PfxTemplate[]): ReadonlyMap<string, PfxTemplate[]> => {
  const groups = new Map<string, PfxTemplate[]>()
  for (const template of templates) {
    const theme = template.theme || 'Other'
    groups.set(theme, [...(groups.get(theme) ?? []), template])
  }
  return groups
}
