import { fieldsOf, textOf } from './looseValue.ts'

/** Where a record came from. It decides whether the record may go on using the message keys of its source. */
export interface ReferenceSeed {
  workflow?: string
  sourceInternalName?: string
  originalName?: string
  referenceEntryId?: string | null
  /** Whose set a powerset was begun as. */
  sourceArchetype?: string
  sourceSlot?: string
  /** The rest is only told: what the source was, and when the copy was made. */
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

/** The seed of a copy. */
export const makeReferenceSeed = (
  workflow: CopyWorkflow,
  sourceType: string,
  sourceName = '',
  { sourceRef = '', fileName = '' }: { sourceRef?: string; fileName?: string } = {},
): ReferenceSeed => ({ workflow, sourceType, sourceName, sourceRef, fileName, createdAt: new Date().toISOString() })

/** A copy of a record that shares nothing with it and says where it came from. */
export function withReferenceSeed(record: object | null | undefined, referenceSeed: ReferenceSeed): object {
  const copy = fieldsOf(JSON.parse(JSON.stringify(record ?? {})))
  return { ...copy, extras: { ...fieldsOf(copy.extras), referenceSeed } }
}
