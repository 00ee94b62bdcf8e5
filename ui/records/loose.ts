/**
 * A record from a file or the store, in which any field at any depth may be missing or null. Readers return such
 * records, and writers accept them.
 */
export type Loose<T> = T extends readonly (infer Item)[]
  ? readonly Loose<Item>[]
  : T extends object
    ? { readonly [F in keyof T]?: Loose<T[F]> | null }
    : T
