import categories from './symbols.json' with { type: 'json' }

/** A shape that is drawn in one colour. */
export interface IconSymbol {
  id: string
  name: string
  /** Path data in a box of 32 by 32 units. */
  paths: readonly string[]
}

export interface CategorizedSymbol extends IconSymbol {
  categoryId: string
  categoryName: string
}

export const SYMBOL_CATEGORIES: readonly { id: string; name: string; symbols: readonly IconSymbol[] }[] = categories

const ALL_SYMBOLS: readonly CategorizedSymbol[] = SYMBOL_CATEGORIES.flatMap(({ id, name, symbols }) =>
  symbols.map(symbol => ({ ...symbol, categoryId: id, categoryName: name })),
)
const SYMBOLS_BY_ID = new Map(ALL_SYMBOLS.map(symbol => [symbol.id, symbol]))

export const listAllSymbols = () => ALL_SYMBOLS

export const findSymbol = (id: string | null) => SYMBOLS_BY_ID.get(id ?? '') ?? null
