/**
 * A record as it comes from a file or the store: at any depth a field may be missing, and null means the same.
 * Readers answer such records, writers take them.
 */
export type Loose<T> = T extends readonly (infer Item)[]
  ? readonly Loose<Item>[]
  : T extends object
    ? { readonly [F in keyof T]?: Loose<T[F]> | null }
    : T
