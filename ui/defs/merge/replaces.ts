/**
 * Decides whether our text replaces the existing one. Called with each name that both files have, in lower case.
 *
 * For lists there are two more answers. `keep-entries` replaces a list, but keeps the entries that ours lacks, and asks
 * again for each entry that both have. `override` does the same, also for lists that many records write into: these are
 * otherwise only added to.
 */
export type Replaces = (name: string, theirs: string, ours: string) => boolean | 'override' | 'keep-entries'

/** Always replaces, because an export brings everything of its own up to date. */
export const always: Replaces = () => true

/** Returns the new text for a name in a file, given the existing one. An empty text removes the name. */
export type Revise = (name: string, theirs: string) => string
