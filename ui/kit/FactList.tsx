import type { ReactNode } from 'react'

/** One fact of a record: its label, and a function that returns its value. A fact without a value is left out. */
export type FactRow<R> = readonly [label: string, say: (record: R) => ReactNode]

interface FactListProps<R> {
  rows: readonly FactRow<R>[]
  record: R
}

/** Texts longer than this take the whole width. Otherwise they would be tall columns between short facts. */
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
