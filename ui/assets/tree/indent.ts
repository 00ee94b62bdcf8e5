const INDENT = 14

/** Where the content of a row begins, by its depth in the tree. */
export const indent = (depth: number) => ({ paddingLeft: depth * INDENT + 8 })
