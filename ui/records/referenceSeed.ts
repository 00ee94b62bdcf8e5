import { textOf } from './looseValue.ts'

/** Where a record came from. It decides whether the record may go on using the message keys of its source. */
export interface ReferenceSeed {
  workflow?: string
  sourceInternalName?: string
  originalName?: string
  referenceEntryId?: string | null
}

/** Whether a record began as a copy of an example or a template. */
export const isCopySeed = (seed: { readonly workflow?: unknown } | null | undefined): boolean =>
  ['createFromExampleFile', 'createFromTemplate'].includes(textOf(seed?.workflow).trim())

/** How the user started a record: from nothing, or from a template or a library entry. */
export type CreationStart = 'scratch' | 'template'

export const seedOf = (mode: CreationStart, referenceEntryId = ''): ReferenceSeed => ({
  workflow: mode === 'template' ? 'createFromTemplate' : 'createFromScratch',
  referenceEntryId: referenceEntryId || null,
})
