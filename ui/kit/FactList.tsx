import type { ReactNode } from 'react'

/** One fact of a record: its label, and what it says of the record. Without an answer it is left out. */
export type FactRow<R> = readonly [label: string, say: (record: R) => ReactNode]

interface FactListProps<R> {
  rows: readonly FactRow<R>[]
  record: R
}

export const FactList = <R,>({ rows, record }: FactListProps<R>) => (
  <dl className="tm-facts">
    {rows
      .map(([label, say]) => [label, say(record)] as const)
      .filter(([, fact]) => fact !== undefined)
      .map(([label, fact]) => (
        <div key={label}>
          <dt>{label}</dt>
          <dd>{fact}</dd>
        </div>
      ))}
  </dl>
)
