import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import type { AnimationCatalog } from './animations/animationCatalog.ts'
import type { CanonicalIndexEntry } from './canonicalPowers.ts'
import { REFERENCE_ROOT, type StarterExample } from './library/referenceIndex.ts'
import { loadPageText } from './pageData.ts'

/** What was taken of the user's own server. */
export interface TakenDefinitions {
  /** The folder that the user has named. */
  folder: string
  takenAt: string
  /** How much was found, what is missing, and why. */
  sentences: readonly string[]
}

/** The lists that are made when the definitions of a server are taken. */
export interface TakenLists {
  about: TakenDefinitions
  powerPaths: readonly CanonicalIndexEntry[]
  classes: readonly ArchetypeCatalogEntry[]
  starterExamples: readonly StarterExample[]
  /** Missing if the server has no effect files. */
  animations?: AnimationCatalog
}

/** A power cut can damage a file. */
const DAMAGED =
  'The definitions that Tessmark has taken from your server are damaged. Press "Use my server\'s definitions" in Launcher Setup again.'

/** Loads such a list. Undefined if there is none: then the one that comes with the program counts. */
export async function loadTaken<Name extends keyof TakenLists>(name: Name): Promise<TakenLists[Name] | undefined> {
  const text = await loadPageText(`${REFERENCE_ROOT}/taken/${name}.json`)
  try {
    return text === undefined ? undefined : JSON.parse(text)
  } catch (cause) {
    throw new Error(DAMAGED, { cause })
  }
}
