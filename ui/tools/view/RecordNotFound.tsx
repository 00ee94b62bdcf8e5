import { useQuery } from '@tanstack/react-query'
import { ENTITY_TABLES } from '#ui/data/entityTables.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { RecordLink } from '../references/RecordLink.tsx'

/** For an address that names no stored record: the records that there are lead on. */
export function RecordNotFound({ entityType, kind }: { entityType: EntityType; kind: string }) {
  const { data: records = [] } = useQuery({
    queryKey: [ENTITY_TABLES[entityType].list],
    queryFn: () => storageManager.list(entityType),
  })
  return (
    <PageContainer className="grid gap-4">
      <BackButton />
      <EmptyState title={`${kind} not found`} description={records.length > 0 && 'These are stored:'}>
        {records.length > 0 && (
          <ul className="tm-row justify-center gap-x-6">
            {records.toReversed().map(record => (
              <li key={record.id}>
                <RecordLink entityType={entityType} entityId={record.id}>
                  {nameOf(record)}
                </RecordLink>
              </li>
            ))}
          </ul>
        )}
      </EmptyState>
    </PageContainer>
  )
}
