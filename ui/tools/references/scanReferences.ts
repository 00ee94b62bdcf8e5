import { collectIncomingReferences } from './incomingReferences.ts'
import { collectOutgoingReferences } from './outgoingReferences.ts'
import { StoredLists } from './referenceLists.ts'

/** Both directions from one look through the stores. */
export function scanReferences(entityType: string, entityId: string, entity: object) {
  const lists = new StoredLists()
  return {
    outgoing: collectOutgoingReferences(entityType, entity, lists),
    incoming: collectIncomingReferences(entityType, entity, entityId, lists),
  }
}
