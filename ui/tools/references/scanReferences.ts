import { collectIncomingReferences } from './incomingReferences.ts'
import { collectOutgoingReferences } from './outgoingReferences.ts'
import { readStores } from './referenceLists.ts'

/** Both directions from one look through the stores. */
export function scanReferences(entityType: string, entityId: string, entity: object) {
  const lists = readStores()
  return {
    outgoing: collectOutgoingReferences(entityType, entity, lists),
    incoming: collectIncomingReferences(entityType, entity, entityId, lists),
  }
}
