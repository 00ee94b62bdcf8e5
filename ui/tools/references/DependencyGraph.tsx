/*
 * Shows the references of one stored record in both directions, as two titled lists. A query loads
 * the archetype catalog and then scans the record; the outgoing half of its result fills the first
 * list and the incoming half the second. A failure, the wait and the result are told apart in that
 * order, so the lists are only built from a finished scan. The type and id also go to the rows of
 * outgoing references, which need them to link to this record's own form.
 */
import { useQuery } from '@tanstack/react-query'
import { LoaderCircle } from 'lucide-react'
import type { ReactNode } from 'react'
import { counted } from '#ui/kit/counted.ts'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import { ReferenceCheckRow, ReferenceUsageRow } from './ReferenceRows.tsx'
import { scanReferences } from './scanReferences.ts'

interface DependencyGraphProps {
  entityType: string
  entityId: string
  /** The stored record; undefined while its page loads. */
  entity: object | null | undefined
}

/** Lists the records that a stored record refers to, and those that refer to it. */
export function DependencyGraph({ entityType, entityId, entity }: DependencyGraphProps) {
  // The record itself is part of the key, so a changed record is scanned anew. A change to another
  // record doesn't alter the key. With a gcTime of 0 the result is dropped once nothing shows it,
  // so opening the view again starts a new scan.
  const { data, error, refetch } = useQuery({
    queryKey: ['references', entityType, entityId, entity],
    queryFn: async () => {
      // The catalog has to be there before the scan starts, which is why it is awaited rather than
      // loaded alongside.
      await loadArchetypeCatalog()
      return entity && scanReferences(entityType, entityId, entity)
    },
    enabled: Boolean(entity),
    gcTime: 0,
  })
  // This comes before the check for data: a first scan that fails leaves no data, and would
  // otherwise look as if it were still running.
  if (error)
    return (
      <FailedState
        title="The references could not be read."
        description={error.message}
        onRetry={() => void refetch()}
      />
    )
  // This also covers a record that is undefined or null, for which the query is disabled and never
  // gets data.
  if (!data)
    return (
      <p role="status" className="flex items-center gap-2 text-muted">
        <LoaderCircle aria-hidden className="size-4 animate-spin" />
        Scanning dependencies...
      </p>
    )

  const { outgoing, incoming } = data
  // Only references with a clue count as missing. Of three references, one found, one not found
  // without a clue and one with a clue, the notice counts 1 while the title counts 3.
  const missing = outgoing.filter(({ clue }) => clue).length
  return (
    <div className="grid gap-5">
      {missing > 0 && (
        <Notice tone="error">
          <p>
            <strong>{counted(missing, 'missing reference')}</strong> — this entity may break on export. Fix highlighted
            items below.
          </p>
        </Notice>
      )}
      <References title="Dependencies" count={outgoing.length}>
        {outgoing.length === 0 ? (
          <p className="text-muted">No outgoing references.</p>
        ) : (
          <ul className="grid gap-2">
            {outgoing.map((reference, index) => (
              <ReferenceCheckRow key={index} reference={reference} owner={{ entityType, entityId }} />
            ))}
          </ul>
        )}
      </References>
      <References title="Used By" count={incoming.length}>
        {incoming.length === 0 ? (
          <Notice tone="success">Nothing references this entity. Safe to delete or rename.</Notice>
        ) : (
          <>
            <Notice tone="warning">
              <p>
                <strong>{counted(incoming.length, 'entity references', 'entities reference')}</strong> this. Renaming it
                takes them along; deleting it will break them.
              </p>
            </Notice>
            <ul className="grid gap-2">
              {incoming.map((usage, index) => (
                <ReferenceUsageRow key={index} usage={usage} />
              ))}
            </ul>
          </>
        )}
      </References>
    </div>
  )
}

const References = ({ title, count, children }: { title: string; count: number; children: ReactNode }) => (
  <section aria-label={title} className="grid gap-2">
    <h3 className="flex items-center gap-2 font-semibold">
      {title}
      {count > 0 && <StatusPill>{count}</StatusPill>}
    </h3>
    {children}
  </section>
)
