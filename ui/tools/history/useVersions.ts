import { useQuery } from '@tanstack/react-query'
import { ENTITY_TABLES } from '#ui/data/entityTables.ts'
import { versionRepository } from '#ui/data/repositories.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'

export type Version = EntityRecord<'Version'>

/** Returns all versions of a record, newest first; undefined while they load. */
export const useVersions = (entityType: string, entityId: string): readonly Version[] | undefined =>
  useQuery({
    queryKey: [ENTITY_TABLES.Version.list, entityType, entityId],
    queryFn: () => versionRepository.listOf(entityType, entityId),
  }).data
