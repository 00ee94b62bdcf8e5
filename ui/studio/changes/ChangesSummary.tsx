/*
 * Shows the figures that summarizeChanges works out from a list of change records, one tile each,
 * and keeps no state.
 */
import type { ReactNode } from 'react'
import type { ChangeRecord } from './changeRecord.ts'
import { formatTimestamp, summarizeChanges } from './changeWords.ts'

/** How much a profile changes, in four figures. */
export function ChangesSummary({ changes }: { changes: readonly ChangeRecord[] }) {
  // Without records the counts are 0 and latestUpdatedAt is undefined, which formatTimestamp turns
  // into `—`.
  const { total, totalFieldsChanged, byType, latestUpdatedAt } = summarizeChanges(changes)
  return (
    <dl className="grid grid-cols-2 gap-3 min-[900px]:grid-cols-4">
      <Tile caption="entities overridden">{total}</Tile>
      <Tile caption="fields changed">{totalFieldsChanged}</Tile>
      <Tile caption="powers / powersets">
        {byType.power}
        <span className="text-muted"> / </span>
        {byType.powerset}
      </Tile>
      <Tile caption="last updated" title={latestUpdatedAt}>
        {formatTimestamp(latestUpdatedAt)}
      </Tile>
    </dl>
  )
}

/**
 * The caption comes first in the markup, as a dt has to precede its dd, and flex-col-reverse then
 * puts the figure above it.
 */
const Tile = ({ caption, title, children }: { caption: string; title?: string | undefined; children: ReactNode }) => (
  <div className="tm-panel flex flex-col-reverse px-4 py-2" data-variant="subtle" title={title}>
    <dt className="text-xs text-muted">{caption}</dt>
    <dd className="text-lg font-semibold">{children}</dd>
  </div>
)
