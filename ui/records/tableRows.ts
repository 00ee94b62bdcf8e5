/** Returns the rows of a table as a list, in their order, each with its key. */
export const tableRows = <Key extends string, Row extends object>(
  table: Readonly<Record<Key, Row>>,
): readonly (Row & { key: Key })[] => Object.entries<Row>(table).map(([key, row]) => ({ ...row, key: key as Key }))
