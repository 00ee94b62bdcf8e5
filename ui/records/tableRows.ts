/** The rows of a table that is complete by type, each with its key, in the order in which they stand there. */
export const tableRows = <Key extends string, Row extends object>(
  table: Readonly<Record<Key, Row>>,
): readonly (Row & { key: Key })[] => Object.entries<Row>(table).map(([key, row]) => ({ ...row, key: key as Key }))
