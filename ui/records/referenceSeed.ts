import { fieldsOf, textOf } from './looseValue.ts'

/** The source of a record. It decides whether the record may keep using the message keys of that source. */
export interface ReferenceSeed {
  workflow?: string
  sourceInternalName?: string
  originalName?: string
  referenceEntryId?: string | null
  /** The archetype for which a powerset was started. */
  sourceArchetype?: string
  sourceSlot?: string
  /** The remaining fields are only information: what the source was, and when the copy was made. */
  sourceType?: string
  sourceName?: string
  sourceRef?: string
  fileName?: string
  createdAt?: string
  sourceArchetypeId?: string
  sourceFaction?: string
  targetFaction?: string
}

/** How the user started a record: from nothing, or from a template or a library entry. */
export type CreationStart = 'scratch' | 'template'

export const seedOf = (mode: CreationStart, referenceEntryId = ''): ReferenceSeed => ({
  workflow: mode === 'template' ? 'createFromTemplate' : 'createFromScratch',
  referenceEntryId: referenceEntryId || null,
})

export type CopyWorkflow = 'createFromExampleFile' | 'createFromTemplate'

const COPY_WORKFLOWS: readonly string[] = ['createFromExampleFile', 'createFromTemplate'] satisfies CopyWorkflow[]

/** Whether a record began as a copy of an example or a template. */
export const isCopySeed = (seed: { readonly workflow?: unknown } | null | undefined): boolean =>
  COPY_WORKFLOWS.includes(textOf(seed?.workflow).trim())

/** Makes the seed of a copy. */
export const makeReferenceSeed = (
  workflow: CopyWorkflow,
  sourceType: string,
  sourceName = '',
  { sourceRef = '', fileName = '' }: { sourceRef?: string; fileName?: string } = {},
): ReferenceSeed => ({ workflow, sourceType, sourceName, sourceRef, fileName, createdAt: new Date().toISOString() })

/** The powers of a copied set say themselves that they are copies, because their form has nothing of the set. */
const copiedPowers = ({ powers }: { powers?: unknown }) =>
  Array.isArray(powers) && { powers: powers.map(power => ({ ...fieldsOf(power), _isClonedOrRenamed: true })) }

/** Returns an independent copy of a record, with its source. */
export function withReferenceSeed(record: object | null | undefined, referenceSeed: ReferenceSeed): object {
  const copy = fieldsOf(JSON.parse(JSON.stringify(record ?? {})))
  return { ...copy, ...copiedPowers(copy), extras: { ...fieldsOf(copy.extras), referenceSeed } }
}
