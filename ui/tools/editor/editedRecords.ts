import type { UseQueryResult } from '@tanstack/react-query'
import { useStoredRecord } from '#ui/data/useStoredRecord.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import type { EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import { saveNamedRecord } from '../rename/saveNamedRecord.ts'
import type { EditedKind, EditedRecord, EditedRecords } from './editorSuite.ts'

/** Reads a stored record. Kinds may share a store: the caller must know that the record is of the kind it asks for. */
export const useEditedRecord = <T extends EditedKind>(kind: T, id: string | null) =>
  useStoredRecord(CONTENT_KINDS[kind].storedAs, id) as unknown as UseQueryResult<EditedRecord<T> | null>

/** Stores the record of a form under the type that its kind is stored as. */
export const saveEditedRecord = <T extends EditedKind>(
  kind: T,
  record: EditedRecords[T],
  ...rest: [id: string | null, note: { entityName: string; summary: string }]
) =>
  saveNamedRecord<EntityType>(
    CONTENT_KINDS[kind].storedAs,
    record as EntityRecords[EntityType],
    ...rest,
  ) as unknown as Promise<EditedRecord<T>>
