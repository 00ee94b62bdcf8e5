/**
 * Decides whether our text replaces the existing one. Called for every name that both files have, in lower case.
 * `alone` keeps those entries of a list that ours lacks, and asks again for each entry that both have. `whole` does the
 * same, and also replaces what a list that many records write into has above its entries.
 */
export type Replaces = (name: string, theirs: string, ours: string) => boolean | 'whole' | 'alone'

/** Always replaces, because an export brings everything of its own up to date. */
export const always: Replaces = () => true

/** Returns the new text for a name in a file, given the existing one. An empty text removes the name. */
export type Revise = (name: string, theirs: string) => string
