import { onceLoaded } from '../onceLoaded.ts'
import type { AnimationFields, PfxBitField } from '#ui/records/animations/animationFields.ts'

/** Which flags the game's files use in each field of flags. `SeqBits` has none. */
export type AnimationBitVocabulary = Readonly<Partial<Record<PfxBitField, readonly string[]>>>

/** The effects of each folder, as files name them: `POWERS\FireControl\Bonfire.fx` is one of `POWERS/FireControl`. */
export type FxPathIndex = Readonly<Record<string, readonly string[]>>

/** An effect file to start from. */
export interface PfxTemplate {
  /** The name of its file, without the ending. */
  id: string
  name: string
  /** What it stands among. */
  theme: string
  source: string
  path: string
  /** What the file sets, and nothing else. */
  fields: Partial<AnimationFields>
}

export interface AnimationCatalog {
  vocabulary: AnimationBitVocabulary
  fxPaths: FxPathIndex
  templates: readonly PfxTemplate[]
}

let catalog: AnimationCatalog = { vocabulary: {}, fxPaths: {}, templates: [] }

/** Of several templates with one id the first is known. */
export function openAnimationCatalog({ templates, ...others }: AnimationCatalog): void {
  const known = new Map<string, PfxTemplate>()
  for (const template of templates) if (!known.has(template.id)) known.set(template.id, template)
  catalog = { ...others, templates: [...known.values()] }
}

async function load() {
  const [vocabulary, fxPaths, templates] = await Promise.all([
    import('#src/reference-data/animations/bitVocabulary.json?raw'),
    import('#src/reference-data/animations/fxPaths.json?raw'),
    import('#src/reference-data/animations/pfxTemplates.json?raw'),
  ])
  openAnimationCatalog({
    vocabulary: JSON.parse(vocabulary.default),
    fxPaths: JSON.parse(fxPaths.default),
    templates: JSON.parse(templates.default),
  })
}

const loadOnce = onceLoaded(load)

/**
 * Loads what the game's files know: with a real server, some megabytes. A page that edits animations waits for it
 * together with its own code; until then there is nothing to offer.
 */
export const loadAnimationCatalog = (): Promise<void> => loadOnce()

export const listPfxTemplates = (): readonly PfxTemplate[] => catalog.templates

/** Always the same one, so that a form sees that nothing has changed. */
const NONE: readonly string[] = []

export const getAnimationBitOptions = (field: PfxBitField): readonly string[] => catalog.vocabulary[field] ?? NONE

export const listFxFolders = (): string[] => Object.keys(catalog.fxPaths).toSorted()

/** The effects of exactly that folder: "POWERS" and "Powers" are two. */
export const listFxFiles = (folder: string): readonly string[] =>
  (Object.hasOwn(catalog.fxPaths, folder) && catalog.fxPaths[folder]) || NONE

/** The first templates in whose id, name or theme the text occurs, in any letter case. */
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

/** The templates of each theme. */
export const groupPfxTemplatesByTheme = (templates: readonly PfxTemplate[]): ReadonlyMap<string, PfxTemplate[]> => {
  const groups = new Map<string, PfxTemplate[]>()
  for (const template of templates) {
    const theme = template.theme || 'Other'
    groups.set(theme, [...(groups.get(theme) ?? []), template])
  }
  return groups
}
