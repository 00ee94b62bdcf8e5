import { collectOutgoingReferences } from '#ui/export/references/outgoingReferences.ts'
import { storedNames } from '#ui/export/references/projectNames.ts'
import { readStores } from '#ui/export/references/referenceLists.ts'
import { collectIncomingReferences } from './incomingReferences.ts'

/** Finds what a stored record refers to, and what refers to it. */
export function scanReferences(entityType: string, entityId: string, entity: object) {
  return {
    outgoing: collectOutgoingReferences(entityType, entity, storedNames()),
    incoming: collectIncomingReferences(entityType, entity, entityId, readStores()),
  }
}
