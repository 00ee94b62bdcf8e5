import type { ReactNode } from 'react'

/** One fact of a record: its label, and what it says of the record. Without an answer it is left out. */
export type FactRow<R> = readonly [label: string, say: (record: R) => ReactNode]

interface FactListProps<R> {
  rows: readonly FactRow<R>[]
  record: R
}

/** A longer text takes the whole width, or it would stand as a tall column between short facts. */
const ONE_LINE = 90

export const FactList = <R,>({ rows, record }: FactListProps<R>) => (
  <dl className="tm-facts">
    {rows
      .map(([label, say]) => [label, say(record)] as const)
      .filter(([, fact]) => fact !== undefined)
      .map(([label, fact]) => (
        <div key={label} data-long={typeof fact === 'string' && fact.length > ONE_LINE}>
          <dt>{label}</dt>
          <dd>{fact}</dd>
        </div>
      ))}
  </dl>
)
