/**
 * Whether ours takes the place of what already stands under a name. Asked about every name that both texts have, in
 * small letters; what isn't replaced stays as it is. `whole` replaces also a list that many records share.
 */
export type Replaces = (name: string, theirs: string, ours: string) => boolean | 'whole'

/** An export brings everything of its own up to date. */
export const always: Replaces = () => true

/** What becomes of a name that a file has, from what stands there under it. An empty text takes the name out. */
export type Revise = (name: string, theirs: string) => string
